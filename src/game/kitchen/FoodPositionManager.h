// The places of a map's kitchen board, numbered from 1: which of them are open, and which of those are free. A better
// best food opens more of them. The FoodDataManager keeps it up to date and announces the changes.
#pragma once

#include <vector>

#include "config/KitchenRecords.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class FoodPositionManager
{
public:
    explicit FoodPositionManager(SceneId map);

    int PositionCount() const; // open and closed ones
    int TotalUnlockPosNum() const { return unlocked; }
    bool PosIsUnlock(int position) const { return position <= unlocked; }
    int UnlockPosNeedLevel(int position) const; // the best food that opens it

    bool HasEmptyPos() const { return !emptyPositions.empty(); }
    bool IsEmpty(int position) const;
    int GetPosition() const;                // any free one; there must be one
    bool RemoveEmptyPosition(int position); // says whether it was free
    void AddEmptyPosition(int position);

    void AddUnlockPos(int maxFoodLevel);
    // Those that were opened since somebody last took them.
    std::vector<int> TakeNewPositions() { return std::exchange(newPositions, {}); }

private:
    const std::vector<KitchenData>& kitchenData; // for best food 1 first
    int unlocked = 0;
    std::vector<int> emptyPositions, newPositions;
};

} // namespace game
