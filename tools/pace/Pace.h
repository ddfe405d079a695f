// What came of playing a map: when each business opened, and what else happened on the way.
#pragma once

#include <string>
#include <vector>

namespace game
{

struct Pace
{
    struct Event
    {
        double time; // seconds since the first start of the map, nights included
        std::string text;
    };

    struct Opening
    {
        double time;   // as above
        double played; // of that
        int foodWait;  // seconds of play for which it could be paid, but its food was missing
    };

    std::vector<Opening> opened; // business 1, 2, 3...
    std::vector<Event> events;
    bool isComplete = false; // all businesses are open

    // Seconds.
    double firstLevelUp = 0; // after the first customer has paid
    double longestWait = 0;  // between two purchases on the first visit
    double longestCalm = 0;  // there, without a new floor, a decoration or a promotion
};

} // namespace game
