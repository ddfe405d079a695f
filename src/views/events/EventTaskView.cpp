// All cash goals of the seasonal event, those that can be collected first.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Sprite.h"
#include "engine/widgets/Table.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventTaskManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "views/rewards/RewardToastItem.h"

namespace game
{

namespace
{

// Builds the goals once when the window opens. Later status changes renew the earned total here,
// but neither rebuild nor reorder the grid, so items keep their places while the player collects.
class EventTaskView final : public WindowBase
{
    engine::Ref<engine::Sprite> _Theme;
    engine::Ref<engine::Label> _EarnedLabel;
    engine::Ref<engine::Table> _TaskGrid;
    engine::Ref<engine::ScrollView> _UiTaskScroll;
    engine::Ref<RewardToastItem> _RewardToastItem;
    FIELDS(_Theme, _EarnedLabel, _TaskGrid, _UiTaskScroll, _RewardToastItem)

    void OnShowWindow() override
    {
        _Theme->SetSprite(fmt::format("EventTheme/{}", static_cast<int>(EventDataManager::Instance().EventSceneId())));
        // This has to come before the sorted ids are read, or the list would be ordered by the
        // state from before the catching up.
        EventTaskManager::Instance().CatchUp();
        // Each item gets just its id and is made in sorted order, which is the order in which the
        // grid receives them.
        for (const auto& id : EventTaskManager::Instance().GetSortEventTaskIds())
            ResourceUtil::MakeItem(ResourceName::EventTaskItem, _TaskGrid->Host(), {{"id", id}});
        // One layout after the loop is enough, since no items are added later.
        _TaskGrid->Reposition();
        RefreshEarned();
        On(MessageName::EventTaskStatusChange, [this] { RefreshEarned(); });
        On(MessageName::TaskRewardToast,
           [this](const engine::Vec3& place, RewardType type, int id) { _RewardToastItem->Show(place, type, id); });
        // The toast was shown at a point sent with its message; scrolling would part it from its
        // item.
        _UiTaskScroll->AddDragStart([this] { _RewardToastItem->Host().SetActive(false); });
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterRatingSystemView);
        EventLogger::Instance().LogOpenPageEvent("event_stage_view");
    }

    void RefreshEarned() const { _EarnedLabel->SetText(Managers().CurrencyManager().TotalCash().ToString()); }
};
COMPONENT(EventTaskView)

} // namespace

} // namespace game
