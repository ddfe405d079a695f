// A row of tiles that tells what an offer or a gift holds, with the pictures and the amounts.
#pragma once

#include <vector>

#include "config/RewardModel.h"
#include "engine/widgets/Grid.h"

namespace game
{

void ShowOfferTiles(engine::Grid& row, const std::vector<RewardModel>& rewards);

} // namespace game
