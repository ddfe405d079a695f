// A player who pays nothing and plays well: buys what pays back soonest, stays long at first, comes back a few times a
// day, and watches the video that multiplies what was earned meanwhile. Uses what the game has today.
// LATER: tasks, speed-ups, boxes and the kitchen join here when a player can reach them.
#pragma once

#include <optional>

#include "foundation/SceneId.h"
#include "pace/Building.h"
#include "pace/Choice.h"
#include "pace/Pace.h"

namespace game
{

class Player
{
public:
    // Enters the map, for the first time.
    explicit Player(SceneId map);

    // Until the last business opens, or for so many days.
    Pace Play(int days);

private:
    void Visit(double begin, double length);
    void CollectEarnings() const;
    void Think();
    void Buy(const Choice& choice);
    void Open(int business);
    void Note(std::string text) { pace.events.push_back({time, std::move(text)}); }

    const SceneId map;
    std::optional<Building> building; // while the game is open
    double time = 0;                  // seconds since the first start
    double played = 0;                // of that
    double lastBought = 0;            // in play time
    double lastLook = 0;              // likewise
    int bought = 0;                   // during this visit
    std::optional<double> firstPaid;
    std::optional<Choice> goal; // is bought as soon as there is the cash
    Pace pace;
};

} // namespace game
