/*
 * Opens the places of a kitchen board in rising order and keeps a list of those that are free.
 * AddUnlockPos feeds the free list and the list of newly opened places together; the other changes
 * only take a place out of the free list or put it back.
 */
#include "game/kitchen/FoodPositionManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/saves/SceneDataHandle.h"

namespace game
{

FoodPositionManager::FoodPositionManager(SceneId map)
    : kitchenData(CsvConfigManager::Instance().KitchenFoodDataList(map))
{
    AddUnlockPos(SceneDataHandle::Of(map).MaxFoodLevel.Get());
    // Places that are open from the start are not news, so the first TakeNewPositions returns only
    // what opened after construction.
    newPositions.clear();
}

int FoodPositionManager::PositionCount() const
{
    return kitchenData.back().PosNum;
}

int FoodPositionManager::UnlockPosNeedLevel(int position) const
{
    const auto row = std::ranges::find(kitchenData, position, &KitchenData::PosNum);
    return row == kitchenData.end() ? 1 : row->BiId;
}

bool FoodPositionManager::IsEmpty(int position) const
{
    return std::ranges::count(emptyPositions, position) > 0;
}

int FoodPositionManager::GetPosition() const
{
    return RandomUtil::GetRandomT(emptyPositions);
}

bool FoodPositionManager::RemoveEmptyPosition(int position)
{
    return std::erase(emptyPositions, position) > 0;
}

void FoodPositionManager::AddEmptyPosition(int position)
{
    if (!IsEmpty(position))
        emptyPositions.push_back(position);
}

void FoodPositionManager::AddUnlockPos(int maxFoodLevel)
{
    // Row 0 belongs to best food 1, so levels below 1 or beyond the table use the first or last
    // row. If that row says 6 and 4 places are open, 5 and 6 are added; a row that says less adds
    // nothing.
    const auto row = static_cast<std::size_t>(std::clamp(maxFoodLevel, 1, static_cast<int>(kitchenData.size())) - 1);
    while (unlocked < kitchenData[row].PosNum)
    {
        emptyPositions.push_back(++unlocked);
        newPositions.push_back(unlocked);
    }
}

} // namespace game
