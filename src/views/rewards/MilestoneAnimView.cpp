// Celebrates a milestone: stars fly from the level-up button to the milestone bar of the main screen, and burst there.
// Where there is no bar to see, they fly to the level that was raised. It is opened with the places of button and level
// in the world, lets all taps through and goes by itself.
#include "engine/core/Templates.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

namespace
{

constexpr float boomTime = 1;

// None where the player sees no milestone bar.
const engine::Node* MilestoneBadge()
{
    for (const auto screen : {WindowID::MainView, WindowID::EventMainView})
    {
        const auto* window = WindowControlUtil::GetWindowObject(screen);
        const auto* bar = window ? window->FindDeep("Milestones") : nullptr;
        const auto* badge = bar ? bar->FindDeep("Badge") : nullptr;
        if (badge && badge->ActiveInHierarchy())
            return badge;
    }
    return nullptr;
}

class MilestoneAnimView final : public WindowBase
{
    engine::Ref<ParticlePath> _Particle;
    engine::Ref<engine::Node> _Boom, _Target;
    FIELDS(_Particle, _Boom, _Target)

    void OnShowWindow() override
    {
        const auto& [start, level] = DataAs<std::pair<engine::Vec3, engine::Vec3>>();
        const auto* badge = MilestoneBadge();
        const auto end = badge ? badge->WorldPosition() : level;
        _Particle->Host().SetWorldPosition(start);
        _Target->SetWorldPosition(end);
        _Particle->OnParticleArriveTarget = [this] { _Boom->SetActive(true); };
        _Particle->BeginParticlePath(end, [this] { StartRoutine(CloseAfter(boomTime)); });
    }
};
COMPONENT(MilestoneAnimView)

} // namespace

} // namespace game
