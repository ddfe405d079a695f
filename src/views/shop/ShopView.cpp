// The shop: one list of all that can be had for diamonds or a video. The nodes of its sections have the names of their
// types. Whoever sends the player here says which section they are to see.
#include <algorithm>

#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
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
#include "ui/windows/Window.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

using enum ShopViewItemType;

constexpr float glideTime = 0.4f;
constexpr float cardDelay = 0.04f;
constexpr float cardHeight = 420;
constexpr float bottomRoom = 24;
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

class ShopView final : public Window
{
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Table> _ShopTable;
    FIELDS(_ScrollView, _ShopTable)

    engine::RoutineId gliding;

    void OnShowWindow() override
    {
        ShowSections();
        const auto section = HasData() ? DataAs<ShopViewData>().ItemViewType : Default;
        MoveTo(PlaceOf(section));
        BringInCards();
        SendEnterGuideTrigger(section);
        LogSection(section);
        CountOpening();
        On(MessageName::LimitOfferStateChange, [this] { StartRoutine(MakeRoom()); });
        On(MessageName::LanguageChange, [this] { ShowSections(); });
        On(MessageName::ShopStateChange,
           [this](ShopViewItemType asked)
           {
               StopRoutine(gliding);
               gliding = StartRoutine(GlideTo(PlaceOf(asked)));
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
        _ShopTable->Reposition();
    }

    // The offer comes or goes, and all below it moves. A tap that was meant for one thing mustn't buy another.
    engine::Routine MakeRoom() const
    {
        constexpr float deafTime = 0.5f;
        auto& lock = engine::Need<engine::TouchLock>(_ShopTable->Host());
        lock.Close();
        ShowSections();
        MoveTo(std::min(Place(), LastPlace()));
        co_await engine::Seconds{deafTime};
        lock.Open();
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
    float LastPlace() const
    {
        const float end = engine::ContentOf(_ScrollView->Host())->bottom + _ScrollView->Panel().Height() / 2;
        return std::max(0.0f, bottomRoom - end);
    }

    float Place() const { return -_ScrollView->Panel().ClipOffset().y; }
    void MoveTo(float place) const { _ScrollView->MoveRelative({0, place - Place(), 0}); }

    engine::Routine GlideTo(float place) const
    {
        const float start = Place();
        for (float time = 0; time < glideTime && !_ScrollView->IsDragged(); co_await engine::NextFrame{})
        {
            time += engine::World::Instance().Time().Delta();
            const float left = 1 - std::min(time / glideTime, 1.0f);
            MoveTo(place + (start - place) * left * left * left);
        }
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
