// A speech bubble that says what a reward is good for, for windows that list rewards: a tap on the reward shows it, a
// tap on the bubble hides it.
#pragma once

#include "config/RewardModel.h"
#include "engine/widgets/Label.h"

namespace game
{

class RewardToastItem final : public engine::Component
{
public:
    // Over a point of the world: the reward that was tapped.
    void Show(const engine::Vec3& place, RewardType type, int id) const;

    void OnCreate() override;

private:
    engine::Ref<engine::Label> _TypeLabel, _ToastLabel;
    engine::Ref<engine::Node> _IconBtn; // the bubble
    engine::Ref<engine::Node> _Texts;
    FIELDS(_TypeLabel, _ToastLabel, _IconBtn, _Texts)
};

} // namespace game
