#include "server/Rivals.h"

#include <cmath>

#include <fmt/format.h>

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
    std::vector<std::string> names; // one a rival
    // The price of which floor somebody who plays every day has earned in all after so many days; floors beyond the
    // last stand for what goes on coming in.
    Curve mainMap, country, countryCoins, event;

    friend void from_json(const Json& json, Settings& settings)
    {
        settings = {json.at("names"), json.at("mainMap"), json.at("country"), json.at("countryCoins"),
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
    const double golden = 0.6180339887498949 * static_cast<double>(number);
    return golden - std::floor(golden);
}

const Curve& Pace(SceneId map, CurrencyType total)
{
    const auto& settings = GetSettings();
    return IsEventSceneId(map)           ? settings.event
           : map == SceneId::Main        ? settings.mainMap
           : total == CurrencyType::Coin ? settings.countryCoins
                                         : settings.country;
}

// Each rival has come so many floors far. Who stands next to whom changes with the order: the number of names is a
// prime, and the step odd, so that neighbours have different faces.
template <class Floors>
std::vector<LeaderboardInfo> Rows(SceneId map, CurrencyType total, int order, const Floors& reached)
{
    constexpr std::size_t faces = 16;
    const auto& names = GetSettings().names;
    const auto totals = TotalsByFloor(map, total);
    const auto turn = static_cast<std::size_t>(order);
    std::vector<LeaderboardInfo> rows;
    for (std::size_t place = 0; place < names.size(); ++place)
    {
        const double log = At(totals, std::max(reached(place, static_cast<double>(place) / names.size()), 1.0));
        const double units = std::floor(log / 3);
        const auto who = (place * (7 + 2 * (turn % 90)) + turn * 31) % names.size();
        rows.push_back({names[who], std::to_string(who % faces + 1), fmt::format("rival-{}", who),
                        static_cast<int>(units), std::pow(10, log - 3 * units), 0});
    }
    return rows;
}

} // namespace

std::vector<LeaderboardInfo> OnMap(SceneId map, CurrencyType total, double days)
{
    constexpr double longestLead = 60; // days
    constexpr int idleness = 5;        // most people look in now and then only
    return Rows(map, total, 2 * static_cast<int>(map) + static_cast<int>(total),
                [&](std::size_t place, double share)
                {
                    const double lead = longestLead * std::pow(share, 3);
                    return At(Pace(map, total), lead + 0.9 * std::pow(Spread(place), idleness) * days);
                });
}

std::vector<LeaderboardInfo> InEvent(SceneId map, int number, double days)
{
    constexpr int visits = 5; // a day, at hours of one's own, after a first one when it begins
    constexpr double firstVisit = 0.05;
    constexpr double lastVisit = 2.6;         // so whoever sleeps through the end keeps his place
    constexpr int trained = 60, growth = 600; // their staff gets better from festival to festival, as the player's does
    const double now = std::min(days, lastVisit);
    const double staff = 1 + 1.0 * std::min(number, trained) / growth;
    return Rows(map, CurrencyType::Cash, number,
                [&](std::size_t place, double share)
                {
                    const double hour = Spread(place * (place + static_cast<std::size_t>(number)));
                    const double seen = (std::floor(now * visits + hour) - hour) / visits;
                    return At(Pace(map, CurrencyType::Cash), std::max(seen, std::min(now, firstVisit))) *
                           std::pow(share, 0.65) * staff;
                });
}

} // namespace game::Rivals
