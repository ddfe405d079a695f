// Celebrates a milestone: stars fly from the level-up button to the top of the screen and burst there. It is opened
// with the button's place in the world, lets all taps through and goes by itself.
#include "engine/core/Templates.h"
#include "ui/Window.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

namespace
{

constexpr float boomTime = 1;

class MilestoneAnimView final : public Window
{
    engine::Ref<ParticlePath> _Particle;
    engine::Ref<engine::Node> _Boom, _TopTarget;
    FIELDS(_Particle, _Boom, _TopTarget)

    void OnShowWindow() override
    {
        _Particle->Host().SetWorldPosition(DataAs<engine::Vec3>());
        _Particle->OnParticleArriveTarget = [this] { _Boom->SetActive(true); };
        _Particle->BeginParticlePath(_TopTarget->WorldPosition(), [this] { StartRoutine(CloseAfterBoom()); });
    }

    engine::Routine CloseAfterBoom() const
    {
        co_await engine::Seconds{boomTime};
        Close();
    }
};
COMPONENT(MilestoneAnimView)

} // namespace

} // namespace game
