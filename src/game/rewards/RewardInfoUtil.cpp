#include "game/rewards/RewardInfoUtil.h"

#include "config/KitchenRecords.h"
#include "engine/core/World.h"
#include "game/boosts/HeldProps.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorUtils.h"
#include "game/collections/MascotManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/maps/SingletonManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/money/DiamondSumManager.h"
#include "services/EventLogger.h"

namespace game::RewardInfoUtil
{

namespace
{

BigNumber KitchenIncome(double seconds)
{
    const auto& managers = SingletonManager::Instance();
    if (!managers.HasKitchen())
        return 0;
    const auto& kitchen = managers.FoodDataManager();
    // The coins of such a reward always buy the next food.
    return std::max(kitchen.GetTotalProfitPerSec() * seconds, kitchen.BuyFoodConfigModel().BuyPrice);
}

void GrantPropReward(const RewardModel& reward)
{
    const auto add = [&](HeldProps& props)
    { props.AddPropNum(std::to_string(reward.Id), static_cast<int>(reward.Num)); };
    switch (reward.PropType())
    {
    case PropType::Box:
        return add(HeldBoxes::Instance());
    case PropType::Income:
        return add(HeldIncomeProps::Instance());
    case PropType::Skip:
        return add(HeldSkipProps::Instance());
    }
}

void GrantCardReward(const RewardModel& reward)
{
    const int cards = static_cast<int>(reward.Num);
    if (reward.Type == RewardType::Director)
        SingletonManager::Instance()
            .CardManager()
            .DirectorController(DirectorUtils::GetSceneId(reward.Id))
            .AddCard(DirectorUtils::GetDirectorId(reward.Id), cards);
    else if (reward.IsUniversalCard())
        MascotManager::Instance().AddUniversalCard(cards);
    else
        MascotManager::Instance().AddMascot(std::to_string(reward.Id), cards);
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
    return static_cast<CurrencyType>(reward.Id) == CurrencyType::Cash
               ? SingletonManager::Instance().BiDataManager().GetTotalProfitPerSec() * reward.Num
               : KitchenIncome(reward.Num);
}

void EarnRewardsWithAnim(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    std::vector<CurrencyRewardModel> currencies;
    int diamonds = 0;
    const auto earn = [&](const RewardModel& reward)
    {
        switch (reward.Type)
        {
        case RewardType::Currency:
            if (const auto currency = static_cast<CurrencyType>(reward.Id); currency == CurrencyType::Diamond)
                diamonds += currencies.emplace_back(currency, 0, static_cast<int>(reward.Num)).RewardNum;
            else
                currencies.emplace_back(currency, GetNumber(reward));
            break;
        case RewardType::Prop:
            GrantPropReward(reward);
            break;
        case RewardType::Director:
        case RewardType::Mascot:
            GrantCardReward(reward);
            break;
        case RewardType::BiCard: // there are no such cards in the game
            break;
        }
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

} // namespace game::RewardInfoUtil
