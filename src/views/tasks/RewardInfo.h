// The bubble below a tier of the activity points that tells what it pays. A tap on the tier unfolds it, and the next
// one puts it away; a tap on another tier brings it there.
#pragma once

#include <string_view>

#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"

namespace game
{

class RewardInfo final : public engine::Component
{
public:
    void Toggle(int tier, const engine::Vec3& place, std::string_view rewards);
    void Hide();

private:
    engine::Ref<engine::ScaleTween> _Unfold;
    engine::Ref<engine::Grid> _Grid;
    FIELDS(_Unfold, _Grid)

    int shown = -1; // none
};

} // namespace game
