// The hall of a map, where customers arrive and wait for the elevator. Its level says how many come, how often, and how
// many can wait.
#pragma once

#include "foundation/saves/CustomPrefsController.h"
#include "game/building/LevelTable.h"
#include "game/building/Place.h"

namespace game
{

class HallManager final : public Place
{
public:
    explicit HallManager(SceneId map);

    int Level() const override { return level; }
    double Pace(int atLevel) const override { return CoolTime(atLevel); }
    BigNumber Worth(int atLevel) const override { return PersonOnceEnterNum(atLevel); }

    // With everything that helps now; by default at the present level.
    double CoolTime(int atLevel = -1) const;        // seconds between two arrivals
    int PersonOnceEnterNum(int atLevel = -1) const; // customers who arrive at once

private:
    int Top() const override { return levels.Top(); }
    const HallDataModel& At(int atLevel) const override { return levels.At(atLevel < 0 ? level : atLevel); }
    void SetLevel(int newLevel) override { saved.Set(level = newLevel); }

    const SceneId map;
    const LevelTable<HallDataModel> levels;
    Slot<int>& saved;
    int level;
};

} // namespace game
