/*
 * Turns reward records into what the player receives. EarnRewardsWithAnim walks the list once:
 * props and cards go straight to their managers, while currencies are gathered and granted
 * together after the loop. GetNumber works out the amount of a currency, including those that are
 * given as a time of income. The calls for one reward and for diamonds build a list of one, so
 * they take the same path.
 */
#include "game/currency/RewardInfoUtil.h"

#include "config/KitchenRecords.h"
#include "game/currency/CurrencyManager.h"
#include "game/currency/DiamondSumManager.h"
#include "game/currency/HeldProps.h"
#include "game/directors/CardManager.h"
#include "game/directors/DirectorUtils.h"
#include "game/directors/MascotManager.h"
#include "game/economy/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/rewards/CurrencyGrants.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"

namespace game::RewardInfoUtil
{

namespace
{

// Without a kitchen the income is zero. Otherwise the food price is the lower limit: 10 coins a
// second for 60 seconds make 600, but with a price of 900 the result is 900.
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
    // Held props are keyed by text, so the numeric id is converted first. The cast to int drops a
    // fraction of Num.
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
    // For a director, the one reward id yields both the scene, which picks the controller, and the
    // director within it.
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
    // The caller comes here after any grant of currencies, so a grant without diamonds arrives
    // with zero and must leave no event.
    if (amount == 0)
        return;
    EventLogger::Instance().LogMainEvent("add_diamond_from", fmt::format("{}_{}", engine::NameOf(place), amount));
    DiamondSumManager::Instance().AddDiamond(place, amount);
}

} // namespace

// A ready Number wins over the rest. Without IsTimeValue, Num is the amount itself; with it, Num
// is seconds of income. At 50 cash a second, a Num of 120 gives 6000. Any currency other than cash
// is reckoned from the kitchen.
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
    for (const auto& reward : rewards)
    {
        switch (reward.Type)
        {
        case RewardType::Currency:
            // Diamonds skip GetNumber, so neither Number nor IsTimeValue has an effect on them.
            // Each reward gets its own entry, but they are summed for a single report: 20 and 30
            // are reported as 50.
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
    }
    // A list of nothing but props and cards is finished here, since those were given in the loop.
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
