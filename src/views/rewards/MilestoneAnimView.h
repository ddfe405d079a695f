// Celebrates a milestone: stars fly from the level-up button to the top of the screen and burst there. It is opened
// with the button's place in the world, lets all taps through and goes by itself.
#pragma once

#include "ui/WindowBase.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

class MilestoneAnimView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Routine CloseAfterBoom() const;

    engine::Ref<ParticlePath> _Particle;
    engine::Ref<engine::Node> _Boom, _TopTarget;
};

} // namespace game
