/*
 * Decides which map is in play and brings the player there. InitScene and SwitchScenes set the
 * target and start Load, which reads the levels, loads the scene, enters the map and falls back to
 * other maps on failure. One Load runs at a time; a request that comes meanwhile only changes the
 * target, which Load compares after its wait.
 */
#include "game/maps/SceneLevelManager.h"

#include "engine/app/Session.h"
#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/draw/Atlas.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/building/GameStateManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/maps/MapWork.h"
#include "game/offline/OfflineManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

bool SceneLevelManager::IsLoading() const
{
    return engine::World::Instance().Routines().IsRunning(loading);
}

void SceneLevelManager::InitScene(SceneId map)
{
    target = map;
    StartLoading();
}

void SceneLevelManager::SwitchScenes(SceneId map)
{
    // While loading, a wish to return to the current map must still be noted, since the target may
    // be another one.
    if (map == current && !IsLoading())
        return;
    target = map;
    // The map has been left already, and the running Load will notice the new target.
    if (IsLoading())
        return;
    LeaveMap();
    StartLoading();
}

void SceneLevelManager::LaunchEventScene()
{
    const auto map = EventDataManager::Instance().EventSceneId();
    if (!IsEventSceneId(map))
        return engine::LogError("There is no event map {}", static_cast<int>(map));
    CommonDataHandle::Instance().EnteredEvent.Set(true);
    SwitchScenes(map);
}

void SceneLevelManager::LeaveMap() const
{
    // Saving and posting come first, while the managers still belong to the map being left.
    Managers().OfflineManager().SaveUserLeaveData();
    EventLeaderboardManager::Instance().PostUserScore();
    CustomerMoveController::Instance().RecycleAllCusItem();
    WindowControlUtil::CloseAllWindows();
    WindowControlUtil::ShowWindow(WindowID::SplashView);
}

void SceneLevelManager::StartLoading()
{
    loading = MainThreadDispatcher::Instance().StartRoutine(Load());
}

engine::Routine SceneLevelManager::Load()
{
    auto& world = engine::World::Instance();
    // Taken from the back: if the wanted map fails, the one left is tried next, then Main. After
    // that the game gives up.
    std::vector retreats{SceneId::Main, current};
    while (true)
    {
        const auto map = target;
        const auto name = engine::NameOf(map);
        engine::Atlases::Instance().currentFolder = ThemeUtil::ThemeId(map);
        const auto readLevels = [map] { Managers().BiDataManager(map).ReadLevels(); };
        const bool exists = engine::Contain(name, "reading its levels", readLevels) && world.LoadScene(name);
        if (exists) // the scene follows in a frame of its own
            co_await engine::NextFrame{};
        // The wish changed during the wait, so start over without using up a retreat.
        if (target != map)
            continue;
        if (exists && engine::Contain(name, "entering the map", [this, map] { Arrive(map); }))
            break;
        if (retreats.empty())
        {
            engine::GiveUp("no map can be loaded");
            co_return;
        }
        target = retreats.back();
        retreats.pop_back();
    }
    Welcome();
}

void SceneLevelManager::Arrive(SceneId map)
{
    auto* building = engine::World::Instance().Root().Find("Building");
    if (!building)
        throw std::runtime_error("the scene has no node \"Building\"");
    if (KitchenViewUtil::KitchenShown()) // that of the former map
        KitchenViewUtil::CloseKitchen();
    // Must succeed before the building wakes; a fault leaves it inactive and sends Load to a
    // retreat.
    EnterMap(map);
    building->SetActive(true); // it waited for its managers
}

void SceneLevelManager::Welcome() const
{
    GameStateManager::Instance().SetEntered(current);
    WindowControlUtil::ShowWindow(IsEvent() ? WindowID::EventMainView : WindowID::MainView);
    // Event maps are not remembered, so the next start opens the last ordinary town.
    if (!IsEvent())
        CommonDataHandle::Instance().LastQuitMapId.Set(static_cast<int>(current));
    Managers().OfflineManager().CheckOfflineWhileAfterScene();
    PromisedRewards::Instance().OfferAgain();
}

void SceneLevelManager::EnterMap(SceneId map)
{
    // Changed first, so that whoever asks for the current map during the setup gets the new one. A
    // fault puts the former back, and Load goes on from there.
    const auto former = std::exchange(current, map);
    try
    {
        Managers().InitGameData();
        // Comes after InitGameData because it builds its cashiers from the managers' data.
        MapWork::Instance().Begin(engine::Now());
    }
    catch (...)
    {
        current = former;
        throw;
    }
}

} // namespace game
