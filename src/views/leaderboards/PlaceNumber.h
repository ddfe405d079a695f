// A place on a leaderboard that counts up to the player's own and then pops.
#pragma once

#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"

namespace game
{

class PlaceNumber final : public engine::ValueTween<float>
{
public:
    PlaceNumber() : ValueTween(0, 0) { duration = 0.8f; }

    void Show(int place);
    void Climb(int first, int last, float pause);

private:
    void Set(const float& place) override;

    engine::Ref<engine::Label> _Label;
    engine::Ref<engine::ScaleTween> _Pop;
    FIELDS_AFTER(Tween, _Label, _Pop)
};

} // namespace game
