#include "game/maps/StartGame.h"

#include "config/LiveGame.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "engine/widgets/Label.h"
#include "foundation/CommonConfigLoader.h"
#include "foundation/DebugManager.h"
#include "foundation/ThreadDispatcher.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/Effects.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorController.h"
#include "game/collections/MascotManager.h"
#include "game/events/EventDataManager.h"
#include "game/maps/GameInitManager.h"
#include "game/maps/GameValues.h"
#include "game/maps/SceneLevelManager.h"
#include "game/maps/SingletonManager.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/shop/ShopManager.h"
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

namespace
{

void ConnectTables()
{
    auto& game = LiveGame::Instance();
    game.CurrentSceneId = [] { return SceneLevelManager::Instance().CurrentSceneId(); };
    game.BorrowedBusiness = [](int floor) -> std::optional<LiveGame::MapBusiness>
    {
        const auto* borrowed = EventDataManager::Instance().Borrowed(static_cast<BusinessType>(floor));
        return borrowed ? std::optional<LiveGame::MapBusiness>({borrowed->BiSceneId, borrowed->BiId}) : std::nullopt;
    };
    game.RandomDirector = ShopBoxRewardUtil::GetRandomDirectorRewardId;
}

// On an event map each floor has the director of the business that it stands for.
float DirectorEffect(SceneId, BusinessType floor)
{
    const auto& events = EventDataManager::Instance();
    return SingletonManager::Instance()
        .CardManager()
        .DirectorController(events.GetThemeId(floor))
        .GetEffectValue(events.GetBusinessType(floor));
}

float MascotEffect(SceneId map, BusinessType place)
{
    return MascotManager::Instance().GetEffectValue(map, place);
}

void ConnectEffects()
{
    auto& effects = Effects::Instance();
    const auto speedUp = [&effects](Effect effect, float SpeedUpConfig::*rate)
    {
        effects.Multiply(effect,
                         [rate](SceneId, BusinessType)
                         {
                             const auto& manager = SingletonManager::Instance().SpeedUpManager();
                             return manager.Factor(manager.SpeedUpConfig().*rate);
                         });
    };
    speedUp(Effect::ArrivalTime, &SpeedUpConfig::HallEnterRate);
    speedUp(Effect::FloorTime, &SpeedUpConfig::ElevatorMoveRate);
    speedUp(Effect::PayTime, &SpeedUpConfig::CustomerPayTimeBuff);
    speedUp(Effect::KitchenTime, &SpeedUpConfig::KitchenFoodEarnTimeBuff);

    for (const auto effect : {Effect::ArrivalPeople, Effect::LoadingSpeed, Effect::FoodPrice})
        effects.Multiply(effect, DirectorEffect);
    for (const auto effect : {Effect::ArrivalPeople, Effect::LoadingSpeed})
        effects.Add(effect, MascotEffect);
    effects.Multiply(Effect::FoodPrice, MascotEffect);
    effects.Multiply(Effect::FoodPrice, [](SceneId, BusinessType)
                     { return SingletonManager::Instance().ShopManager().ShopIncomePropController().CashBonus(); });
}

} // namespace

void ConnectGame()
{
    ConnectTables();
    ConnectEffects();
}

void StartGame()
{
    NameProgram();
    ConnectGame();
    AddGameValues();
    LocalLanguageSelection::InitLanguage();
    engine::LabelDefaults::Instance().symbols = DefaultSpriteProvider();
    engine::Platform::Instance().crashReports->Start(CommonConfigLoader::Instance().BuglyID(),
                                                     DebugManager::Instance().IsDebug());

    auto& world = engine::World::Instance();
    engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
    auto& node = world.Root().AddChild("Game");
    world.SurviveSceneLoads(node);
    node.Add<MainThreadDispatcher>();
    node.Add<CustomerThreadDispatcher>();
    node.Add<LocalNotificationManager>();
    ThirdManager::Instance();
    node.Add<GameInitManager>();
}

} // namespace game
