#include "game/rewards/RewardInfoUtil.h"

#include "engine/core/World.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/money/DiamondSumManager.h"
#include "game/SingletonManager.h"
#include "services/EventLogger.h"

namespace game::RewardInfoUtil
{

namespace
{

void Give(const RewardModel& reward)
{
    const auto& keepers = RewardKeepers::Instance().Give;
    if (const auto found = keepers.find(reward.Type); found != keepers.end())
        found->second(reward);
}

void ReportDiamondReward(int amount, RewardPlace place)
{
    if (amount == 0)
        return;
    EventLogger::Instance().LogMainEvent("add_diamond_from", fmt::format("{}_{}", engine::NameOf(place), amount));
    DiamondSumManager::Instance().AddDiamond(place, amount);
}

} // namespace

BigNumber GetNumber(const RewardModel& reward)
{
    if (reward.Number)
        return *reward.Number;
    if (!reward.IsTimeValue)
        return reward.Num;
    const auto& income = RewardKeepers::Instance().Income;
    const auto found = income.find(static_cast<CurrencyType>(reward.Id));
    return found == income.end() ? BigNumber() : found->second(reward.Num);
}

void EarnRewardsWithAnim(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    std::vector<CurrencyRewardModel> currencies;
    int diamonds = 0;
    const auto earn = [&](const RewardModel& reward)
    {
        const auto currency = static_cast<CurrencyType>(reward.Id);
        if (reward.Type != RewardType::Currency)
            Give(reward);
        else if (currency == CurrencyType::Diamond)
            diamonds += currencies.emplace_back(currency, 0, static_cast<int>(reward.Num)).RewardNum;
        else
            currencies.emplace_back(currency, GetNumber(reward));
    };
    // One that can't be given takes nothing from the others.
    for (const auto& reward : rewards)
        engine::Contain("a reward", "giving it", [&] { earn(reward); });
    if (currencies.empty())
        return;
    CurrencyGrants::Instance().Grant(std::move(currencies));
    ReportDiamondReward(diamonds, place);
}

void EarnRewardWithAnim(const RewardModel& reward, RewardPlace place)
{
    EarnRewardsWithAnim({reward}, place);
}

void EarnDiamondWithAnim(int amount, RewardPlace place)
{
    EarnRewardWithAnim({.Type = RewardType::Currency,
                        .Id = static_cast<int>(CurrencyType::Diamond),
                        .Num = static_cast<double>(amount)},
                       place);
}

void EarnRewardsWithOutAnim(const std::vector<RewardModel>& rewards)
{
    auto& accounts = Managers().CurrencyManager();
    const auto earn = [&](const RewardModel& reward)
    {
        const auto currency = static_cast<CurrencyType>(reward.Id);
        if (reward.Type != RewardType::Currency)
            Give(reward);
        else if (currency == CurrencyType::Diamond)
            accounts.DiamondChange(static_cast<int>(reward.Num), true, DiamondPlace::Reward);
        else
            accounts.CurrencyChange(currency, GetNumber(reward), true);
    };
    for (const auto& reward : rewards)
        engine::Contain("a reward", "giving it", [&] { earn(reward); });
}

} // namespace game::RewardInfoUtil
