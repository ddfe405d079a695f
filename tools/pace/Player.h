// One of five people who play the game: by how well one buys, and how often one looks in. They pay nothing, and watch
// the video that multiplies what was earned meanwhile, and cook; but for the one who buys no level, they also take what
// the shop gives away, and what tasks and new days bring.
#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "foundation/towns/SceneId.h"
#include "pace/Choice.h"
#include "pace/Gifts.h"
#include "pace/Pace.h"
#include "pace/Tasks.h"
#include "ui/messages/MessageListener.h"

namespace game
{

struct Habits
{
    std::function<std::optional<Choice>()> choose;
    bool isLed; // does only what the glove of the hints shows
    bool takesGifts;
    // Times of day, in seconds from the first start, and how long a visit lasts. The first one can be longer, and then
    // the rest of the first day differs.
    double firstVisit, visit;
    std::vector<double> firstDay, otherDays;
    bool fillsOrders = false; // in a late kitchen, too, whatever they cost
};

const Habits& HabitsOf(std::string_view player); // "best", "lit", "led", "none" or "visits"; throws for others

class Player : public MessageListener
{
public:
    // Begins a new game on that map.
    Player(SceneId map, const Habits& habits);

    // Until the last business opens, or for so many days.
    Pace Play(int days);

private:
    void Visit(double begin, double length);
    void CollectEarnings() const;
    void PlayKitchen();
    void Think();
    void Shop();
    void FollowGlove();
    void Buy(const Choice& choice);
    void Open(int business);
    void SeeNews();
    void Note(std::string text) { pace.events.push_back({time, std::move(text)}); }

    const SceneId map;
    const Habits& habits;
    Gifts gifts;
    std::optional<Tasks> tasks; // of who takes gifts
    double time = 0;            // seconds since the first start
    double played = 0;          // of that
    double lastBought = 0;      // in play time
    double lastLook = 0;        // likewise
    double lastNews = 0;        // likewise
    double gloveComes = 0;      // likewise
    int bought = 0;             // during this visit
    int foodWait = 0;           // seconds for which the next floor could be paid and had no food
    std::optional<double> firstPaid;
    std::optional<Choice> goal; // is bought as soon as there is the cash
    Pace pace;
};

} // namespace game
