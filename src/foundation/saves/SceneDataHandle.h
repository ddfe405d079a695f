// The saved values of one map, used like those of CommonDataHandle.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/numbers/BigNumber.h"
#include "foundation/saves/CustomPrefsController.h"

namespace game
{

class SceneDataHandle
{
    CustomPrefsController store;

public:
    explicit SceneDataHandle(SceneId map) : store(map) {}

    static SceneDataHandle& Of(SceneId map);

    // Currencies
    Slot<bool> IsFirstInit{store, "IsFirstInit", true}; // the start money has not been given yet
    Slot<BigNumber> CurrentCash{store, "CurrentCash"};
    Slot<BigNumber> TotalCash{store, "TotalCash"};
    Slot<BigNumber> CurrentCoins{store, "CurrentCoinsNumber"};
    Slot<BigNumber> TotalCoins{store, "TotalCoins"};

    // The building
    Slot<int> HallLevel{store, "HallLevel", 1};
    Slot<int> ElevatorLevel{store, "EleLevel", 1};
    Slot<std::string> UnlockBusinessLevelDic{store, "UnlockBusinessLevelDic"};
    Slot<std::string> MainPlusLevelState{store, "MainPlusLevelState"}; // the name of a PlusLevelState
    Slot<std::string> InfoPlusLevelState{store, "InfoPlusLevelState"};
    Slot<std::string> CustomerSaveStr{store, "CustomerSaveStr"};
    Slot<std::string> ElMoveSaveModel{store, "ElMoveSaveModel"};
    Slot<std::string> BiDirectorSaveStr{store, "BiDirectorSaveStr"};
    Slot<std::string> BiCardSaveStr{store, "BiCardSaveStr"};
    Slot<bool> LogFirstBusiness{store, "LogFirstBusiness"};

    // The kitchen
    Slot<std::string> OwnedFoodDataDic{store, "OwndFoodDataDic"};
    Slot<int> MaxFoodLevel{store, "MaxFoodLevel", 1};
    Slot<int> KitchenTaskFoodLevel{store, "KithenTaskFoodLevel", 1};
    Slot<bool> AddedFoodBegin{store, "AddedFoodBegin"};
    Slot<int> AutoMergeResidualTimes{store, "AutoMergeResidualTimes"};
    Slot<int> AutoBuyFoodResidualTimes{store, "AutoBuyFoodResidualTimes"};
    Slot<bool> LogFirstFood{store, "LogFirstFood"};

    // Orders
    Slot<std::string> OrderSaveString{store, "OrderSaveString"};
    Slot<std::string> OrderFoodSaveString{store, "OrderFoodSaveString"};
    Slot<std::int64_t> FirstOrderStartTime{store, "FirstOrderStartTime"};

    // Tasks
    Slot<int> GoldBadgeNum{store, "GoldBadgeNum"};
    Slot<int> TaskFinishTimes{store, "TaskFinishTimes"};
    Slot<std::string> OnGoingTasks{store, "OnGoingTasks"};
    Slot<std::string> TaskCompleteIds{store, "TaskCompleteIds"};
    Slot<std::string> DailyTasks{store, "DailyTasks"};
    Slot<std::string> DailyActivitySaveModel{store, "DailyActivitySaveModel"};
    Slot<std::string> WeeklyActivitySaveModel{store, "WeeklyActivitySaveModel"};
    Slot<std::string> DailyActivityRewards{store, "DailyActivityRewards"};
    Slot<std::string> WeeklyActivityRewards{store, "WeeklyActivityRewards"};

    // Shop, speed-ups and time away
    Slot<std::string> ShopIncomePropSaveStr{store, "ShopIncomePropSaveStr"};
    Slot<std::string> FreeDiamondSaveStr{store, "FreeDiamondSaveStr"};
    Slot<std::string> SpeedUpSaveStr{store, "SpeedUpSaveStr"};
    Slot<std::string> RandomBoxSaveStr{store, "RandomBoxSaveStr"};
    Slot<std::string> OfflineSaveStr{store, "OfflineSaveStr"};
    Slot<std::string> OfflineOffer{store, "OfflineOffer"};

    // Of an event's map
    Slot<bool> PromisedPrize{store, "PromisedPrize"}; // for the player's place

    // Puts everything that the game has changed on the disk now, not only this map's values.
    void ForceToSave() { store.ForceSave(); }
};

} // namespace game
