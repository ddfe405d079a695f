// The way from one feature to the managers of another:
//
//     Managers().CurrencyManager().CurrencyChange(CurrencyType::Cash, price, false);
//     Managers().BiDataManager(SceneId::Main).BiUnlocked(7);
//
// Each map has managers of its own, made when it is first entered. Those of an event stay until the next one, the rest
// until the program ends. What other maps ask for as well is made when first asked for, also for a map never played.
//
// A manager that the map in play does not have throws: an event map has no kitchen and no orders.
//
// This header knows none of them; they are made by maps/SingletonManager.cpp.
#pragma once

#include <map>
#include <memory>

#include "foundation/Singleton.h"
#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class BusinessDataManager;
class CardManager;
class CurrencyManager;
class CustomerManager;
class DirectorController;
class ElevatorManager;
class FoodDataManager;
class FoodPositionManager;
class HallManager;
class LeaderboardManager;
class OfflineManager;
class OrderManager;
class Place;
class PlusLevelManager;
class ShopManager;
class SpeedUpManager;
class TaskManager;

class SingletonManager : public Singleton<SingletonManager>
{
public:
    SingletonManager();
    ~SingletonManager();

    // Of the map in play.
    game::CurrencyManager& CurrencyManager() const;
    game::PlusLevelManager& PlusLevelManager() const;
    game::HallManager& HallManager() const;
    game::ElevatorManager& ElevatorManager() const;
    game::CustomerManager& CustomerManager() const;
    game::Place& Place(BusinessType type); // the hall, the elevator or a business
    game::TaskManager& TaskManager() const;
    game::FoodDataManager& FoodDataManager() const;
    game::FoodPositionManager& FoodPositionManager() const;
    game::OrderManager& OrderManager() const;
    bool HasManagers() const { return current != nullptr; } // false until the start-up has made them
    bool HasKitchen() const;                                // and orders
    bool FoodIsKnown(int business) const;                   // was made once; true where there is no kitchen

    // Of any map.
    BusinessDataManager& BiDataManager(SceneId map = GetCurrentSceneId());
    game::OfflineManager& OfflineManager(SceneId map = GetCurrentSceneId());
    game::LeaderboardManager& LeaderboardManager(SceneId map = GetCurrentSceneId());
    game::ShopManager& ShopManager(SceneId map = GetCurrentSceneId());
    game::SpeedUpManager& SpeedUpManager(SceneId map = GetCurrentSceneId());

    // The same on every map.
    game::CardManager& CardManager();
    DirectorController& MainDirector(); // the directors of the main map

    // Makes the managers of the map in play, or comes back to them.
    void InitGameData();
    // For a new event, whose maps begin afresh. None of them may be in play.
    void ForgetEventMaps();

private:
    struct ManagerContainer;
    template <class Manager> using ByMap = std::map<SceneId, std::unique_ptr<Manager>>;

    static SceneId GetCurrentSceneId();
    const ManagerContainer& Current() const;

    ManagerContainer* current = nullptr;
    ByMap<ManagerContainer> containers;
    ByMap<BusinessDataManager> biDataManagers;
    ByMap<game::OfflineManager> offlineManagers;
    ByMap<game::LeaderboardManager> leaderboardManagers;
    ByMap<game::ShopManager> shopManagers;
    ByMap<game::SpeedUpManager> speedUpManagers;
    std::unique_ptr<game::CardManager> cardManager;
};

inline SingletonManager& Managers()
{
    return SingletonManager::Instance();
}

} // namespace game
