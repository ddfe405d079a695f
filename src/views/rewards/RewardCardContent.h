// The inside of the reward window for the cards of one director or mascot: who it is, and what they do for the player.
#pragma once

#include "ui/look/LevelStarItem.h"
#include "views/rewards/RewardItem.h"

namespace game
{

class RewardCardContent final : public engine::Component
{
public:
    void Init(const RewardModel& reward) const;

private:
    engine::Ref<RewardItem> _Card;
    engine::Ref<LevelStarItem> _LevelStars;
    engine::Ref<engine::Label> _BuffLabel, _DisLabel;
    FIELDS(_Card, _LevelStars, _BuffLabel, _DisLabel)
};

} // namespace game
