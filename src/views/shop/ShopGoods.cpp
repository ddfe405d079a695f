/*
 * Keeps the buttons of one shop item in step with diamonds, free times, held props and the opening
 * guide. Init stores the Goods and fills in everything once; after that the messages registered in
 * OnItemInit refresh the parts they concern, and clicks end in the Buy and Use that the owner
 * supplied. Those handlers read goods without a check, so Init has to come before the first
 * message or click. During the guide the free button plays no video and buys nothing, but just
 * reports the click.
 */
#include "views/shop/ShopGoods.h"

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "views/common/FreeTimes.h"

namespace game
{

namespace
{

COMPONENT(ShopGoods)

// Its free box is always the same, and costs nothing, not even a video.
bool IsInOpenBoxGuide()
{
    return GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OpenBoxGuide);
}

} // namespace

// A purchase that fails leaves the daily task alone and leads to where diamonds are sold.
void ShopGoods::Goods::Get(bool byVideo) const
{
    if (Buy(byVideo))
        CountTask();
    else
        ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, Page);
}

void ShopGoods::Goods::CountTask() const
{
    MessageManager::Instance().SendMessage(MessageName::PlayerDid, Task, BigNumber(1));
}

void ShopGoods::Bind(engine::Fields& fields)
{
    Parent::Bind(fields);
    fields("_BuyPropObj", _BuyPropObj)("_FreeBtn", _FreeBtn)("_DiamondBtn", _DiamondBtn)("_UsePropBtn", _UsePropBtn);
    fields("_FreeLabel", _FreeLabel)("_DiamondLabel", _DiamondLabel)("_PropNumLabel", _PropNumLabel);
    // Not each item has these last two, so later code tests them before use. Whether there is a
    // _CardNumLabel also decides how OnItemInit treats the use button.
    fields("_FreeIcon", _FreeIcon).Optional("_FreeNumObj", _FreeNumObj).Optional("_CardNumLabel", _CardNumLabel);
}

void ShopGoods::Init(Goods value)
{
    goods.emplace(std::move(value));
    _DiamondLabel->SetText(fmt::format("x{}", goods->Offer.Price()));
    RefreshProp();
    RefreshPriceColor();
    RefreshFreeTimes();
    RefreshCards();
}

void ShopGoods::OnItemInit()
{
    using enum MessageName;
    On(DiamondChange, [this] { RefreshPriceColor(); });
    // FinishGuideBlock appears in three of these handlers because the guide changes the free
    // button, the use of held boxes and the number of cards.
    On({FreeFrequencyChange, FreeFrequencyTimeChange, FinishGuideBlock}, [this] { RefreshFreeTimes(); });
    On({BoxPropNumChange, IncomePropNumChange, SkipPropNumChange, FinishGuideBlock}, [this] { RefreshProp(); });
    On(FinishGuideBlock, [this] { RefreshCards(); });

    OnClick(_FreeBtn, [this] { OnClickFree(); }, {}); // of the lesson's box only the opening is heard
    OnPaidClick(_DiamondBtn, [this] { goods->Get(false); });
    const auto use = [this]
    {
        if (goods->Use())
            goods->CountTask();
    };
    // Boxes are opened one after the other; a boost or a skip that was used by mistake is lost.
    if (_CardNumLabel)
        OnClick(_UsePropBtn, use);
    else
        OnPaidClick(_UsePropBtn, use);
}

void ShopGoods::RefreshProp() const
{
    const int held = goods->Held.PropNum(goods->PropId);
    // With 2 held, the use button takes the place of the buying ones, but not during the guide,
    // which waits for a click on the free button.
    const bool isUsable = held > 0 && !IsInOpenBoxGuide();
    _UsePropBtn->SetActive(isUsable);
    _BuyPropObj->SetActive(!isUsable);
    _PropNumLabel->SetText(std::to_string(held));
}

void ShopGoods::RefreshPriceColor() const
{
    const auto& accounts = Managers().CurrencyManager();
    ColorUtil::UpdateEnoughColor(*_DiamondLabel, accounts.DiamondEnough(goods->Offer.Price()));
}

void ShopGoods::RefreshFreeTimes() const
{
    if (!goods->Offer.IsFree())
        return;
    const auto& times = FreeTimesManager::Instance();
    const bool isLeft = times.HasFreeTimes(goods->Offer.FreeTimes);
    if (_FreeNumObj)
    {
        _FreeNumObj->SetActive(isLeft);
        _FreeNumObj->GetInChildren<engine::Label>(true)->SetText(
            std::to_string(times.TodayFreeFrequency(goods->Offer.FreeTimes)));
    }
    ShowFreeTimes(goods->Offer.FreeTimes, *_FreeIcon, *_FreeLabel);
    // Comes after ShowFreeTimes, which gets the same icon and would otherwise have the last word.
    if (IsGift())
        _FreeIcon->SetSprite("icon/gift");
}

bool ShopGoods::IsGift() const
{
    // All three must hold, so other free goods keep their usual icon during the guide.
    return goods->Offer.IsFree() && goods->Offer.FreeTimes == FreeTimesType::DeBox && IsInOpenBoxGuide();
}

void ShopGoods::RefreshCards() const
{
    if (_CardNumLabel)
        _CardNumLabel->SetText(fmt::format("x{}", IsGift() ? ShopBoxRewardUtil::GuideCardNum() : goods->Cards));
}

void ShopGoods::OnClickFree() const
{
    // Returns before the sound, the check of free times and the video, so a click in the guide
    // sets off none of them.
    if (IsInOpenBoxGuide())
        return GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickFreeDirectorBoxBtn);
    SoundManager::Instance().PlayBtnClip();
    if (!FreeTimesManager::Instance().HasFreeTimes(goods->Offer.FreeTimes))
        return ToastUtil::ShowToastView(ToastConst::REACH_MAX_FREE_TIMES);
    // It is theirs even when the shop has closed meanwhile.
    VideoUtil::PlayVideo(goods->Video, [goods = *goods] { goods.Get(true); });
}

} // namespace game
