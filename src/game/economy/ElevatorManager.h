// The elevator of a map, which carries the customers from the hall to the businesses. Its level says how many ride at
// once and how fast.
#pragma once

#include "config/BuildingRecords.h"
#include "foundation/SceneId.h"
#include "game/economy/BuildingLevels.h"

namespace game
{

class ElevatorManager : public BuildingLevels<ElevatorConfigModel>
{
public:
    explicit ElevatorManager(SceneId map);

    int CurElevatorLevel() const { return Level(); }
    const ElevatorConfigModel& GetElDataModel(int level = -1) const { return At(level); } // -1: the present level
    int GetMaxlib() const { return At(-1).MaxLib; }                                       // places in the car

    std::optional<LevelUpModel> GetElLevelUpModel(PlusLevelState size) const { return Step(size); }
    void LevelUpOrMilestoneEl(const LevelUpModel& step) { LevelUp(step); }

    // The level-up on the floor's button. The floor has it computed anew whenever it draws itself.
    const std::optional<LevelUpModel>& ElLevelUpModel() const { return MainStep(); }
    void UpdateElLevelUpModelInMain() { UpdateMainStep(); }
    void LevelUpOrMilestoneElInMain() { LevelUpMain(); }
};

} // namespace game
