// The elevator of a map, which carries the customers from the hall to the businesses. Its level says how many ride at
// once and how fast.
#pragma once

#include "foundation/saves/CustomPrefsController.h"
#include "game/building/LevelTable.h"
#include "game/building/Place.h"

namespace game
{

class ElevatorManager final : public Place
{
public:
    explicit ElevatorManager(SceneId map);

    int Level() const override { return level; }
    double Pace(int atLevel) const override { return OneFloorMoveSpeed(atLevel); }
    BigNumber Worth(int atLevel) const override { return LoadingSpeed(atLevel); }

    // With everything that helps now; by default at the present level.
    float LoadingSpeed(int atLevel = -1) const;     // customers a second into or out of the car
    float OneFloorMoveTime(int atLevel = -1) const; // seconds

    // Floors a second, without what hurries it for a while.
    float OneFloorMoveSpeed(int atLevel) const { return 1 / At(atLevel).OneFloorMoveTime; }

private:
    int Top() const override { return levels.Top(); }
    const ElevatorConfigModel& At(int atLevel) const override { return levels.At(atLevel < 0 ? level : atLevel); }
    void SetLevel(int newLevel) override { saved.Set(level = newLevel); }

    const SceneId map;
    const LevelTable<ElevatorConfigModel> levels;
    Slot<int>& saved;
    int level;
};

} // namespace game
