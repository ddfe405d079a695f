// A reward as tables write it: kind:id:amount, or kind:id:seconds:0 for that much income. An amount may be a range,
// "5|8".
#pragma once

#include <optional>
#include <string_view>
#include <utility>

namespace tables
{

enum class RewardKind
{
    Currency = 1,
    Director = 3,
    Prop = 4,
    Mascot = 5
};

namespace currency
{

inline constexpr int cash = 1;
inline constexpr int coins = 2;
inline constexpr int diamonds = 3;

} // namespace currency

// Thousands of a prop's number.
namespace prop
{

inline constexpr int box = 2;
inline constexpr int skip = 4;

} // namespace prop

struct Reward
{
    RewardKind kind{};
    int id = 0;
    int amount = 0; // the least of a range
    bool isRange = false;
    bool isTime = false; // seconds of income

    bool Is(RewardKind wanted, int wantedId) const { return kind == wanted && id == wantedId; }
};

std::optional<Reward> ParseReward(std::string_view text);

// "45", or "30|60" for 30 to 59.
std::optional<std::pair<int, int>> ParseRange(std::string_view text);

} // namespace tables
