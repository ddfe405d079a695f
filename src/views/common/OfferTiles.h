// A row of tiles that tells what an offer, a gift or a box holds, with the pictures and the amounts.
#pragma once

#include <vector>

#include "config/RewardModel.h"
#include "engine/widgets/Grid.h"
#include "foundation/content/ResourceName.h"

namespace game
{

void ShowOfferTiles(engine::Grid& row, const std::vector<RewardModel>& rewards,
                    std::string_view tile = ResourceName::OfferTile);

} // namespace game
