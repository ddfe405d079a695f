// What the economy costs: a frame in which all 30 floors ask for everything that they show, and one customer's way
// through the building.
#include <benchmark/benchmark.h>

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

// The main map with every business at this level.
BusinessDataManager& BuildingAt(int level)
{
    // The initialiser of a static runs once in the program, so the benchmarks here share one
    // entered map, and each finds the businesses as the one before left them.
    static const bool hasBegun = []
    {
        ConnectGame();
        SceneLevelManager::Instance().EnterMap(SceneId::Main);
        return true;
    }();
    benchmark::DoNotOptimize(hasBegun);
    auto& managers = SingletonManager::Instance();
    auto& businesses = managers.BiDataManager();
    // 1 at exponent 300 to base 1000 is 10^900, more than a double can hold. It is given at each
    // call, before anything is unlocked or raised.
    managers.CurrencyManager().CashChange({1, 300}, true);
    for (const int id : businesses.TotalBiIds())
    {
        businesses.UnlockBi(id);
        // Only the difference is added: for a target of 460 a business at level 1 gets 459 levels.
        // One that is at the target or above it stays as it is.
        if (const int missing = level - businesses.GetBiLevel(id); missing > 0)
            businesses.Business(id).LevelUp({missing, 0, false});
    }
    return businesses;
}

// The size is handed to NextStep of the businesses, the hall and the elevator alike, so the two
// cases registered below differ in nothing else.
void AskEverything(benchmark::State& state, PlusLevelState size)
{
    auto& businesses = BuildingAt(460); // the next milestone is far
    auto& managers = SingletonManager::Instance();
    for (auto _ : state)
    {
        for (const int id : businesses.TotalBiIds())
        {
            benchmark::DoNotOptimize(businesses.Business(id).NextStep(size));
            benchmark::DoNotOptimize(businesses.GetCurBiDataInfo(id));
            benchmark::DoNotOptimize(businesses.Business(id).NextMilestone());
            benchmark::DoNotOptimize(businesses.Business(id).Capacity());
        }
        benchmark::DoNotOptimize(businesses.GetTotalProfitPerSec());
        benchmark::DoNotOptimize(managers.HallManager().NextStep(size));
        benchmark::DoNotOptimize(managers.ElevatorManager().NextStep(size));
    }
}
// The second argument names the case in the report, the third becomes the size.
BENCHMARK_CAPTURE(AskEverything, one_level, PlusLevelState::One);
BENCHMARK_CAPTURE(AskEverything, all_that_cash_allows, PlusLevelState::Max);

void ServeCustomer(benchmark::State& state)
{
    auto& businesses = BuildingAt(460);
    auto& customers = SingletonManager::Instance().CustomerManager();
    // Looked up once, outside the loop, so that only the adding of the cash is measured.
    const auto price = businesses.GetCurBiDataInfo(7).FoodPrice;
    for (auto _ : state)
    {
        // One customer comes and one leaves at each of the three places, so the numbers waiting do
        // not grow with the count of passes.
        customers.AddBiCustomer(BusinessType::Hall, 1, 100);
        customers.MinusCustomer(BusinessType::Hall, 1);
        customers.AddBiCustomer(BusinessType::Elevator, 1, 100);
        customers.MinusCustomer(BusinessType::Elevator, 1);
        customers.AddBiCustomer(BusinessType::Bi_7, 1, 100);
        customers.MinusCustomer(BusinessType::Bi_7, 1);
        businesses.AddCash(price);
    }
}
BENCHMARK(ServeCustomer);

void LevelUp(benchmark::State& state)
{
    auto& businesses = BuildingAt(460);
    for (auto _ : state)
        businesses.Business(7).LevelUp({0, 0, false});
}
BENCHMARK(LevelUp);

} // namespace

} // namespace game
