// Rewards as the tables write them: "kind:id:amount", several joined by ";". An amount "5|8" is a range, 8 excluded;
// "5|5" is 5. A fourth field 0 makes the amount seconds of income, and what follows it means nothing. Here they are
// only read; RewardModel draws what they leave open.
#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(RewardType, Currency = 1, BiCard, Director, Prop, Mascot)

// The first digit of a prop's id, which has five.
enum class PropType
{
    Box = 2,
    Income,
    Skip
};

constexpr PropType PropTypeOf(int id)
{
    return static_cast<PropType>(id / 10000);
}

inline constexpr int universalMascot = 500; // the card that stands for any mascot

struct AmountRange
{
    int Least = 0;
    int End = 0; // behind the last one

    bool IsOne() const { return End == Least + 1; }
};

struct RewardText
{
    RewardType Type{};
    int Id = 0;
    AmountRange Amount;
    bool IsTimeValue = false;

    template <class Kind> bool Is(RewardType type, Kind id) const { return Type == type && Id == static_cast<int>(id); }
};

// None for what is no such text.
std::optional<RewardText> ReadReward(std::string_view text);
std::optional<AmountRange> ReadAmount(std::string_view text);

} // namespace game
