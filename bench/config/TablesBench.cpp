// Entering a map reads all its tables in one frame, from the content beside the program. Wanted: less than 20
// milliseconds for the main map.
#include <benchmark/benchmark.h>

#include "config/CsvConfigManager.h"

namespace
{

// Each pass asks the manager for the map's tables again, and DoNotOptimize keeps the compiler from
// dropping calls whose results nobody uses.
void ReadMap(benchmark::State& state)
{
    const auto map = static_cast<game::SceneId>(state.range(0));
    // Made before the loop, so its construction is not part of the measured time.
    const game::CsvConfigManager config;
    try
    {
        for (auto _ : state)
        {
            // Business tables are asked for by map and business number, counted from 1 up to and
            // including the number of floors. The tables below need only the map.
            for (int business = 1; business <= game::TownOf(map).Floors; ++business)
                benchmark::DoNotOptimize(config.BiDataInfoConfigList(map, business));
            benchmark::DoNotOptimize(config.BiUnlockCostModelDic(map));
            benchmark::DoNotOptimize(config.CustomerUnlockConfigList(map));
            benchmark::DoNotOptimize(config.ElevatorDataConfigList(map));
            benchmark::DoNotOptimize(config.HallDataConfigModelList(map));
            benchmark::DoNotOptimize(config.FoodConfigModelList(map));
            benchmark::DoNotOptimize(config.KitchenFoodDataList(map));
            benchmark::DoNotOptimize(config.DropFoodConfigList(map));
            benchmark::DoNotOptimize(config.KitchenTaskConfigList(map));
            benchmark::DoNotOptimize(config.KitchenTaskRewardInfoDic(map));
            benchmark::DoNotOptimize(config.TaskConfigDic(map));
            benchmark::DoNotOptimize(config.TaskRewardInfoDic(map));
            benchmark::DoNotOptimize(config.SceneConfigModel(map));
            benchmark::DoNotOptimize(config.DirectorDataConfigDic(map));
            benchmark::DoNotOptimize(config.DirectorInfoConfigDic(map));
        }
    }
    catch (const std::exception& fault)
    {
        // An exception from the loop ends the measurement early. Its message goes into the report,
        // and benchmarks that follow still run.
        state.SkipWithError(fault.what());
    }
}
// The 1 arrives as state.range(0) and is cast to the SceneId.
BENCHMARK(ReadMap)->Arg(1)->Unit(benchmark::kMillisecond);

} // namespace
