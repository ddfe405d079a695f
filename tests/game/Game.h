// A new game on the main map, with the tables that the game is built with and a clock of its own.
#pragma once

#include "engine/Scene.h"
#include "engine/services/Store.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/SceneDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "game/currency/DiamondSumManager.h"
#include "game/currency/ShopIncomePropController.h"
#include "game/directors/MascotManager.h"
#include "game/events/EventDataManager.h"
#include "game/rewards/CurrencyGrants.h"
#include "game/state/FreeTimesManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/StartGame.h"
#include "game/state/TimeManager.h"
#include "ui/MessageManager.h"
#include "ui/ThemeUtil.h"

namespace game
{

// A manager of which there is one, as if the program had just begun.
template <class... Singletons> void Renew()
{
    const auto renew = [](auto& singleton)
    {
        std::destroy_at(&singleton);
        std::construct_at(&singleton);
    };
    (renew(Singletons::Instance()), ...);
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
        Renew<engine::Store, SceneLevelManager>();
        SetTime(start);
        ConnectTables();
        auto& dispatchers = world.Root().AddChild("Dispatchers");
        world.SurviveSceneLoads(dispatchers);
        dispatchers.Add<MainThreadDispatcher>();
        dispatchers.Add<CustomerThreadDispatcher>();
        Begin();
    }

    // Quits and starts again, on the same map.
    void Reload()
    {
        CustomPrefs::SaveToDisk();
        Begin();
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

    SingletonManager& managers = SingletonManager::Instance();
    SceneLevelManager& maps = SceneLevelManager::Instance();
    CommonDataHandle& saved = CommonDataHandle::Instance();

private:
    void Begin()
    {
        Renew<SingletonManager, CurrencyGrants, GameStateManager, FreeTimesManager>();
        Renew<DiamondSumManager, HeldBoxes, HeldIncomeProps, HeldSkipProps, MascotManager, EventDataManager>();
        Enter(maps.CurrentSceneId());
    }
};

// What has been announced since the listener was made.
class Announcements : public MessageListener
{
public:
    explicit Announcements(std::vector<MessageName> names) : names(std::move(names)) { RegisterMessages(); }

    void HandleMessage(const MessageBody& message) override { heard.push_back(message.name); }
    std::vector<MessageName> Take() { return std::exchange(heard, {}); }

private:
    std::vector<MessageName> AddMessage() override { return names; }

    std::vector<MessageName> names, heard;
};

} // namespace game
