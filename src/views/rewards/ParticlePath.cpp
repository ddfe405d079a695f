/*
 * Pulls the particles of its node to one point and reports their landing. BeginParticlePath stores
 * target and handler and switches the node on; until then OnLateUpdate does nothing. Each frame
 * after that reads the particles, lets Fly move or end each one, and writes them back.
 */
#include "views/rewards/ParticlePath.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "engine/core/World.h"

namespace game
{

COMPONENT(ParticlePath)

void ParticlePath::Bind(engine::Fields& fields)
{
    fields.Optional("DestroyDistance", DestroyDistance).Optional("CheckPosDistance", CheckPosDistance);
    fields.Optional("DelayMoveTime", DelayMoveTime);
}

void ParticlePath::BeginParticlePath(const engine::Vec3& target, std::function<void()> onFinish)
{
    targetPos = target;
    finishHandler = std::move(onFinish);
    particles = Host().Get<engine::Particles>();
    // The target is a place in the world, so the particles' positions must be too.
    particles->SetWorldSpace(true);
    particles->SetLooping(false);
    Host().SetActive(true);
}

void ParticlePath::OnLateUpdate()
{
    if (!particles)
        return;
    if (particles->IsStopped())
    {
        // The handler is emptied before the call, so it runs once although the system stays
        // stopped in later frames.
        if (const auto finish = std::exchange(finishHandler, nullptr))
            finish();
        return;
    }
    buffer.resize(static_cast<std::size_t>(particles->MaxCount()));
    const std::span flying(buffer.data(), static_cast<std::size_t>(particles->Read(buffer)));
    const auto arrived = std::ranges::count_if(flying, [this](auto& particle) { return Fly(particle); });
    particles->Write(flying);
    // Called once a frame, however many land in it.
    if (arrived > 0 && OnParticleArriveTarget)
        OnParticleArriveTarget();
}

bool ParticlePath::Fly(engine::Particle& particle) const
{
    const float age = particle.lifetime - particle.remaining;
    if (age < DelayMoveTime)
        return false;
    if (IsArriveTarget(particle.position))
    {
        particle.remaining = 0;
        return true;
    }
    // The share of the way that it makes in a sixtieth of a second, for frames of any length.
    const float pull = std::min((age - DelayMoveTime) / particle.lifetime, 1.0f);
    // With a pull of 0.5, a frame of 1/30 second gives 1 - 0.5² = 0.75, the same as two frames of
    // 1/60.
    const float step = 1 - std::pow(1 - pull, engine::World::Instance().Time().Delta() * 60);
    particle.position += (targetPos - particle.position) * step;
    return false;
}

bool ParticlePath::IsArriveTarget(const engine::Vec3& place) const
{
    const float distance = glm::distance(place, targetPos);
    const bool comesFromLeft = Host().WorldPosition().x < targetPos.x;
    const bool hasPassed = comesFromLeft ? place.x > targetPos.x : place.x <= targetPos.x;
    return distance < DestroyDistance || (distance < CheckPosDistance && hasPassed);
}

} // namespace game
