/*
 * Hands rewards over to the player. GiveAllButCurrencies sends each other kind to the giver
 * registered for its type and collects the currencies, which the public functions pass on:
 * EarnRewardsWithAnim to CurrencyGrants::Grant, with a report of the diamonds, and
 * EarnRewardsWithOutAnim to CurrencyGrants::Book, without one. Givers and incomes must be in
 * RewardKeepers before a reward needs them: without a giver the reward is lost with a log line,
 * without an income it is worth a default BigNumber.
 */
#include "game/rewards/RewardInfoUtil.h"

#include <algorithm>

#include "engine/core/World.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/DiamondSumManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"

namespace game::RewardInfoUtil
{

namespace
{

constexpr double mostDiamonds = 1e8; // in one reward; only a damaged save has more

void Give(const RewardModel& reward)
{
    // A default Type stands for no reward and is dropped silently; only a real type without a
    // giver is logged.
    if (reward.Type == RewardType{})
        return;
    const auto& keepers = RewardKeepers::Instance().Give;
    if (const auto found = keepers.find(reward.Type); found != keepers.end())
        found->second(reward);
    else
        engine::LogError("a reward is lost: nobody gives the player a {}", engine::NameOf(reward.Type));
}

// Gives all but the currencies, which it returns. One that can't be given takes nothing from the others.
std::vector<CurrencyRewardModel> GiveAllButCurrencies(const std::vector<RewardModel>& rewards)
{
    std::vector<CurrencyRewardModel> currencies;
    const auto give = [&](const RewardModel& reward)
    {
        const auto currency = static_cast<CurrencyType>(reward.Id);
        // Diamonds travel as an int in a field of their own, so the double is clamped before the
        // cast, which is undefined outside the range of int: 3e9 becomes 100000000, -5 becomes 0,
        // 2.7 becomes 2.
        if (reward.Type != RewardType::Currency)
            Give(reward);
        else if (currency == CurrencyType::Diamond)
            currencies.emplace_back(currency, 0, static_cast<int>(std::clamp(reward.Num, 0.0, mostDiamonds)));
        else
            currencies.emplace_back(currency, GetNumber(reward));
    };
    for (const auto& reward : rewards)
        engine::Contain("a reward", "giving it", [&] { give(reward); });
    return currencies;
}

void ReportDiamondReward(int amount, RewardPlace place)
{
    if (amount == 0)
        return;
    EventLogger::Instance().LogMainEvent("add_diamond_from", fmt::format("{}_{}", engine::NameOf(place), amount));
    DiamondSumManager::Instance().AddDiamond(place, amount);
}

} // namespace

RewardModel Diamonds(int amount)
{
    return {.Type = RewardType::Currency,
            .Id = static_cast<int>(CurrencyType::Diamond),
            .Num = static_cast<double>(amount)};
}

BigNumber GetNumber(const RewardModel& reward)
{
    // The order matters: a settled Number wins over everything, then a plain Num counts as it is,
    // and only a time value asks the income. Num 3600 then means what 3600 seconds bring in now.
    if (reward.Number)
        return *reward.Number;
    if (!reward.IsTimeValue)
        return reward.Num;
    const auto& income = RewardKeepers::Instance().Income;
    const auto found = income.find(static_cast<CurrencyType>(reward.Id));
    return found == income.end() ? BigNumber() : found->second(reward.Num);
}

void Settle(RewardModel& reward)
{
    // Once Number is set, GetNumber returns it first, so settling again changes nothing.
    if (reward.IsTimeValue)
        reward.Number = GetNumber(reward);
}

void EarnRewardsWithAnim(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    auto currencies = GiveAllButCurrencies(rewards);
    if (currencies.empty())
        return;
    // Summed before the list is moved into Grant, after which it can't be read.
    int diamonds = 0;
    for (const auto& currency : currencies)
        diamonds += currency.RewardNum;
    CurrencyGrants::Instance().Grant(std::move(currencies));
    ReportDiamondReward(diamonds, place);
}

void EarnRewardWithAnim(const RewardModel& reward, RewardPlace place)
{
    EarnRewardsWithAnim({reward}, place);
}

void EarnDiamondWithAnim(int amount, RewardPlace place)
{
    EarnRewardWithAnim(Diamonds(amount), place);
}

void EarnRewardsWithOutAnim(const std::vector<RewardModel>& rewards)
{
    CurrencyGrants::Book(GiveAllButCurrencies(rewards), Managers().CurrencyManager());
}

} // namespace game::RewardInfoUtil
