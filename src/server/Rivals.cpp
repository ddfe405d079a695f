#include "server/Rivals.h"

#include <cmath>
#include <map>
#include <numbers>
#include <random>

#include "config/CsvConfigManager.h"
#include "foundation/content/ResourceUtil.h"

namespace game::Rivals
{

namespace
{

// Points with growing x. It is straight between two of them, and goes on beyond the last.
using Curve = std::vector<std::pair<double, double>>;

double At(const Curve& curve, double x)
{
    const auto behind = std::ranges::lower_bound(curve, x, {}, &Curve::value_type::first);
    const auto next = std::clamp(behind, curve.begin() + 1, curve.end() - 1);
    const auto [fromX, fromY] = *std::prev(next);
    const auto [toX, toY] = *next;
    return fromY + (toY - fromY) * (x - fromX) / (toX - fromX);
}

struct Settings
{
    std::map<std::string, std::vector<std::string>> namesByFace; // one a rival, so none stands there twice
    // The price of which floor somebody who plays every day has earned in all after so many days; floors beyond the
    // last stand for what goes on coming in.
    Curve mainMap, country, countryCoins, event;

    friend void from_json(const Json& json, Settings& settings)
    {
        settings = {json.at("namesByFace"), json.at("mainMap"), json.at("country"), json.at("countryCoins"),
                    json.at("event")};
    }
};

const Settings& GetSettings()
{
    static const auto settings = ResourceUtil::NeedConfig<Settings>("Config/Rivals");
    return settings;
}

double LogOf(const BigNumber& amount)
{
    return std::log10(std::max(amount.Number(), 1.0)) + 3 * amount.Units();
}

// The logarithm of what has been earned in all when a floor opens: that of its price, and for coins that of its food.
Curve TotalsByFloor(SceneId map, CurrencyType total)
{
    const auto& tables = CsvConfigManager::Instance();
    const auto foods = total == CurrencyType::Coin ? tables.FoodConfigModelList(map) : std::vector<FoodConfigModel>();
    Curve totals{{1, 2}};
    for (const auto& [floor, opening] : tables.BiUnlockCostModelDic(map))
    {
        const auto& price = total == CurrencyType::Coin
                                ? foods.at(static_cast<std::size_t>(opening.UnlockFoodId - 1)).BuyPrice
                                : opening.CostNumber;
        if (floor > 1)
            totals.emplace_back(floor, std::max(LogOf(price), totals.back().second));
    }
    return totals;
}

// Evenly spread over 0 to 1 for 0, 1, 2...
double Spread(std::size_t number)
{
    const double turns = std::numbers::sqrt2 * static_cast<double>(number);
    return turns - std::floor(turns);
}

const Curve& Pace(SceneId map, CurrencyType total)
{
    const auto& settings = GetSettings();
    return IsEventSceneId(map)           ? settings.event
           : map == SceneId::Main        ? settings.mainMap
           : total == CurrencyType::Coin ? settings.countryCoins
                                         : settings.country;
}

// Everybody, the quickest last: others in each contest, and always side by side with a different face.
std::vector<LeaderboardInfo> People(int contest)
{
    std::mt19937 luck(static_cast<unsigned>(contest));
    const auto& all = GetSettings().namesByFace;
    std::vector<std::pair<std::string, std::vector<std::string>>> faces(all.begin(), all.end());
    std::ranges::shuffle(faces, luck);
    for (auto& [face, names] : faces)
        std::ranges::shuffle(names, luck);

    std::vector<LeaderboardInfo> people;
    while (!faces.empty())
    {
        for (auto& [face, names] : faces)
        {
            people.push_back({.UserName = names.back(), .Avatar = face, .UserId = "rival-" + names.back()});
            names.pop_back();
        }
        std::erase_if(faces, [](const auto& group) { return group.second.empty(); });
    }
    return people;
}

// Each has earned the price of the floor that he has by his number, and by the share of the people who are slower.
template <class Floor>
std::vector<LeaderboardInfo> Rows(SceneId map, CurrencyType total, int contest, const Floor& floorOf)
{
    const auto totals = TotalsByFloor(map, total);
    auto rows = People(contest);
    for (std::size_t number = 0; number < rows.size(); ++number)
    {
        const double slower = static_cast<double>(number) / static_cast<double>(rows.size());
        const double log = At(totals, std::max(floorOf(number, slower), 1.0));
        rows[number].Unit = static_cast<int>(log / 3);
        rows[number].Number = std::pow(10, log - 3 * rows[number].Unit);
    }
    return rows;
}

} // namespace

std::vector<LeaderboardInfo> OnMap(SceneId map, CurrencyType total, double days)
{
    constexpr double longestLead = 60; // days
    constexpr int idleness = 5;        // most people look in now and then only
    return Rows(map, total, 2 * static_cast<int>(map) + static_cast<int>(total),
                [&](std::size_t number, double slower)
                {
                    const double lead = longestLead * std::pow(slower, 3);
                    return At(Pace(map, total), lead + 0.9 * std::pow(Spread(number), idleness) * days);
                });
}

std::vector<LeaderboardInfo> InEvent(SceneId map, int number, double days)
{
    // They look in when it begins, and then five times a day, each at hours of his own.
    constexpr double firstVisit = 0.05; // days
    constexpr int visits = 5;
    // Their staff gets better from event to event, as the player's does.
    constexpr int trained = 60;
    const double staff = 1 + 0.1 * std::min(number, trained) / trained;
    constexpr double distance = 0.65; // the higher, the further the slow ones lie behind
    const double now = std::min(days, GetSettings().event.back().first); // who sleeps through the end keeps his place
    return Rows(map, CurrencyType::Cash, number,
                [&](std::size_t rival, double slower)
                {
                    const double hour = Spread(rival * (rival + static_cast<std::size_t>(number))); // others each time
                    const double seen = (std::floor(now * visits + hour) - hour) / visits;
                    const double floor = At(Pace(map, CurrencyType::Cash), std::max(seen, std::min(now, firstVisit)));
                    return floor * std::pow(slower, distance) * staff;
                });
}

} // namespace game::Rivals
