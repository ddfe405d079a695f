// Plays maps by the game's own rules, weeks in seconds, and prints when a player opens each business:
//
//     pace [MAP] [--events]
//     business 2 161
//
// Seconds count from the first start of the map, nights included. Without a map: all of them. With --events, what else
// happened on the way: milestones, maps that open, income. The exit status is 1 when a business is never reached.
#include <cstdio>
#include <exception>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "foundation/TimeUtil.h"
#include "game/maps/ConnectGame.h"
#include "pace/Player.h"

namespace
{

constexpr int longest = 90; // days

void Print(const game::Pace& pace, bool withEvents)
{
    for (int business = 0; const double time : pace.opened)
        fmt::print("business {} {:.0f}\n", ++business, time);
    if (!withEvents)
        return;
    fmt::print("  first level-up {:.0f} s after the first customer has paid\n"
               "  longest time without a purchase in the first hour of play: {:.0f} s\n",
               pace.firstLevelUp, pace.longestWait);
    for (const auto& [time, text] : pace.events)
        fmt::print("  {}: {}\n", game::TimeUtil::GetDHMS(static_cast<std::int64_t>(time)), text);
}

} // namespace

int main(int argc, char** argv)
try
{
    std::vector<std::string> arguments(argv + 1, argv + argc);
    const bool withEvents = std::erase(arguments, "--events") > 0;
    std::vector<game::SceneId> maps;
    for (const auto& member : NamesOf(game::SceneId{}).Members())
    {
        if (arguments.empty() || arguments == std::vector{std::to_string(member.value)})
            maps.push_back(static_cast<game::SceneId>(member.value));
    }
    if (maps.empty())
    {
        fmt::print(stderr, "pace [MAP] [--events]\n");
        return 2;
    }

    game::ConnectGame();
    bool isComplete = true;
    for (const auto map : maps)
    {
        if (arguments.empty())
            fmt::print("map {}\n", static_cast<int>(map));
        const auto pace = game::Player(map).Play(longest);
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
