// What the short cut scene after a gain is told by the window that gave it.
#pragma once

#include <string>

#include "engine/core/Enum.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

// Income and Skip are followed by the number of the shop's prop.
NAMED_ENUM(CutSceneType, AutoMerge, AutoBuy, SpeedUp, Income_1, Income_2, Income_3, Skip_1, Skip_2, Skip_3)

struct CutSceneViewData
{
    game::CutSceneType CutSceneType;
    std::string DisLabel;                  // in the player's language
    BigNumber CashNumber{}, CoinsNumber{}; // of a skip
    int PromiseId = 0;                     // of this money; see PromisedRewards
};

} // namespace game
