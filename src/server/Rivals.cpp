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
    // How many floors somebody who plays every day has after so many days. Floors beyond the last stand for what it
    // goes on earning.
    Curve mainMap, country, event;

    friend void from_json(const Json& json, Settings& settings)
    {
        settings = {json.at("names"), json.at("mainMap"), json.at("country"), json.at("event")};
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

// Each rival plays as if for so many days.
template <class Days> std::vector<LeaderboardInfo> Rows(SceneId map, CurrencyType total, int order, const Days& played)
{
    constexpr std::size_t faces = 16;
    const auto& settings = GetSettings();
    const auto& pace = IsEventSceneId(map)    ? settings.event
                       : map == SceneId::Main ? settings.mainMap
                                              : settings.country;
    const auto totals = TotalsByFloor(map, total);
    std::vector<LeaderboardInfo> rows;
    for (std::size_t place = 0; place < settings.names.size(); ++place)
    {
        const double log = At(totals, At(pace, played(place, static_cast<double>(place) / settings.names.size())));
        const double units = std::floor(log / 3);
        const auto who = (place * 7 + static_cast<std::size_t>(order) * 31) % settings.names.size();
        rows.push_back({settings.names[who], std::to_string(who % faces + 1), fmt::format("rival-{}", who),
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
                [days](std::size_t place, double share)
                { return longestLead * std::pow(share, 3) + 0.9 * std::pow(Spread(place), idleness) * days; });
}

std::vector<LeaderboardInfo> InEvent(SceneId map, int number, double days)
{
    return Rows(map, CurrencyType::Cash, number,
                [days](std::size_t, double share) { return 1.3 * share * share * days; });
}

} // namespace game::Rivals
