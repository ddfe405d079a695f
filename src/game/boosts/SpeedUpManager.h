// The speed-up of a map: for a while customers come, ride and pay faster, and the kitchen earns faster. It runs on
// while the player is away.
#pragma once

#include "config/CommonConfig.h"
#include "foundation/Json.h"
#include "foundation/time/RunningTime.h"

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
    std::int64_t CountDown() const { return time.Left(); } // seconds left
    bool InSpeedUp() const { return time.IsRunning(); }

    // The seconds that a portion brings now. When there is no room for half of it, it isn't worth its price.
    int PortionSize() const;
    bool HasRoom() const;

    // Adds a portion; a free one counts against those of today. The caller takes the diamonds.
    void AddSpeedUpTime(bool free);

    // The factor of a time that gets so many times as fast; 1 while there is no speed-up.
    float Factor(float rate) const { return InSpeedUp() ? 1 / rate : 1; }

private:
    void OnTimeChange(bool stateChanged) const;

    const SceneId map;
    SpeedUpSaveModel model;
    RunningTime time{model.StartTime, model.SpeedUpTime, [this](bool stateChanged) { OnTimeChange(stateChanged); }};
};

} // namespace game
