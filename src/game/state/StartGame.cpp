/*
 * Brings the program up: it sets the name, links LiveGame to the managers, prepares language and
 * crash reports, and then builds the UI root and the node that carries the lasting components.
 * ConnectTables hands over functions rather than values, so whoever asks LiveGame gets the answer
 * of that moment and need not know the managers.
 */
#include "game/state/StartGame.h"

#include "config/LiveGame.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "engine/widgets/Label.h"
#include "foundation/CommonConfigLoader.h"
#include "foundation/DebugManager.h"
#include "foundation/ThreadDispatcher.h"
#include "game/directors/CardManager.h"
#include "game/directors/DirectorController.h"
#include "game/directors/MascotManager.h"
#include "game/events/EventDataManager.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/state/GameInitManager.h"
#include "game/state/GameValues.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SpeedUpManager.h"
#include "services/LocalNotificationManager.h"
#include "services/ThirdManager.h"
#include "ui/LocalLanguageSelection.h"
#include "ui/text/SpriteProvider.h"

namespace game
{

void NameProgram()
{
    auto& device = engine::Device::Instance();
    device.programId = "business-building";
    device.programVersion = "1.0.0";
}

void ConnectTables()
{
    // The functions below outlive this call. What they capture by reference is the singleton and
    // not a local object, so it is still there when they run.
    auto& managers = SingletonManager::Instance();
    auto& game = LiveGame::Instance();
    game.CurrentSceneId = [] { return SceneLevelManager::Instance().CurrentSceneId(); };
    game.BorrowedBusiness = [](int floor) -> std::optional<LiveGame::MapBusiness>
    {
        const auto* borrowed = EventDataManager::Instance().Borrowed(static_cast<BusinessType>(floor));
        // An empty optional says that no business is borrowed for this floor.
        return borrowed ? std::optional<LiveGame::MapBusiness>({borrowed->BiSceneId, borrowed->BiId}) : std::nullopt;
    };
    game.RandomDirector = ShopBoxRewardUtil::GetRandomDirectorRewardId;
    // The speed-up manager is fetched at each call and not kept, since each one is made for a
    // single map.
    game.HallCustomerEnterTimeBuff = [&] { return managers.SpeedUpManager().HallCustomerEnterTimeBuff(); };
    game.ElevatorMoveTimeBuff = [&] { return managers.SpeedUpManager().ElevatorMoveTimeBuff(); };
    game.KitchenFoodEarnTimeBuff = [&] { return managers.SpeedUpManager().KitchenFoodEarnTimeBuff(); };
    // The theme is asked for at each call too, because it selects the controller whose effect
    // counts.
    game.DirectorEffect = [&](BusinessType type)
    {
        const auto theme = EventDataManager::Instance().GetHEThemeId();
        return managers.CardManager().DirectorController(theme).GetEffectValue(type, -1);
    };
    game.MascotEffect = [](BusinessType type)
    { return MascotManager::Instance().GetEffectValue(SceneLevelManager::Instance().CurrentSceneId(), type); };
}

void StartGame()
{
    NameProgram();
    // LiveGame gets its functions before anything is built, so nothing further down can meet one
    // that is not set yet.
    ConnectTables();
    AddGameValues();
    LocalLanguageSelection::InitLanguage();
    engine::LabelDefaults::Instance().symbols = DefaultSpriteProvider();
    // Reports start ahead of the nodes, so that a crash while they are built falls within their
    // reach.
    engine::Platform::Instance().crashReports->Start(CommonConfigLoader::Instance().BuglyID(),
                                                     DebugManager::Instance().IsDebug());

    auto& world = engine::World::Instance();
    engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
    auto& node = world.Root().AddChild("Game");
    // The components added below belong to this node and stay with it when another scene is
    // loaded.
    world.SurviveSceneLoads(node);
    node.Add<MainThreadDispatcher>();
    node.Add<CustomerThreadDispatcher>();
    node.Add<LocalNotificationManager>();
    // Called so that the instance exists from here on; the result is not needed.
    ThirdManager::Instance();
    // Added last, when the dispatchers and services that the game may use are in place.
    node.Add<GameInitManager>();
}

} // namespace game
