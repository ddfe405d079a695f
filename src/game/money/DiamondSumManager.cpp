/*
 * Keeps two dictionaries of diamond sums, loaded from the common save as JSON. Each accepted
 * change raises a sum, reports the new value and writes the whole dictionary back.
 */
#include "game/money/DiamondSumManager.h"

#include "foundation/saves/CommonDataHandle.h"
#include "services/statistics/EventLogger.h"

namespace game
{

namespace
{

// Stands among the place names in the same dictionary, so no reward place may have this name.
constexpr auto addTotal = "Add_Total";

void Report(std::string_view event, std::string_view key, std::int64_t sum)
{
    EventLogger::Instance().LogEventTotal(event, key, std::to_string(sum));
}

} // namespace

DiamondSumManager::DiamondSumManager()
    : costDiamondSum(CommonDataHandle::Instance().CostDiamondSumString.GetJson<Sums>()),
      addDiamondSum(CommonDataHandle::Instance().AddDiamondSumString.GetJson<Sums>())
{
}

void DiamondSumManager::AddMinusDiamondNum(UseDiamondSum purpose, int amount)
{
    if (amount < 0)
        return;
    const auto name = engine::NameOf(purpose);
    // The addition yields the new sum, which is what gets reported: 10 more on 40 sends 50.
    Report("use_diamond_sum", name, costDiamondSum[name] += amount);
    CommonDataHandle::Instance().CostDiamondSumString.SetJson(costDiamondSum);
}

void DiamondSumManager::AddDiamond(RewardPlace place, int amount)
{
    if (amount < 0)
        return;
    const auto name = engine::NameOf(place);
    // The suffix is for the statistics alone; the save uses the bare name.
    Report("add_diamond_sum", name + "_sum", addDiamondSum[name] += amount);
    Report("add_diamond_sum", addTotal, addDiamondSum[addTotal] += amount);
    CommonDataHandle::Instance().AddDiamondSumString.SetJson(addDiamondSum);
}

} // namespace game
