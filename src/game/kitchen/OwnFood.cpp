/*
 * Stores the food of a board in a vector of turns. Remove leaves a hole of level 0 and notes its
 * index in freeTurns, and Put fills the latest hole before it lengthens the vector, so the other
 * foods never shift.
 */
#include "game/kitchen/OwnFood.h"

#include <algorithm>

namespace game
{

const OwnFoodModel* OwnFood::Find(int position) const
{
    const auto found = std::ranges::find_if(turns, [position](const OwnFoodModel& turn)
                                            { return IsFood(turn) && turn.FoodPosition == position; });
    return found == turns.end() ? nullptr : &*found;
}

void OwnFood::Put(const OwnFoodModel& food)
{
    if (const auto* present = Find(food.FoodPosition))
    {
        // Find gives a const pointer into turns, so its distance from the start serves as the
        // index for writing.
        turns[static_cast<std::size_t>(present - turns.data())] = food;
    }
    else if (freeTurns.empty())
    {
        turns.push_back(food);
    }
    else
    {
        // After places 1, 2 and 3 were filled and 1 and then 3 emptied, the next food gets the
        // third turn and the one after it the first.
        turns[freeTurns.back()] = food;
        freeTurns.pop_back();
    }
}

void OwnFood::Remove(int position)
{
    if (const auto* present = Find(position))
    {
        freeTurns.push_back(static_cast<std::size_t>(present - turns.data()));
        turns[freeTurns.back()] = {};
    }
}

void to_json(Json& json, const OwnFood& foods)
{
    // Holes are not written, so a loaded board starts without free turns. The spelling FoodPositon
    // is part of the saved form, and from_json must read the same name.
    json = Json::object();
    for (const auto& [level, position] : foods.All())
        json[std::to_string(position)] = {{"FoodLevel", level}, {"FoodPositon", position}};
}

void from_json(const Json& json, OwnFood& foods)
{
    foods = {};
    for (const auto& [name, food] : json.items())
    {
        OwnFoodModel own;
        ReadMember(food, "FoodLevel", own.FoodLevel);
        ReadMember(food, "FoodPositon", own.FoodPosition);
        foods.Put(own);
    }
}

} // namespace game
