// One reward as a card: what it is and how much of it.
#pragma once

#include "config/RewardModel.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "views/common/Portrait.h"

namespace game
{

class RewardItem final : public engine::Component
{
public:
    void Bind(engine::Fields& fields) override;
    void Init(const RewardModel& reward) const;

private:
    void ShowDirector(int id) const;
    void ShowMascot(int id) const;

    engine::Ref<engine::Sprite> _RewardIcon;
    engine::Ref<engine::Label> _RewardNameLabel, _RewardNumLabel;
    engine::Ref<engine::Label> _ClockRow;                      // the hours of a time skip; there is none in a box
    engine::Ref<engine::Sprite> _EffectFoodIcon, _CountryIcon; // where a director works
    engine::Ref<Portrait> _Mascot;
};

} // namespace game
