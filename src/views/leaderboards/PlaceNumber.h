// A place on a leaderboard that counts up to the player's own and then pops.
#pragma once

#include "engine/core/Fields.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"

namespace game
{

class PlaceNumber final : public engine::Component
{
public:
    void Show(int place);
    void Climb(int from, int to, float delay = 0);

    void OnAnimate() override;

private:
    engine::Ref<engine::Label> _Label;
    engine::Ref<engine::ScaleTween> _Pop;
    FIELDS(_Label, _Pop)

    int start = 0, own = 0;
    float left = 0; // seconds, with the delay
};

} // namespace game
