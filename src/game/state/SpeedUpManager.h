// The speed-up of a map: for a while customers come, ride and pay faster, and the kitchen earns faster. It runs on
// while the player is away.
#pragma once

#include <cstdint>

#include "config/CommonConfig.h"
#include "foundation/Json.h"

namespace game
{

struct SpeedUpSaveModel
{
    std::int64_t StartTime = 0;
    int SpeedUpTime = 0; // seconds from the start; 0 when none runs
    JSON_RECORD(SpeedUpSaveModel, StartTime, SpeedUpTime)
};

class SpeedUpManager
{
public:
    // How fast figures move.
    static constexpr float ANIM_UP = 2;
    static constexpr float ANIM_NOR = 1;

    explicit SpeedUpManager(SceneId map);

    const game::SpeedUpConfig& SpeedUpConfig() const;
    std::int64_t CountDown() const; // seconds left
    bool InSpeedUp() const { return CountDown() > 0; }
    bool DiamondEnough() const;

    // Adds a portion; a free one counts against those of today. The caller takes the diamonds.
    void AddSpeedUpTime(bool free);
    // Ends a speed-up that is over and announces what is left; once a second, for whoever shows it.
    void UpdateSpeedUpTime();

    // Factors of a time: 1 while there is no speed-up.
    float HallCustomerEnterTimeBuff() const { return Factor(SpeedUpConfig().HallEnterRate); }
    float ElevatorMoveTimeBuff() const { return Factor(SpeedUpConfig().ElevatorMoveRate); }
    float CustomerPayTimeBuff() const { return Factor(SpeedUpConfig().CustomerPayTimeBuff); }
    float KitchenFoodEarnTimeBuff() const { return Factor(SpeedUpConfig().KitchenFoodEarnTimeBuff); }

private:
    float Factor(float rate) const { return InSpeedUp() ? 1 / rate : 1; }
    void FollowClock(); // when it was set back, a speed-up begins anew
    void SaveModel() const;

    const SceneId map;
    SpeedUpSaveModel model;
};

} // namespace game
