/*
 * Brings the game up once and then drives it frame by frame. OnCreate hooks Advance into the
 * world, and Begin runs EnterGame when AddGameInitManager is announced, or at once if the splash
 * window did not open. EnterGame readies the saved data, settings and statistics before it starts
 * loading the last map. Loading can take several frames, so what touches the map asks MapIsPlayed
 * first. Saves come at intervals from AdvanceMap, and also when the game is paused or quits.
 */
#include "game/maps/GameInitManager.h"

#include "config/CsvConfigManager.h"
#include "engine/app/Session.h"
#include "engine/core/World.h"
#include "engine/draw/Atlas.h"
#include "engine/services/Store.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/UserGroupUtil.h"
#include "foundation/time/TimeUtil.h"
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/guide/Tutorials.h"
#include "game/guide/WeakGuideManager.h"
#include "game/maps/MapWork.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/offline/OfflineManager.h"
#include "game/SingletonManager.h"
#include "game/vip/MembershipManager.h"
#include "net/Client.h"
#include "net/LoginHelper.h"
#include "services/social/ThirdReporter.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/BehaviourReporter.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// This is also the amount added to PlaySeconds at each save, so a change here alters both the
// saving and the counting.
constexpr int secondsBetweenSaves = 10;
constexpr float secondsBetweenWarnings = 300;
constexpr int failedSavesBeforeWarning = 3;

// While a map loads, the time counts for the one that was left; the arrival pays for the other.
bool MapIsPlayed()
{
    return Managers().HasManagers() && !SceneLevelManager::Instance().IsLoading();
}

// What the game server decides day by day. It is asked at the start, at midnight, and when a feature may have opened.
void AskForDay()
{
    DailyBonusManager::Instance().RequestDaily();
    DailyTaskManager::Instance().DailyTaskController().RequestWeekDay();
    MembershipManager::Instance().VIPCheckInState();
}

// At midnight it may still have been yesterday there.
engine::Routine AskForDayAgain()
{
    co_await engine::Seconds{60};
    AskForDay();
}

void CountDays()
{
    auto& saved = CommonDataHandle::Instance();
    const auto now = TimeManager::CurrentUtcSeconds();
    // Zero means that no first visit has been noted. The stamp is written once and then kept,
    // since later days are measured from it.
    if (saved.UserFirstEnterGameTime.Get() == 0)
        saved.UserFirstEnterGameTime.Set(now);
    if (TimeUtil::DifferFourDays(saved.UserFirstEnterGameTime.Get(), now))
        ThirdReporter::ReportRetention();
}

} // namespace

void GameInitManager::OnCreate()
{
    // Time goes on before anything else looks at it.
    engine::World::Instance().AddDriver("the game",
                                        [self = engine::Ref(*this)]
                                        {
                                            // The world holds this function, not the component, so
                                            // the reference is tested before each use.
                                            if (self)
                                                self->Advance();
                                        });
    // Listening starts before the splash window is shown, so that an announcement made while it
    // opens is not missed.
    On(MessageName::AddGameInitManager, [this] { Begin(); });
    const auto lastMap = static_cast<SceneId>(CommonDataHandle::Instance().LastQuitMapId.Get());
    // Set before the window opens, so that what looks up the folder meanwhile finds the theme of
    // the map last left.
    engine::Atlases::Instance().currentFolder = ThemeUtil::ThemeId(lastMap);
    WindowControlUtil::ShowWindow(WindowID::SplashView);
    // Without that window the start would wait for an announcement that might not come. If it came
    // already, the second Begin does nothing.
    if (!WindowControlUtil::HasShowWindow(WindowID::SplashView))
        Begin();
}

void GameInitManager::Begin()
{
    // The flag is set before the work, so a second call returns even while the first is still
    // running or after it has failed.
    if (std::exchange(hasBegun, true))
        return;
    try
    {
        EnterGame();
    }
    catch (const std::exception& fault)
    {
        engine::GiveUp(fault.what());
    }
}

void GameInitManager::EnterGame()
{
    auto& saved = CommonDataHandle::Instance();
    BehaviourEventHelper::TrackAppLaunch(BehaviourEventHelper::AppLaunchSource::origin);
    BehaviourEventHelper::TrackLaunch();
    // The flag is cleared inside the block, so a saved game passes through here once.
    if (saved.IsFirstLaunch.Get())
    {
        saved.InstallVersion.Set(engine::Device::Instance().programVersion);
        saved.IsAbTestUser.Set(true);
        saved.IsFirstLaunch.Set(false);
        BehaviourEventHelper::TrackFirstLaunch();
    }
    UserGroupUtil::FixTestGroup({});             // for those whom the opening screen gave none
    CsvConfigManager::Instance().CommonConfig(); // nothing works without it
    UserGroupUtil::InitKibanaPercent();
    BehaviourReporter::Instance().Init();
    // A function is handed over instead of a text, because no map has been entered yet and the map
    // can change later.
    EventLogger::Instance().Init("group_0", [] { return SceneLevelManager::Instance().SceneIdString(); });
    CountDays();

    StartTutorials();
    SceneLevelManager::Instance().InitScene(static_cast<SceneId>(saved.LastQuitMapId.Get()));
    MembershipManager::Instance().Join();
    // AskForDay is given for both callbacks of the login, so the day is asked for whichever is
    // called, and once more a minute later.
    On(MessageName::NewDay,
       [this]
       {
           Client::LoginServer(AskForDay, AskForDay); // it tells of the next festival's gift
           StartRoutine(AskForDayAgain());
       });
    On(MessageName::UnlockAction, [] { AskForDay(); });
    // The offline window is left out, or closing it would at once lead to the next offer.
    On(MessageName::OnWindowClose,
       [](WindowID window)
       {
           if (window != WindowID::OfflineView && MapIsPlayed())
               Managers().OfflineManager().OfferAgain();
       });
    LoginHelper::Instance().LoginRetryAction(
        []
        {
            MembershipManager::Instance().Join(); // the server knew nobody before
            AskForDay();
            if (MapIsPlayed()) // else its main screen asks as it opens
                EventLeaderboardManager::Instance().QueryEvent();
        });
}

void GameInitManager::Advance()
{
    // Time is taken first, so that all the work of this frame sees the new time.
    TimeManager::UpdateTime();
    if (MapIsPlayed())
        AdvanceMap();
    // This stands outside the test, so waiting windows get their turn while a map loads, too.
    WindowControlUtil::CheckQueueWindow();
}

void GameInitManager::AdvanceMap()
{
    auto& managers = Managers();
    const auto& time = engine::World::Instance().Time();
    MapWork::Instance().Pass(time.Now(), time.Delta());
    CurrencyGrants::Instance().BookArrived();
    // Reading the flag clears it, so one return leads to one check. If a map is loading at that
    // moment, the flag stays set until the map is played.
    if (std::exchange(cameBack, false))
        managers.OfflineManager().CheckOffline();

    WeakGuideManager::Instance().UpdateWeakGuide();

    // Stands before the early return below, so that news is looked for in each frame and not only
    // when a save is due.
    TellOfSaves();

    if (time.Since(lastSave) < secondsBetweenSaves)
        return;
    lastSave = time.Now();
    auto& playSeconds = CommonDataHandle::Instance().PlaySeconds;
    // The fixed interval is added, not the measured time. With the last save at 20.0, a frame at
    // 29.9 returns above; one at 30.2 saves, adds 10 and makes 30.2 the new start.
    playSeconds.Set(playSeconds.Get() + secondsBetweenSaves);
    managers.OfflineManager().SaveUserLeaveData();
}

// What the player must know of the saved game, once it can be seen.
void GameInitManager::TellOfSaves()
{
    const auto& store = engine::Store::Instance();
    const double now = engine::Now();
    const bool isDamageNews = store.WasDamaged() && !hasToldOfDamage;
    // nextWarning starts at 0, so the third failed save is enough for the first warning. Shown at
    // 100, it can come again from 400 on.
    const bool isWarningDue = store.FailedSaves() >= failedSavesBeforeWarning && now >= nextWarning;
    // Nothing is marked as told here, so the news waits until no window covers the view.
    if (!(isDamageNews || isWarningDue) || WindowControlUtil::IsCovered())
        return;
    // Damage goes first. If a warning is due as well, nextWarning stays untouched and the warning
    // follows in a later frame.
    ToastUtil::ShowToastView(isDamageNews ? ToastConst::SAVE_DAMAGED : ToastConst::SAVE_FAILED);
    if (isDamageNews)
        hasToldOfDamage = true;
    else
        nextWarning = now + secondsBetweenWarnings;
}

void GameInitManager::OnPause(bool paused)
{
    // Only noted here; AdvanceMap makes the check, after the time has been updated and when a map
    // is in play.
    cameBack = !paused;
    if (!paused)
        return BehaviourEventHelper::TrackAppLaunch(BehaviourEventHelper::AppLaunchSource::background);
    // Stamped on going to the background, and even without a map in play, unlike the saves in
    // OnQuit.
    CommonDataHandle::Instance().LastEnterGameTime.Set(TimeManager::CurrentUtcSeconds());
    OnQuit();
}

void GameInitManager::OnQuit()
{
    // Before the first map there may be no managers to ask, and on a switch LeaveMap has already
    // saved and posted the score.
    if (!MapIsPlayed())
        return;
    Managers().OfflineManager().SaveUserLeaveData();
    EventLeaderboardManager::Instance().PostUserScore();
}

} // namespace game
