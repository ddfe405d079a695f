// Draws what the particle system of its node throws to a point of the world: first the burst spreads, then all bend
// towards the target, ever faster. It says when some have arrived, and when none is left.
#pragma once

#include <functional>
#include <vector>

#include "engine/motion/Particles.h"

namespace game
{

class ParticlePath final : public engine::Component
{
public:
    // Switches the node on, with which the system begins.
    void BeginParticlePath(const engine::Vec3& target, std::function<void()> onFinish);

    std::function<void()> OnParticleArriveTarget; // in each frame in which some did

    void Bind(engine::Fields& fields) override;
    void OnLateUpdate() override;

private:
    bool Fly(engine::Particle& particle) const; // true when it has arrived
    bool IsArriveTarget(const engine::Vec3& place) const;

    // In the world, whose height is 2.
    float DestroyDistance = 0.05f;
    float CheckPosDistance = 0.1f; // for those that have passed the target
    float DelayMoveTime = 0.2f;    // seconds

    engine::Ref<engine::Particles> particles;
    std::vector<engine::Particle> buffer;
    engine::Vec3 targetPos{0, 0, 0};
    std::function<void()> finishHandler; // none when it was called
};

} // namespace game
