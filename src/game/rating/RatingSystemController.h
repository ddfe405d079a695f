// The grades of a map for its rating screens: how far each place and the kitchen have come, and how many boosts run.
// They are only shown; nothing in the game depends on them.
#pragma once

#include <vector>

#include "engine/core/Enum.h"
#include "foundation/BusinessType.h"

namespace engine
{
class Label;
}

namespace game
{

NAMED_ENUM(RatingType, BiLevel, DirectorLevel)

// A row of the list of places: each has one for its level and one for its director.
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

// Write a grade, "C" to "SSS", in its colour.
void RatingPerProfitLabel(engine::Label& label);   // of all milestones of the map
void RatingTotalDetailLabel(engine::Label& label); // of the kitchen and all places
void RatingExtraBonusLabel(engine::Label& label);  // of the boosts that run
void RatingBiLabel(engine::Label& label, float score);

} // namespace RatingSystemController

} // namespace game
