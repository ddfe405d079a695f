// Celebrates a milestone: stars fly from the level-up button to the level that it has raised, and burst there. It is
// opened with both places in the world, lets all taps through and goes by itself.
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
    engine::Ref<engine::Node> _Boom, _Target;
    FIELDS(_Particle, _Boom, _Target)

    void OnShowWindow() override
    {
        const auto& [start, end] = DataAs<std::pair<engine::Vec3, engine::Vec3>>();
        _Particle->Host().SetWorldPosition(start);
        _Target->SetWorldPosition(end);
        _Particle->OnParticleArriveTarget = [this] { _Boom->SetActive(true); };
        _Particle->BeginParticlePath(end, [this] { StartRoutine(CloseAfterBoom()); });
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
