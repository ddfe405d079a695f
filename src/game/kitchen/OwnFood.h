// The foods on a kitchen board. They stand in the order in which their places were filled, but a place that is filled
// after others were emptied takes the turn of the last of those. This order says which foods meet first, and is saved.
#pragma once

#include <ranges>
#include <vector>

#include "foundation/Json.h"

namespace game
{

struct OwnFoodModel
{
    int FoodLevel = 0;
    int FoodPosition = 0; // its place, from 1

    bool operator==(const OwnFoodModel&) const = default;
};

class OwnFood
{
public:
    auto All() const { return std::views::filter(turns, IsFood); }

    const OwnFoodModel* Find(int position) const;
    void Put(const OwnFoodModel& food); // in place of the one that is there
    void Remove(int position);

    friend void to_json(Json& json, const OwnFood& foods);
    friend void from_json(const Json& json, OwnFood& foods);

private:
    static bool IsFood(const OwnFoodModel& turn) { return turn.FoodLevel > 0; }

    std::vector<OwnFoodModel> turns;
    std::vector<std::size_t> freeTurns; // the last to become free at the end
};

} // namespace game
