/*
 * Makes the managers of the maps and hands them out. InitGameData makes a container of managers
 * when a map is first played and points current at it; the getters without a map parameter read
 * that container and throw if it lacks what they want. Business data, offline income,
 * leaderboards, shop and boosts are instead made on first request and kept by map, so they can be
 * asked for while another map is in play. CardManager is one for all maps. InitGameData has to run
 * before the getters of the map in play are used.
 */
#include "game/SingletonManager.h"

#include <stdexcept>

#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/building/PlusLevelManager.h"
#include "game/collections/CardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/offline/OfflineManager.h"
#include "game/orders/OrderManager.h"
#include "game/shop/ShopManager.h"
#include "game/tasks/TaskManager.h"

namespace game
{

// Members are destroyed in reverse order, so OrderManager goes before the two food managers it was
// given by reference. Keep that order when adding one.
struct SingletonManager::ManagerContainer
{
    std::unique_ptr<game::PlusLevelManager> PlusLevelManager;
    std::unique_ptr<game::CurrencyManager> CurrencyManager;
    std::unique_ptr<game::HallManager> HallManager;
    std::unique_ptr<game::ElevatorManager> ElevatorManager;
    std::unique_ptr<game::CustomerManager> CustomerManager;
    std::unique_ptr<game::FoodPositionManager> FoodPositionManager;
    std::unique_ptr<game::FoodDataManager> FoodDataManager;
    std::unique_ptr<game::TaskManager> TaskManager;
    std::unique_ptr<game::OrderManager> OrderManager;

    // An event map gets no food and order managers. Their pointers stay null, which is what
    // HasKitchen tests and what makes Need throw.
    void Make(SceneId map)
    {
        // The type is deduced from the pointer, because inside this struct the member names hide
        // the classes of the same name. That is also why the fields are written with game:: in
        // front.
        const auto make = [map]<class Manager>(std::unique_ptr<Manager>& manager)
        { manager = std::make_unique<Manager>(map); };
        make(PlusLevelManager);
        make(CurrencyManager);
        make(HallManager);
        make(ElevatorManager);
        make(CustomerManager);
        if (!IsEventSceneId(map))
        {
            make(FoodPositionManager);
            // This constructor takes more than the map, so it cannot go through make, and the
            // position manager must already exist when it is dereferenced here.
            FoodDataManager = std::make_unique<game::FoodDataManager>(map, *FoodPositionManager);
        }
        make(TaskManager);
        if (!IsEventSceneId(map))
            OrderManager = std::make_unique<game::OrderManager>(map, *FoodDataManager, *FoodPositionManager);
    }
};

namespace
{

// Null means either that this kind of map has no such manager, or that Make has not come to it yet
// and an earlier manager asks too soon.
template <class Manager> Manager& Need(const std::unique_ptr<Manager>& manager)
{
    if (!manager)
        throw std::logic_error("the map in play has no such manager");
    return *manager;
}

// The reference into the map stays valid even if the constructor of the manager adds entries for
// other maps, since std::map does not move its elements. If that constructor throws, the entry
// stays null and the next call tries again.
template <class Manager> Manager& OfMap(std::map<SceneId, std::unique_ptr<Manager>>& managers, SceneId map)
{
    auto& manager = managers[map];
    if (!manager)
        manager = std::make_unique<Manager>(map);
    return *manager;
}

} // namespace

// Both are defined here, after ManagerContainer is complete, since a unique_ptr cannot delete a
// type that is still incomplete.
SingletonManager::SingletonManager() = default;
SingletonManager::~SingletonManager() = default;

SceneId SingletonManager::GetCurrentSceneId()
{
    return SceneLevelManager::Instance().CurrentSceneId();
}

const SingletonManager::ManagerContainer& SingletonManager::Current() const
{
    if (!current)
        throw std::logic_error("no map is in play yet");
    return *current;
}

CurrencyManager& SingletonManager::CurrencyManager() const
{
    return Need(Current().CurrencyManager);
}

PlusLevelManager& SingletonManager::PlusLevelManager() const
{
    return Need(Current().PlusLevelManager);
}

HallManager& SingletonManager::HallManager() const
{
    return Need(Current().HallManager);
}

ElevatorManager& SingletonManager::ElevatorManager() const
{
    return Need(Current().ElevatorManager);
}

CustomerManager& SingletonManager::CustomerManager() const
{
    return Need(Current().CustomerManager);
}

// Hall and elevator have managers of their own. The number of another type is taken as the number
// of the business.
Place& SingletonManager::Place(BusinessType type)
{
    switch (type)
    {
    case BusinessType::Hall:
        return HallManager();
    case BusinessType::Elevator:
        return ElevatorManager();
    default:
        return BiDataManager().Business(static_cast<int>(type));
    }
}

TaskManager& SingletonManager::TaskManager() const
{
    return Need(Current().TaskManager);
}

FoodDataManager& SingletonManager::FoodDataManager() const
{
    return Need(Current().FoodDataManager);
}

FoodPositionManager& SingletonManager::FoodPositionManager() const
{
    return Need(Current().FoodPositionManager);
}

OrderManager& SingletonManager::OrderManager() const
{
    return Need(Current().OrderManager);
}

// Can be asked before the first map is in play, when Current would throw. During Make it is still
// false for the managers made before FoodDataManager.
bool SingletonManager::HasKitchen() const
{
    return current && current->FoodDataManager;
}

// Without a kitchen there is no food to unlock, so each business counts as known. With one,
// business 3 is looked up under the key "3".
bool SingletonManager::FoodIsKnown(int business) const
{
    return !HasKitchen() || FoodDataManager().BiFoodUnlock(std::to_string(business));
}

BusinessDataManager& SingletonManager::BiDataManager(SceneId map)
{
    return OfMap(biDataManagers, map);
}

OfflineManager& SingletonManager::OfflineManager(SceneId map)
{
    return OfMap(offlineManagers, map);
}

LeaderboardManager& SingletonManager::LeaderboardManager(SceneId map)
{
    return OfMap(leaderboardManagers, map);
}

ShopManager& SingletonManager::ShopManager(SceneId map)
{
    return OfMap(shopManagers, map);
}

SpeedUpManager& SingletonManager::SpeedUpManager(SceneId map)
{
    return OfMap(speedUpManagers, map);
}

CardManager& SingletonManager::CardManager()
{
    if (!cardManager)
        cardManager = std::make_unique<game::CardManager>();
    return *cardManager;
}

// The controller of the main map, even while an event map is in play.
DirectorController& SingletonManager::MainDirector()
{
    return CardManager().DirectorController(SceneId::Main);
}

// Must not run while an event map is in play, as current points into one of the containers erased
// here. Leaderboards are not in the list, so those of past events stay available.
void SingletonManager::ForgetEventMaps()
{
    const auto forget = [](auto& managers)
    { std::erase_if(managers, [](const auto& entry) { return IsEventSceneId(entry.first); }); };
    forget(containers);
    forget(biDataManagers);
    forget(offlineManagers);
    forget(shopManagers);
    forget(speedUpManagers);
}

// Coming back to a map only moves current: its managers are kept as they were left.
// SceneLevelManager must already name the new map, because the map is read from there.
void SingletonManager::InitGameData()
{
    const auto map = GetCurrentSceneId();
    auto* const former = current;
    auto& container = containers[map];
    // Has to be read before the container is made, since the lookup has just added an empty entry
    // for a new map.
    const bool isNew = !container;
    if (isNew)
        container = std::make_unique<ManagerContainer>();
    // It is the current one before its managers are made: they ask it for those that came before them.
    current = container.get();
    if (!isNew)
        return;
    try
    {
        ShopManager(); // boosts end from now on, whoever asks for them
        SpeedUpManager();
        current->Make(map);
    }
    catch (...)
    {
        // Goes back to the former map before the half-filled container is destroyed, so current
        // does not point to freed memory. Without the erase, the next call would find an entry and
        // take it for a finished one.
        current = former;
        containers.erase(map);
        throw;
    }
}

} // namespace game
