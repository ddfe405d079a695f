// Shows what is in a gift that flew past. Some are free; the others cost a video or, if there are no diamonds in them,
// a few diamonds.
#include "config/CsvConfigManager.h"
#include "config/TaskRecords.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/money/CurrencyManager.h"
#include "game/money/Pay.h"
#include "game/shop/RandomBoxViewData.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// One row for each currency, so that the pictures, statistics, video and payment of a kind are
// changed in one place.
struct Look
{
    CurrencyType currency;
    std::string_view name;  // of its pictures
    std::string_view event; // in the statistics
    ShowAdPlace video;
    Purpose payment; // none for diamonds
};

// The name and the event are separate because they differ for coins: the picture is open-coin, but
// the statistics get show_coins.
constexpr Look looks[] = {
    {CurrencyType::Cash, "cash", "cash", ShowAdPlace::RandomBoxCash, Purpose::RandomBoxCash},
    {CurrencyType::Coin, "coin", "coins", ShowAdPlace::RandomBoxCoins, Purpose::RandomBoxCoins},
    {CurrencyType::Diamond, "diamond", "diamond", ShowAdPlace::RandomBoxDiamond, {}},
};

int Price()
{
    return CsvConfigManager::Instance().CommonConfig().RandomBoxConfig.CostNum;
}

class RandomBoxView final : public WindowBase
{
    engine::Ref<engine::Label> _RewardLabel, _CostLabel;
    engine::Ref<engine::Sprite> _IconSpr, _CurrencyIcon;
    engine::Ref<engine::Node> _AdBtn, _DiamondBtn, _ClaimBtn;
    FIELDS(_RewardLabel, _CostLabel, _IconSpr, _CurrencyIcon, _AdBtn, _DiamondBtn, _ClaimBtn)

    void OnShowWindow() override
    {
        const auto& reward = Reward();
        const bool isDiamond = reward.Currency() == CurrencyType::Diamond;
        _IconSpr->SetSprite(fmt::format("open-{}", LookOf().name));
        _CurrencyIcon->SetSprite(LookOf().name);
        _RewardLabel->SetText((isDiamond ? "x" : "+") + RewardInfoUtil::GetNumber(reward).ToString());
        // Money comes by video, and cash or coins for diamonds as well. Diamonds are not sold for
        // diamonds, and what isn't money has just the claim button.
        _AdBtn->SetActive(reward.IsMoneyType());
        _DiamondBtn->SetActive(reward.IsMoneyType() && !isDiamond);
        _ClaimBtn->SetActive(!reward.IsMoneyType());
        // The diamond button is hidden in this case, so the video button stands alone and moves to
        // x 0 at its old height.
        if (isDiamond)
            _AdBtn->SetPosition(0, _AdBtn->Position().y);
        _CostLabel->SetText(fmt::format("x{}", Price()));
        RefreshPriceColor();
        // The number of diamonds can change while this window is open, and the colour of the price
        // must follow.
        On(MessageName::DiamondChange, [this] { RefreshPriceColor(); });

        OnClick(_ClaimBtn, [this] { ClaimReward(); });
        OnClick(_AdBtn, [this] { OnClickAd(); });
        OnPaidClick(_DiamondBtn, [this] { OnClickDiamond(); });
        CommonDataHandle::Instance().FirstEnterRandomBox.Set(true);
        LogRandomBoxEvent("show");
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterRandomBoxView);
        EventLogger::Instance().LogOpenPageEvent("random_box_view");
        if (reward.IsMoneyType())
            BehaviourEventHelper::ShowRandomBoxPage(reward.Currency(), static_cast<int>(reward.Num),
                                                    isDiamond ? BigNumber() : RewardInfoUtil::GetNumber(reward));
    }

    const RandomboxRewardModel& Reward() const { return DataAs<RandomBoxViewData>().RewardModel; }
    // The result of the search is used without a check for the end, so the currency of a reward
    // must have a row in looks before it can come in here.
    const Look& LookOf() const { return *std::ranges::find(looks, Reward().Currency(), &Look::currency); }

    void LogRandomBoxEvent(std::string_view event) const
    {
        const auto value = fmt::format("{}_{}", event, LookOf().event);
        EventLogger::Instance().LogMainEvent("randombox_main_data", value);
        EventLogger::Instance().LogSceneEvent("randombox_scene_data", value);
    }

    void RefreshPriceColor() const
    {
        ColorUtil::UpdateEnoughColor(*_CostLabel, Managers().CurrencyManager().DiamondEnough(Price()));
    }

    void OnClickAd()
    {
        VideoUtil::PlayVideo(LookOf().video,
                             [self = engine::Ref(*this)]
                             {
                                 // The window may be gone when the video ends, so the callback
                                 // holds a reference that it can test instead of a bare this.
                                 if (self)
                                     self->ClaimReward();
                             });
        // Counts the click, whether the video is watched to the end or not.
        LogRandomBoxEvent("click_ad");
    }

    void OnClickDiamond()
    {
        // Pay says whether the price was taken. If not, the box stays unclaimed and the diamond
        // page of the shop opens.
        if (Pay(LookOf().payment, Price()))
            return ClaimReward();
        ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, PageFrom::randombox);
    }

    // All three buttons end here: the free one at once, the others after the video or the payment.
    // The RewardAction that came with the window's data hands out the reward, so this class needs
    // no knowledge of who gives it, and a claim counts as one for the daily task however it was
    // paid.
    void ClaimReward()
    {
        Close();
        SoundManager::Instance().PlayEarnRewardSound();
        DataAs<RandomBoxViewData>().RewardAction();
        MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::GetRandomBoxTimes, BigNumber(1));
    }
};
COMPONENT(RandomBoxView)

} // namespace

} // namespace game
