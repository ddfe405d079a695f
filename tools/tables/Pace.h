// Plays one map from the tables alone, the way a typical player would, and tells when each floor opens. It follows the
// game's rules for customers, cashiers, the elevator, the kitchen and earnings while away; what the player does stands
// under "player" in the balance description.
#pragma once

#include <string>
#include <vector>

#include <nlohmann/json.hpp>

#include "Table.h"

namespace tables
{

struct Pace
{
    struct Floor
    {
        double openedAt = 0;      // seconds since the first visit
        double cookedAt = 0;      // when the kitchen had its food
        double waitedForFood = 0; // seconds of play in which only the kitchen held the floor back
        double earnsAtOnce = 0;   // when new, in earnings that the floor below has by then
        int levelAtNext = 0;      // when the next floor opened
        int level = 0;            // at the end
    };

    std::vector<Floor> floors;
    double firstLevelUp = 0;       // seconds after the first customer paid
    double longestWaitAtStart = 0; // seconds between two things worth buying, in the first hour of play
    int hallLevel = 0;
    int elevatorLevel = 0;
    int badges = 0;

    std::string Text() const;
};

// Until the last floor opens, or for so many days.
Pace MeasurePace(const TableSet& all, const nlohmann::ordered_json& balance, int map, int days = 60);

} // namespace tables
