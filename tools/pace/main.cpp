// Plays maps by the game's own rules, weeks in seconds, and prints when a player opens each business:
//
//     pace [MAP] [--player best|lit|led|none|visits] [--events]
//     business 2 161 161 0
//
// Seconds from the first start of the map, nights included, how many of them were played, and for how many of those the
// business could be paid but had to wait for its food. Without a map: all of them. The player always buys what pays
// back soonest (this is meant when none is named), buys whatever is lit and fills every order of a late kitchen, does
// only what the glove of the hints shows, buys no level at all, or looks in three times a day. With --events, what else
// happened on the way: milestones, maps that open, income. The exit status is 1 when a business is never reached.
#include <algorithm>
#include <cstdio>
#include <exception>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "foundation/time/TimeUtil.h"
#include "pace/Player.h"

namespace
{

constexpr int longest = 90; // days

void Print(const game::Pace& pace, bool withEvents)
{
    for (int business = 0; const auto& [time, played, foodWait] : pace.opened)
        fmt::print("business {} {:.0f} {:.0f} {}\n", ++business, time, played, foodWait);
    if (!withEvents)
        return;
    fmt::print("  first level-up {:.0f} s after the first customer has paid\n"
               "  longest time on the first visit without a purchase: {:.0f} s\n"
               "  without a new floor, a decoration or a promotion: {:.0f} s\n",
               pace.firstLevelUp, pace.longestWait, pace.longestCalm);
    for (const auto& [time, text] : pace.events)
        fmt::print("  {}: {}\n", game::TimeUtil::GetDHMS(static_cast<std::int64_t>(time)), text);
}

} // namespace

int main(int argc, char** argv)
try
{
    std::vector<std::string> arguments(argv + 1, argv + argc);
    const bool withEvents = std::erase(arguments, "--events") > 0;
    std::string player = "best";
    if (const auto found = std::ranges::find(arguments, "--player");
        found != arguments.end() && found + 1 != arguments.end())
    {
        player = found[1];
        arguments.erase(found, found + 2);
    }
    std::vector<game::SceneId> maps;
    for (const auto& town : game::towns)
    {
        if (arguments.empty() || arguments == std::vector{std::to_string(town.Number())})
            maps.push_back(town.Id);
    }
    if (maps.empty())
    {
        fmt::print(stderr,
                   "pace [MAP] [--player best|lit|led|none|visits] [--events]\n"
                   "Prints for each business the seconds until it opens, how many of them were played, and for how\n"
                   "many of those it only waited for its food.\n");
        return 2;
    }

    bool isComplete = true;
    for (const auto map : maps)
    {
        if (arguments.empty())
            fmt::print("map {}\n", static_cast<int>(map));
        const auto pace = game::Player(map, game::HabitsOf(player)).Play(longest);
        Print(pace, withEvents);
        isComplete = isComplete && pace.isComplete;
    }
    return isComplete ? 0 : 1;
}
catch (const std::exception& error)
{
    fmt::print(stderr, "pace: {}\n", error.what());
    return 2;
}
