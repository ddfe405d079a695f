// Which country's drawings and names belong to a map or a business. A theme is the number of its folder: "1" to "4".
#pragma once

#include <string>

#include "config/BuildingRecords.h"
#include "foundation/BusinessType.h"
#include "foundation/SceneId.h"

namespace game::ThemeUtil
{

std::string ThemeId();               // of the map in play
std::string ThemeId(SceneId map);    // of the map in play when there is none given
std::string ThemeId(int businessId); // of a business of the map in play

// The id by which the tables know a business of the map in play.
int GetSceneBiId(int businessId);
const FoodResourceConfig& GetFoodResourceConfig(int tableId);

// The director of the hall and that of the elevator are the same people on every map.
std::string GetDirectorCollectionId(BusinessType type);
BusinessType GetDirectorBusiness(std::string_view collectionId);

} // namespace game::ThemeUtil
