// What a level-up would do, and what the places of the building tell their screens about their levels.
#pragma once

#include "foundation/BigNumber.h"
#include "foundation/BusinessType.h"
#include "ui/BaseWindowContextData.h"

namespace game
{

// The levels that a player buys at once. It is computed for the present level: whoever shows it asks again after each
// change, and hands it back to have it done.
struct LevelUpModel
{
    int PlusLevel = 0;
    BigNumber CostNumber; // cash
    bool ToMilestone = false;

    bool CurrencyEnough() const; // now
};

// The way from the milestone behind a level to the next one.
struct MilestoneModel
{
    int MinLevel = 1;
    int MaxLevel = 0;
    bool CanDecorate = false; // the place gets a new decoration there
};

// For the window that shows a new decoration.
struct DecorationViewData : BaseWindowContextData
{
    DecorationViewData(game::BusinessType place, int level) : BusinessType(place), DecorationLevel(level) {}

    game::BusinessType BusinessType;
    int DecorationLevel;
};

} // namespace game
