// Every rule that the game relies on: which tables there are, what their cells hold, and what must fit between tables.
#pragma once

#include <string>
#include <vector>

#include "config/RewardText.h"
#include "foundation/CurrencyType.h"
#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"
#include "Table.h"

namespace tables
{

// Of the game's own.
using game::BusinessType;
using game::CurrencyType;
using game::PropType;
using game::PropTypeOf;
using game::ReadAmount;
using game::ReadReward;
using game::RewardType;
using game::Town;
using game::towns;
using game::universalMascot;

// One line for each broken rule: table, line of the written file, rule. Empty when all is well.
std::vector<std::string> Check(const TableSet& all);

} // namespace tables
