// The tasks of the day, and what their points add up to today and this week.
#include <array>
#include <map>

#include "engine/core/Templates.h"
#include "engine/motion/PathMove.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Table.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/daily/DailyTaskManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/common/GradeBadge.h"
#include "views/common/RunningNumber.h"
#include "views/common/SlidingBar.h"
#include "views/rewards/RewardToastItem.h"
#include "views/tasks/RewardInfo.h"
#include "views/tasks/TaskWays.h"

namespace game
{

namespace
{

constexpr float flightTime = 0.5f;
constexpr float bend = 0.3f; // of the way to the points, to the side

DailyTaskController& Tasks()
{
    return DailyTaskManager::Instance().DailyTaskController();
}

// Draws everything from the controllers when it opens and then follows messages. Points that a
// listed task has just paid are first shown flying, and the numbers, bar and grade wait until they
// arrive.
class DailyTaskView final : public WindowBase
{
    engine::Ref<RunningNumber> _DailyAcLabel, _WeeklyAcLabel;
    engine::Ref<GradeBadge> _DailyAcRatingLabel;
    engine::Ref<engine::RotationTween> _NewGrade;
    engine::Ref<engine::Node> _Sparks;
    engine::Ref<SlidingBar> _DailyAcSlider;
    engine::Ref<engine::Node> _DailyPoints, _Air, _DailyGrid;
    float _DailyLength = 0; // of the way from no points to the last tier
    engine::Ref<engine::Table> _TaskGrid;
    engine::Ref<engine::ScrollView> _UiTaskScroll;
    engine::Ref<RewardToastItem> _RewardToastItem;
    engine::Ref<RewardInfo> _DailyRewardInfo, _WeeklyRewardInfo;
    FIELDS(_DailyAcLabel, _WeeklyAcLabel, _DailyAcRatingLabel, _NewGrade, _Sparks, _DailyAcSlider, _DailyPoints, _Air,
           _DailyGrid, _DailyLength, _TaskGrid, _UiTaskScroll, _RewardToastItem, _DailyRewardInfo, _WeeklyRewardInfo)

    int grade = 0;
    // Decides whether a change of the points gets a flight. A row leaves the map when its task has
    // paid, so each flies once at most.
    std::map<std::string, engine::Ref<engine::Node>> openRows; // of the tasks that have not paid yet, by their ids

    void OnShowWindow() override
    {
        // Must come before RefreshActivity(), which compares against it. Left at 0, it would make
        // a grade reached earlier play as new each time the window opens.
        grade = Tasks().DailyActivityController().CurrentRating();
        InitDailyActivityItems();
        BuildTaskList();
        RefreshActivity();
        On(MessageName::ActivityNumChange, [this] { CountPoints(); });
        On(MessageName::TaskRewardToast,
           [this](const engine::Vec3& place, RewardType type, int id)
           {
               HideBubbles();
               _RewardToastItem->Show(place, type, id);
           });
        ListenForTiers(MessageName::ShowDailyRewardInfo, _DailyRewardInfo, Tasks().DailyActivityController());
        ListenForTiers(MessageName::ShowWeeklyRewardInfo, _WeeklyRewardInfo, Tasks().WeeklyActivityController());
        // The bubbles are placed once, by world position, so they would stay behind while the rows
        // move away.
        _UiTaskScroll->AddDragStart([this] { HideBubbles(); });
        EventLogger::Instance().LogOpenPageEvent("daily_task_view");
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterRatingSystemView);
    }

    void ListenForTiers(MessageName message, const engine::Ref<RewardInfo>& bubble,
                        const ActivityBaseController& activity)
    {
        // The controller is held by reference, so it has to outlive the listener; it belongs to
        // the manager and not to this window. The bubble's Ref is copied.
        On(message,
           [this, bubble, &activity](int tier, const engine::Vec3& place)
           {
               // Spares the bubble about to be toggled. Hiding it would reset its tier to -1, and
               // Toggle() would then unfold it again on the second tap instead of putting it away.
               HideBubbles(bubble.Get());
               bubble->Toggle(tier, place, activity.Tiers().at(static_cast<std::size_t>(tier)).RewardInfo);
           });
    }

    void HideBubbles(const RewardInfo* except = nullptr) const
    {
        _RewardToastItem->Host().SetActive(false);
        for (const auto& bubble : {_DailyRewardInfo, _WeeklyRewardInfo})
        {
            if (bubble.Get() != except)
                bubble->Hide();
        }
    }

    // Each stands where the bar will reach it.
    void InitDailyActivityItems() const
    {
        const auto& activity = Tasks().DailyActivityController();
        for (std::size_t i = 0; i < activity.Tiers().size(); ++i)
        {
            // Divides by the same total as the bar does in RefreshActivity(), which keeps the two
            // in line. A tier at 40 of 100 points has a share of 0.4, and with a _DailyLength of
            // 500 it stands at 200. Without the casts, the integer division would give 0.
            const auto share =
                static_cast<float>(activity.Tiers()[i].ActiveScore) / static_cast<float>(activity.TotalActivity());
            ResourceUtil::MakeItem(ResourceName::DailyActivityItem, *_DailyGrid, {{"tier", std::to_string(i)}})
                .SetPosition(_DailyLength * share, 0);
        }
    }

    void BuildTaskList()
    {
        for (const auto& id : Tasks().GetSortDailyTaskIds())
        {
            // Tasks behind a closed feature get no row, and so no flight either.
            if (!TaskWays::IsOpen(Tasks().DailyTaskConfigModel(id).TaskType))
                continue;
            auto& row = ResourceUtil::MakeItem(ResourceName::DailyTaskItem, _TaskGrid->Host(), {{"id", id}});
            // A task that has already paid still gets a row but isn't kept, or CountPoints() would
            // take it for one that has just paid.
            if (!Tasks().Task(id).IsFinish)
                openRows[id] = &row;
        }
        _TaskGrid->Reposition();
    }

    // Those of a task fly up from its row.
    void CountPoints()
    {
        // The message doesn't say which task paid, so the first kept row whose task is now
        // finished is taken. One row is handled for each message.
        const auto paid =
            std::ranges::find_if(openRows, [](const auto& row) { return Tasks().Task(row.first).IsFinish; });
        // The points changed without a listed task having just paid, so nothing flies and the
        // numbers change at once.
        if (paid == openRows.end())
            return RefreshActivity();
        // The routine takes its own copy of the Ref, so the entry can go while the flight still
        // runs. The erase must stay last, because it invalidates the iterator that is read here.
        StartRoutine(FlyUp(paid->second));
        openRows.erase(paid);
    }

    // As soon as its reward has been taken and hides them no more.
    engine::Routine FlyUp(engine::Ref<engine::Node> row)
    {
        // Looks again every frame, and goes on at once if no reward window is waiting.
        while (WindowControlUtil::IsWaiting(WindowID::RewardView))
            co_await engine::NextFrame{};
        // Read after the wait and not before, as the row may have moved in the meantime.
        const auto from = row->Find("Points")->WorldPosition();
        const auto to = _DailyPoints->WorldPosition();
        const auto way = to - from;
        // The middle point is half of the way plus a part of its perpendicular (y, -x). For a way
        // of (0, 200) that is (0, 100) + (200, 0) * 0.3 = (60, 100) from the start, so a flight
        // straight up bends to the right.
        const std::array points{from, from + way * 0.5f + engine::Vec3{way.y, -way.x, 0} * bend, to};
        auto& flame = ResourceUtil::MakeItem(ResourceName::PointsFlight, *_Air);
        flame.Add<engine::PathMove>().Start(points, flightTime);
        // As long as the move itself, so the flame is removed on arrival and the numbers change
        // only then.
        co_await engine::Seconds{flightTime};
        flame.Destroy();
        RefreshActivity();
    }

    void RefreshActivity()
    {
        const auto& today = Tasks().DailyActivityController();
        const int points = today.ActivitySaveModel().Activity;
        _DailyAcLabel->SetValue(points);
        _WeeklyAcLabel->SetValue(Tasks().WeeklyActivityController().ActivitySaveModel().Activity);
        // Both are whole numbers, and without the casts the bar would stay empty until the total
        // is reached.
        _DailyAcSlider->SetValue(static_cast<float>(points) / static_cast<float>(today.TotalActivity()));
        _DailyAcRatingLabel->Show(DailyActivityController::GetRatingScoreFromRate(today.CurrentRating()));
        // Stores the present grade and compares the former one with it. Going from 2 to 3 passes
        // on to the celebration; 3 to 3 returns, as does a fall, which is still remembered for the
        // next comparison.
        if (std::exchange(grade, today.CurrentRating()) >= today.CurrentRating())
            return;
        _NewGrade->Replay();
        _Sparks->SetActive(false);
        _Sparks->SetActive(true); // once more
    }
};
COMPONENT(DailyTaskView)

} // namespace

} // namespace game
