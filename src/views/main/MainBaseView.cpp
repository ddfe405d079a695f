/*
 * Showing the window starts two routines, one that looks for a tutorial once and one that repeats
 * the ranking request without end. After that the work comes from the frame update, the pause
 * callback and the unlock message. The pause callback and the update share pauseTime: the first
 * stores it, the second uses it up.
 */
#include "views/main/MainBaseView.h"

#include "engine/core/Templates.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/state/FreeTimesManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "game/state/TimeManager.h"
#include "guide/GuideManager.h"
#include "services/EventLogger.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<MainView> mainView("MainView");
const engine::ComponentType<EventMainView> eventMainView("EventMainView");

constexpr float rankInterval = 180;
constexpr int longPause = 60; // seconds

// The maps are tested in turn, so at most one trigger goes out, and none on any other map.
void GreetCountry()
{
    const auto& maps = SceneLevelManager::Instance();
    if (maps.IsJapanEvent())
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterJapanMap);
    else if (maps.IsThailandEvent())
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterThailandMap);
}

// The score goes out first, so that the ranking knows it.
void UpdateRank(auto& leaderboards)
{
    leaderboards.PostUserScore();
    leaderboards.RequestRank();
}

} // namespace

void MainBaseView::OnShowWindow(BaseWindowContextData*)
{
    StartRoutine(CheckCustomerGuide());
    StartRoutine(RequestRank());
    EventLeaderboardManager::Instance().QueryEvent();
    EventLogger::Instance().LogOpenPageEvent("main_view");
    SoundManager::Instance().InitBGM();
    GreetCountry();
}

// Bars and buttons have started by then, so that a tutorial finds them.
engine::Routine MainBaseView::CheckCustomerGuide() const
{
    co_await engine::NextFrame{};
    GuideManager::Instance().CheckGuide(true);
}

engine::Routine MainBaseView::RequestRank() const
{
    // The first request comes before any wait, then one every 180 seconds. The map is looked up
    // anew in each round, which decides whose ranking is asked for.
    while (true)
    {
        if (SceneLevelManager::Instance().IsEvent())
            UpdateRank(EventLeaderboardManager::Instance());
        else
            UpdateRank(SingletonManager::Instance().LeaderboardManager());
        co_await engine::Seconds{rankInterval};
    }
}

void MainBaseView::OnWindowUpdate()
{
    // The exchange clears pauseTime whether the pause was long or short, so each pause is judged
    // once. Paused at 1000, a frame at 1061 queries the event, since 61 is more than 60; one at
    // 1060 does not.
    if (pauseTime > 0 && TimeManager::CurrentUtcSeconds() - std::exchange(pauseTime, 0) > longPause)
        EventLeaderboardManager::Instance().QueryEvent();
    // What follows runs only when the tick is due; the pause check above runs in every frame.
    if (!tick.IsDue())
        return;
    EventLeaderboardManager::Instance().UpdateTime();
    FreeTimesManager::Instance().UpdateFreeTime();
}

// The time of day is first taken anew in the frame after the pause.
void MainBaseView::OnPause(bool paused)
{
    // Only the start is stored; the call with false changes nothing.
    if (paused)
        pauseTime = TimeManager::CurrentUtcSeconds();
}

void MainBaseView::HandleMessage(const MessageBody&)
{
    // The message itself need not be looked at, because UnlockAction is the only one asked for in
    // AddMessage. An unlocking event goes first, and the rating window is then not considered for
    // this message.
    const auto& features = GameStateManager::Instance();
    if (features.UnlockingEvent())
    {
        EventLeaderboardManager::Instance().QueryEvent();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EventStart);
    }
    else if (features.ShowRateUs() && FeatureUtil::IsBuilt(WindowID::RateUsView))
    {
        WindowControlUtil::ShowWindow(WindowID::RateUsView);
    }
}

} // namespace game
