// The grades of a map for its rating screens: how far each place and the kitchen have come, and how many boosts run.
// They are only shown; nothing in the game depends on them.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "foundation/towns/BusinessType.h"
#include "game/features/Features.h"

namespace game
{

NAMED_ENUM(RatingType, BiLevel, DirectorLevel)

// A row of the list of places: each has one for its level and one for its director, with the same score.
struct RatingModel
{
    game::BusinessType BusinessType{};
    float Score = 0; // 0 to 100
    game::RatingType RatingType{};

    // The best come first; at the same score businesses from below, then the elevator, then the hall.
    friend bool operator<(const RatingModel& a, const RatingModel& b);
};

namespace RatingSystemController
{

float GetKitchenScore();
std::vector<RatingModel> GetBiRatingModels(); // of all places, the closed ones too

// The boosts that a map can have, and whether one runs.
inline constexpr std::array boosts{Feature::AutoMerge, Feature::AutoBuy, Feature::Income, Feature::SpeedUp};
bool IsRunning(Feature boost);

// Grades, from "C" to "SSS".
std::string_view RatingBi(float score);
std::string_view RatingPerProfit();   // of the milestones of all businesses
std::string_view RatingTotalDetail(); // of the kitchen and all places
std::string_view RatingExtraBonus();  // of the boosts that run

} // namespace RatingSystemController

} // namespace game
