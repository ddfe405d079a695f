/*
 * Picks the purchase that pays best, by giving each candidate a number of seconds and keeping the
 * lowest. Levels of the open floors, a level of whatever holds the customers up, and the next
 * opening all go through one Shopper, which takes purse and income once, when it is made. The loop
 * over the floors has to run before the customers are considered, because it adds up the income
 * lost to idle cashiers, and that decides whether more customers are worth their price.
 */
#include "game/guide/BestChoice.h"

#include <algorithm>

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerFlow.h"
#include "game/building/Workload.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

// How much a second of saving counts: the more, the longer it takes.
constexpr double impatience = 3;
constexpr double growingImpatience = 0.4;

// What a purchase costs beside its price, as a share of the purse. Taps are few: who is rich is shown what brings much,
// not what is cheap.
constexpr double costOfTap = 0.003;

// Gives up exactness for a double to weigh with; the price in the step itself stays a BigNumber.
double Plain(const BigNumber& amount)
{
    return amount / BigNumber(1);
}

// Remembers the best of what it is offered.
class Shopper
{
public:
    void Consider(BusinessType place, const LevelUpModel& step, const BigNumber& price, double gain)
    {
        const double cost = Plain(price);
        const double wait = std::max(cost - cash, 0.0) / income;
        // With 100 in the purse, 10 a second, a price of 200 and a gain of 5, the wait is 10
        // seconds: (3 + 4) * 10 + 200.3 / 5 = 110.06.
        const double worth = (impatience + growingImpatience * wait) * wait + (cost + cash * costOfTap) / gain;
        // On a tie the earlier candidate stays.
        if (gain <= 0 || (best && worth >= bestWorth))
            return;
        best = {place, step};
        bestWorth = worth;
    }

    const double cash = Plain(Managers().CurrencyManager().CurrentCash());
    const double income = Plain(Managers().BiDataManager().GetTotalProfitPerSec());
    std::optional<Choice> best;

private:
    double bestWorth = 0; // seconds
};

void ConsiderLevels(Shopper& shopper, int business, double busyShare)
{
    const auto& businesses = Managers().BiDataManager();
    const auto& place = businesses.Business(business);
    const int level = place.Level();
    const auto next = place.NextStep(PlusLevelState::One);
    if (!next)
        return;
    // A milestone is worth the levels on the way there, which are bought one by one.
    for (const auto size : {PlusLevelState::One, PlusLevelState::Fifty})
    {
        // Price and gain are those of the whole way, but the choice that is handed over is the
        // single next level.
        const auto way = *place.NextStep(size);
        const double gain = IncomeAt(business, level + way.PlusLevel) - IncomeAt(business, level);
        // A gain counts only for the time the cashiers are busy, yet for a tenth at least, so that
        // an idle floor is not ruled out.
        shopper.Consider(static_cast<BusinessType>(business), *next, way.CostNumber, gain * std::max(busyShare, 0.1));
    }
}

void ConsiderOpening(Shopper& shopper)
{
    if (const auto next = NextFloor())
        shopper.Consider(next->place, next->step, next->step.CostNumber, IncomeAt(static_cast<int>(next->place), 1));
}

// Idle cashiers want customers.
void ConsiderCustomers(Shopper& shopper, double idleIncome)
{
    if (idleIncome < shopper.income / 5)
        return;
    const auto& place = Managers().Place(CustomerFlow::Bottleneck());
    const int level = place.Level();
    const auto next = place.NextStep(PlusLevelState::One);
    if (!next)
        return;
    const double growth = CustomerFlow::Rate(place.Type(), level + 1) / CustomerFlow::Rate(place.Type(), level) - 1;
    const double gain = (shopper.income - idleIncome) * growth;
    // With an income of 100, of which 30 lie idle, and a rate that grows by a tenth, the gain is
    // 70 * 0.1 = 7. It is capped at the 30, since more customers can't bring more than the idle
    // cashiers could earn.
    shopper.Consider(place.Type(), *next, next->CostNumber, std::min(gain, idleIncome));
}

std::optional<Choice> Choose(bool mayBringCustomers)
{
    Shopper shopper;
    double idleIncome = 0;
    const auto& businesses = Managers().BiDataManager();
    for (int business = 1; business <= businesses.MaxUnlockBiId(); ++business)
    {
        const double busyShare = Workload::Instance().BusyShare(business);
        idleIncome += IncomeAt(business, businesses.GetBiLevel(business)) * (1 - busyShare);
        ConsiderLevels(shopper, business, busyShare);
    }
    if (mayBringCustomers)
        ConsiderCustomers(shopper, idleIncome);
    ConsiderOpening(shopper);
    return shopper.best;
}

} // namespace

double IncomeAt(int business, int level)
{
    return Plain(Managers().BiDataManager().GetBiDataInfo(business, level).FoodPricePerSeconds());
}

std::optional<Choice> NextFloor()
{
    const auto& businesses = Managers().BiDataManager();
    const int next = businesses.MaxUnlockBiId() + 1;
    if (businesses.UnlockedAllBusiness() || !Managers().FoodIsKnown(next))
        return std::nullopt;
    return Choice{static_cast<BusinessType>(next), {1, businesses.GetBiUnlockNeedCurrency(next)}};
}

std::optional<Choice> BestChoice()
{
    return Choose(true);
}

std::optional<Choice> BestFloor()
{
    return Choose(false);
}

} // namespace game
