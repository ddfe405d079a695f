// Running sums of all diamonds ever spent, by purpose, and ever won, by the place of the reward. The statistics get
// each new sum.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Enum.h"
#include "foundation/Json.h"
#include "foundation/Singleton.h"
#include "game/money/RewardPlace.h"

namespace game
{

// The names are those of the saved sums and of the statistics.
NAMED_ENUM(UseDiamondSum, Use_Total, AutoMerge_Sum, AutoBuy_Sum, IncomeProp_Sum, SkipProp_Sum, Offline_Sum,
           ShopRecipesBox_Sum, ShopCharacterBox_Sum, Speedup_Sum, RandomBox_Sum, BuyMissing_Sum, UpgradeLobbyCard_Sum,
           UpgradeElevatorCard_Sum, UpgradeLobbyManager_Sum, UpgradeElevatorManager_Sum, UpgradeBusinessCard_Sum,
           UpgradeBusinessManager_Sum)

class DiamondSumManager : public Singleton<DiamondSumManager>
{
public:
    DiamondSumManager();

    // The currency manager adds to the total, and Pay to the sum of the purpose.
    void AddMinusDiamondNum(UseDiamondSum purpose, int amount);
    void AddDiamond(RewardPlace place, int amount);

private:
    using Sums = Dictionary<std::string, std::int64_t>;

    Sums costDiamondSum, addDiamondSum;
};

} // namespace game
