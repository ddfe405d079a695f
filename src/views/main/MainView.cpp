// The screen that stands before the building of a map as long as it is played: its bars and buttons live by themselves.
// The window does the work behind them. It closes what would hide a page that opens, reports the player's score and
// asks for the ranking every few minutes, and looks for tutorials that can begin.
#include "engine/core/Templates.h"
#include "engine/platform/Platform.h"
#include "foundation/time/TimeManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/guide/Tutorials.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/common/PageUtil.h"

namespace game
{

namespace
{

constexpr float rankInterval = 180;
constexpr int longPause = 60;           // seconds
constexpr int businessBeforeRating = 5; // of the main map; the player is asked what they think of the game

// The score goes out first, so that the ranking knows it.
void UpdateRank(auto& leaderboards)
{
    leaderboards.PostUserScore();
    leaderboards.RequestRank();
}

class MainView final : public WindowBase
{
    std::int64_t pauseTime = 0; // UTC seconds; 0 when there was none since the last frame

    void OnShowWindow() override
    {
        StartRoutine(CheckCustomerGuide());
        StartRoutine(RequestRank());
        On(MessageName::UnlockAction, [] { OnUnlock(); });
        On(MessageName::EventStateChange, [] { LeaveFinishedEvent(); });
        On(MessageName::OnWindowShow, [](WindowID window) { PageUtil::Uncover(window); });
        On(MessageName::ShopStateChange, [] { PageUtil::Uncover(WindowID::ShopView); }); // it was open
        On(MessageName::SwitchKitchenShowState,
           []
           {
               if (KitchenViewUtil::KitchenShown())
                   PageUtil::Uncover(WindowID::KitchenView);
           });
        EventLeaderboardManager::Instance().QueryEvent();
        EventLogger::Instance().LogOpenPageEvent("main_view");
        SoundManager::Instance().InitBGM();
        WelcomePlayer();
    }

    // Bars and buttons have started by then, so that a tutorial finds them, and nothing hides it.
    engine::Routine CheckCustomerGuide() const
    {
        do
            co_await engine::NextFrame{};
        while (WindowControlUtil::IsCovered());
        GuideManager::Instance().CheckGuide(true);
    }

    engine::Routine RequestRank() const
    {
        while (true)
        {
            if (SceneLevelManager::Instance().IsEvent())
                UpdateRank(EventLeaderboardManager::Instance());
            else
                UpdateRank(Managers().LeaderboardManager());
            co_await engine::Seconds{rankInterval};
        }
    }

    void OnWindowUpdate() override
    {
        if (pauseTime > 0 && TimeManager::CurrentUtcSeconds() - std::exchange(pauseTime, 0) > longPause)
            EventLeaderboardManager::Instance().QueryEvent();
    }

    // The time of day is first taken anew in the frame after the pause.
    void OnPause(bool paused) override
    {
        if (paused)
            pauseTime = TimeManager::CurrentUtcSeconds();
    }

    // Who is there is told first. Who does not answer, or comes back later, finds himself at home.
    static void LeaveFinishedEvent()
    {
        auto& maps = SceneLevelManager::Instance();
        const auto& event = EventLeaderboardManager::Instance();
        if (!maps.IsEvent() || event.OnGoing())
            return;
        if (!event.HasJustEnded())
            maps.SwitchScenes(SceneId::Main);
        else if (!WindowControlUtil::HasShowWindow(WindowID::RankFinishView))
            WindowControlUtil::ShowWindow(WindowID::RankFinishView);
    }

    static void OnUnlock()
    {
        const auto& features = Features::Instance();
        auto& guides = GuideEventListener::Instance();
        if (features.IsNew(Feature::Collection))
            guides.SendTrigger(GuideTrigger::OpenBoxBegin);
        if (features.IsNew(Feature::Rank))
            UpdateRank(Managers().LeaderboardManager());
        if (features.IsNew(Feature::Event))
        {
            EventLeaderboardManager::Instance().QueryEvent();
            guides.SendTrigger(GuideTrigger::EventStart);
        }
        const int business = Managers().BiDataManager().LastUnlockBiId();
        if (SceneLevelManager::Instance().IsMainScene() && business == businessBeforeRating &&
            engine::Platform::Instance().phone->HasStorePage())
            WindowControlUtil::ShowWindow(WindowID::RateUsView);
    }
};
COMPONENT(MainView)

} // namespace

} // namespace game
