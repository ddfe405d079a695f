// The hall of a map, where customers arrive and wait for the elevator. Its level says how many come, how often, and how
// many can wait.
#pragma once

#include "config/BuildingRecords.h"
#include "foundation/SceneId.h"
#include "game/economy/BuildingLevels.h"

namespace game
{

class HallManager : public BuildingLevels<HallDataModel>
{
public:
    explicit HallManager(SceneId map);

    int HallLevel() const { return Level(); }
    const HallDataModel& GetHallDataModel(int level = -1) const { return At(level); } // -1: the present level
    int GetMaxLib() const { return At(-1).MaxLib; }                                   // places in the queue

    std::optional<LevelUpModel> GetLevelUpModel(PlusLevelState size) const { return Step(size); }
    void LevelUpOrMilestoneHall(const LevelUpModel& step) { LevelUp(step); }

    // The level-up on the floor's button. The floor has it computed anew whenever it draws itself.
    const std::optional<LevelUpModel>& HallLevelUpModelInMain() const { return MainStep(); }
    void UpdateHallLevelUpModelInMain() { UpdateMainStep(); }
    void LevelUpOrMilestoneHallInMain() { LevelUpMain(); }
};

} // namespace game
