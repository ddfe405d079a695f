// The shop: one list of all that can be had for diamonds or a video. The nodes of its sections have the names of their
// types. Whoever sends the player here says which section they are to see.
#include <algorithm>

#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Bounds.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Table.h"
#include "engine/widgets/Touch.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/features/Features.h"
#include "game/shop/LimitOfferManager.h"
#include "guide/GuideEventListener.h"
#include "services/social/ThirdReporter.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

using enum ShopViewItemType;

constexpr float cardDelay = 0.04f;
constexpr float cardHeight = 420;
constexpr float bottomRoom = 24;
// Until the player has seen that all goods have moved: by themselves, and where a tap has led on.
constexpr float surpriseTime = 0.5f, answerTime = 0.3f;
constexpr int manyTimes = 20;

void SendEnterGuideTrigger(ShopViewItemType section)
{
    auto& guides = GuideEventListener::Instance();
    if (section == Default || section == DirectorBox)
        guides.SendTrigger(GuideTrigger::ClickShopBtn);
    else if (section == IncomeProp)
        guides.SendTrigger(GuideTrigger::EnterIncomeProp);
    else if (section == SkipProp)
        guides.SendTrigger(GuideTrigger::EnterSkipProp);
}

void LogSection(ShopViewItemType section)
{
    if (section != Diamond)
        return;
    EventLogger::Instance().LogMainEvent("freediamond_main_data", "show");
    EventLogger::Instance().LogSceneEvent("freediamond_scene_data", "show");
}

void CountOpening()
{
    auto& times = CommonDataHandle::Instance().OpenShopTimes;
    times.Set(times.Get() + 1);
    if (times.Get() == manyTimes)
        ThirdReporter::ReportOpenShop();
    EventLogger::Instance().LogOpenPageEvent("shop_view");
}

class ShopView final : public WindowBase
{
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Table> _ShopTable;
    FIELDS(_ScrollView, _ShopTable)

    double deafUntil = 0;

    void OnShowWindow() override
    {
        engine::Need<engine::TouchLock>(_ShopTable->Host()).CloseWhile([this] { return engine::Now() < deafUntil; });
        ShowSections();
        const auto section = HasData() ? DataAs<ShopViewData>().ItemViewType : Default;
        MoveTo(PlaceOf(section));
        BringInCards();
        SendEnterGuideTrigger(section);
        LogSection(section);
        CountOpening();
        On({MessageName::LimitOfferStateChange, MessageName::UnlockAction},
           [this]
           {
               const float length = Length();
               ShowSections();
               if (Length() != length) // most floors bring nothing
                   JumpTo(std::min(Place(), LastPlace()), surpriseTime);
           });
        On(MessageName::LanguageChange, [this] { ShowSections(); });
        On(MessageName::ShopStateChange,
           [this](ShopViewItemType asked)
           {
               JumpTo(PlaceOf(asked), answerTime);
               SendEnterGuideTrigger(asked);
               LogSection(asked);
           });
    }

    engine::Node& Section(ShopViewItemType type) const { return *_ShopTable->Host().Find(engine::NameOf(type)); }

    void ShowSections() const
    {
        Section(LimitOffer).SetActive(LimitOfferManager::Instance().ShowLimitOffer());
        ShowFrom(Feature::Collection, DirectorBox);
        Section(BiCardBox).SetActive(Section(DirectorBox).ActiveSelf() &&
                                     CsvConfigManager::Instance().ShopBoxConfigDic().contains(BoxType::BiCardBox));
        ShowFrom(Feature::Income, IncomeProp);
        ShowFrom(Feature::Skip, SkipProp);
        // Cards that are still coming in would leave room below them for good.
        for (auto* coming : _ShopTable->Host().AllInChildren<engine::PositionTween>())
        {
            coming->Host().SetPosition(0, 0);
            coming->Destroy();
        }
        _ShopTable->Reposition();
    }

    // Until a section opens, a sign tells when it does.
    void ShowFrom(Feature feature, ShopViewItemType type) const
    {
        const auto& features = Features::Instance();
        Section(type).SetActive(features.IsOpen(feature));
        auto& soon = *_ShopTable->Host().Find(fmt::format("{}Soon", engine::NameOf(type)));
        soon.SetActive(!features.IsOpen(feature));
        LocalizationUtil::SetLabel(*soon.Find("When/Label")->Get<engine::Label>(),
                                   std::to_string(features.OpeningBusiness(feature)));
    }

    // Where the list has to stand for a section to be its first, as far as there are goods below it.
    float PlaceOf(ShopViewItemType type) const
    {
        const auto* section = _ShopTable->Host().Find(engine::NameOf(type));
        if (!section || !section->ActiveSelf())
            return 0;
        const float top = section->Position().y + engine::ContentOf(*section)->top;
        return std::clamp(-top, 0.0f, LastPlace());
    }
    float Length() const { return engine::ContentOf(_ShopTable->Host())->Height(); }
    float LastPlace() const
    {
        const float end = engine::ContentOf(_ScrollView->Host())->bottom + _ScrollView->Panel().Height() / 2;
        return std::max(0.0f, bottomRoom - end);
    }

    float Place() const { return -_ScrollView->Panel().ClipOffset().y; }
    void MoveTo(float place) const { _ScrollView->MoveRelative({0, place - Place(), 0}); }

    // In the open shop. A tap that was meant for one thing mustn't buy another that has come to its place.
    void JumpTo(float place, float deafTime)
    {
        MoveTo(place);
        deafUntil = engine::Now() + deafTime;
    }

    // Those in sight, one after the other.
    void BringInCards() const
    {
        const auto& view = _ScrollView->Host();
        const auto window = _ScrollView->Panel().Window();
        float delay = 0;
        for (const auto* goods : view.AllInChildren<ShopGoods>())
        {
            const float place = view.ToLocal(goods->Host().WorldPosition()).y;
            if (place > window.top + cardHeight / 2 || place < window.bottom - cardHeight / 2)
                continue;
            auto& tween = goods->Host().Find("Card")->Add<engine::PositionTween>();
            tween.from = {0, -60, 0};
            tween.duration = 0.25f;
            tween.delay = delay;
            delay += cardDelay;
        }
    }
};
COMPONENT(ShopView)

} // namespace

} // namespace game
