// The large card that comes out of a box: who it is, and how far their cards reach now or, when they need no more, how
// many universal ones these have become.
#pragma once

#include "config/RewardModel.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"

namespace game
{

class OpenBoxCard final : public engine::Component
{
public:
    // The player has the cards already.
    void Show(const RewardModel& reward);
    void Leave();

private:
    engine::Ref<engine::ClipPlayer> _Motion;
    engine::Ref<engine::Label> _RewardDisLabel, _CardLevelUpLabel, _JokerNumLabel;
    engine::Ref<engine::ProgressBar> _CardSlider;
    engine::Ref<engine::Node> _CanLevelUpObj, _JokersObj;
    FIELDS(_Motion, _RewardDisLabel, _CardLevelUpLabel, _JokerNumLabel, _CardSlider, _CanLevelUpObj, _JokersObj)

    engine::Routine Play(int cards, int before, int need) const;
    void UpdateProgress(float cards, int need) const;
};

} // namespace game
