// A new game on the main map, with the tables that the game is built with and a clock of its own.
#pragma once

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Store.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "foundation/time/TimeManager.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/GameStateManager.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/MapWork.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/windows/WindowControlUtil.h"

namespace game
{

// The next start finds so many floors of the main map open, each on its first level.
inline void SaveFloors(int count, int level = 1)
{
    Json levels;
    for (int floor = 1; floor <= count; ++floor)
        levels[std::to_string(floor)] = level;
    SceneDataHandle::Of(SceneId::Main).UnlockBusinessLevelDic.Set(levels.dump());
}

// Each map is an empty building: the rules play alone.
inline void LoadEmptyBuildings()
{
    engine::World::Instance().SetSceneLoader(
        [](engine::Node& parent, std::string_view, bool checkOnly)
        {
            if (!checkOnly)
                parent.AddChild("Building").SetActive(false);
            return true;
        });
}

class GameTest : public Scene
{
protected:
    static constexpr std::int64_t start = 1'700'000'000; // a Tuesday, 22:13:20 UTC

    GameTest()
    {
        RandomUtil::Generator().seed(1); // each run has the same luck
        SetTime(start);
        engine::Store::Instance().Forget();
        WindowControlUtil::CloseAllWindows(); // some may still wait
        auto& dispatchers = world.Root().AddChild("Dispatchers");
        world.SurviveSceneLoads(dispatchers);
        dispatchers.Add<MainThreadDispatcher>();
        dispatchers.Add<CustomerThreadDispatcher>();
        Begin(SceneId::Main);
    }

    // Quits and starts again, on the same map.
    void Reload()
    {
        CustomPrefs::SaveToDisk();
        Begin(maps.CurrentSceneId());
    }
    // Dies and starts again, on the same map, with what the store had written to the disk.
    void Kill(const Folder& disk)
    {
        engine::Store::Instance().Forget();
        engine::Store::Instance().Open(disk.path);
        Begin(maps.CurrentSceneId());
    }
    void Enter(SceneId map)
    {
        engine::Atlases::Instance().currentFolder = ThemeUtil::ThemeId(map);
        maps.EnterMap(map);
    }

    // Seconds since 1970.
    void SetTime(std::int64_t seconds)
    {
        world.Time().DriveUtc(seconds * 1000);
        TimeManager::UpdateTime();
    }

    // In each frame, as the program does.
    void LetMapWork()
    {
        world.AddDriver("the map", [this] { MapWork::Instance().Pass(world.Time().Now(), world.Time().Delta()); });
    }

    // The floors of the map in play.
    void OpenUpTo(int floor)
    {
        for (int next = 2; next <= floor; ++next)
            managers.BiDataManager().UnlockBi(next);
    }

    SceneDataHandle& MapSaves() const { return SceneDataHandle::Of(maps.CurrentSceneId()); }

    SingletonManager& managers = SingletonManager::Instance();
    SceneLevelManager& maps = SceneLevelManager::Instance();
    CommonDataHandle& saved = CommonDataHandle::Instance();

private:
    void Begin(SceneId map)
    {
        Singletons::Renew();
        ConnectGame();
        Enter(map);
    }
};

// What has been announced since the listener was made.
class Announcements : public MessageListener
{
public:
    explicit Announcements(const std::vector<MessageName>& names)
    {
        for (const auto name : names)
            On(name, [this, name] { heard.push_back(name); });
    }

    std::vector<MessageName> Take() { return std::exchange(heard, {}); }

private:
    std::vector<MessageName> heard;
};

} // namespace game
