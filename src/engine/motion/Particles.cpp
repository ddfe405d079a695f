/*
 * Throws, moves and draws short-lived pictures. Begin opens a run; each frame then moves the
 * living particles, throws the burst and whatever the rate has made due, and closes or repeats the
 * run once its duration is over. Particles live on after throwing has ended. Depending on the
 * world flag they are stored in world or node units, and Throw, Move and OnDraw must all agree on
 * which.
 */
#include "engine/motion/Particles.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/core/Templates.h"
#include "engine/motion/Chance.h"

namespace engine
{

namespace
{

COMPONENT(Particles)

float Pick(const Vec2& range)
{
    return Between(range.x, range.y);
}

} // namespace

void Particles::Bind(Fields& fields)
{
    std::string atlas;
    Renderer::Bind(fields);
    fields("atlas", atlas)("sprite", sprite);
    fields.Optional("play", playsWhenShown).Optional("loop", loop).Optional("world", world).Optional("max", maxCount);
    fields.Optional("burst", burst).Optional("rate", rate).Optional("duration", duration).Optional("life", life);
    fields.Optional("speed", speed).Optional("size", size).Optional("end-size", endSize).Optional("area", area);
    fields.Optional("direction", direction).Optional("spread", spread).Optional("gravity", gravity);
    fields.Optional("spin", spin).Optional("fade", fade).Optional("colors", colors);
    // Throw picks from this list and takes its size less one, so it must not be empty.
    if (colors.empty())
        colors = {engine::Color{}};
    SetSprite(Atlases::Instance().Find(atlas), sprite);
}

void Particles::SetSprite(const Atlas* atlas, std::string_view name)
{
    sprite = name;
    image = atlas ? atlas->Find(name) : nullptr;
}

void Particles::OnEnable()
{
    living.clear();
    // Begin ignores a system that is throwing, so a run cut short earlier has to be closed first.
    throwing = false;
    if (playsWhenShown)
        Begin();
}

void Particles::Play()
{
    for (auto* system : Host().AllInChildren<Particles>())
        system->Begin();
}

void Particles::Begin()
{
    if (throwing)
        return;
    throwing = bursting = true;
    elapsed = due = 0;
    pace.Begin();
}

void Particles::OnAnimate()
{
    const float step = pace.Step();
    // Moving comes before throwing, so new particles are first drawn where they start.
    Move(step);
    if (!throwing)
        return;
    // The burst doesn't depend on the step and already comes in the first frame, when no time
    // passes.
    if (std::exchange(bursting, false))
        Throw(burst);
    elapsed += step;
    // Fractions are carried over: a rate of 30 at 60 frames a second adds 0.5 a frame, which makes
    // one particle every second frame. Whole ones that find no room are dropped, not owed.
    due += rate * step;
    Throw(static_cast<int>(due));
    due -= std::floor(due);
    // Without the check of the step, a duration of 0 would end the run in the very frame it began.
    if (step > 0 && elapsed >= duration)
    {
        // When it loops, the next frame throws the burst again.
        throwing = bursting = loop;
        elapsed = 0;
    }
}

void Particles::Move(float step)
{
    // Gravity is given in the node's units. For particles in the world it is scaled like the node:
    // 400 under a scale of 0.5 pulls with 200.
    const Vec3 pull{0, -gravity * (world ? glm::length(Host().WorldMatrix().y) : 1), 0};
    for (auto& particle : living)
    {
        particle.remaining -= step;
        particle.velocity += pull * step;
        particle.position += particle.velocity * step;
        particle.rotation += particle.spin * step;
    }
    std::erase_if(living, [](const Particle& particle) { return particle.remaining <= 0; });
}

void Particles::Throw(int count)
{
    // Can turn negative when the limit was lowered or Write put back more than it allows; then
    // nothing is thrown.
    count = std::min(count, maxCount - static_cast<int>(living.size()));
    if (count <= 0)
        return;
    living.reserve(static_cast<std::size_t>(maxCount));
    // In the world, place, velocity and size are converted once, here, so later movement of the
    // node doesn't reach them.
    const auto matrix = world ? Host().WorldMatrix() : Affine{};
    const float unit = glm::length(matrix.x);
    for (int i = 0; i < count; ++i)
    {
        const float angle = glm::radians(direction + Between(-spread / 2, spread / 2));
        const auto place = matrix.Point({Between(-area.x / 2, area.x / 2), Between(-area.y / 2, area.y / 2)});
        const auto velocity = matrix.Direction(Vec2{std::cos(angle), std::sin(angle)} * Pick(speed));
        const float lifetime = Pick(life);
        // Cutting off the fraction picks the colour: of three, 2.4 takes the last. The limit below
        // keeps the index inside the list however the float rounds.
        const auto color = static_cast<std::size_t>(Between(0, static_cast<float>(colors.size())));
        living.push_back({{place, 0},
                          {velocity, 0},
                          lifetime,
                          lifetime,
                          Pick(size) * unit,
                          0,
                          Between(-spin, spin),
                          colors[std::min(color, colors.size() - 1)]});
    }
}

int Particles::Read(std::span<Particle> buffer) const
{
    const auto count = std::min(buffer.size(), living.size());
    std::copy_n(living.begin(), count, buffer.begin());
    return static_cast<int>(count);
}

void Particles::Write(std::span<const Particle> changed)
{
    // Replaces the whole list, so particles that did not fit into the buffer of Read are lost.
    living.assign(changed.begin(), changed.end());
    std::erase_if(living, [](const Particle& particle) { return particle.remaining <= 0; });
}

void Particles::OnDraw(DrawContext& context)
{
    if (!image || living.empty() || context.touchOnly)
        return;
    const auto inner = Sorted(context);
    // Particles in the world bypass the node's matrix, as their positions already contain it.
    const auto matrix = world ? context.list.View().WorldToPixels() : context.matrix;
    const auto picture = image->Drawn();
    // Puts the middle of the picture on the particle, so that it turns and shrinks about its
    // centre.
    const Affine fromMiddle{{1, 0}, {0, 1}, image->size / -2.0f};
    auto quads = context.list.Quads(inner, Depth(), *image->page, Look::Normal, static_cast<int>(living.size()));
    for (const auto& particle : living)
    {
        // Runs from 1 at the throw down to 0.
        const float left = particle.remaining / particle.lifetime;
        auto tint = particle.color;
        // With a fade of 0.3, a particle with 0.15 of its life left has half its alpha.
        tint.a *= fade > 0 ? std::min(left / fade, 1.0f) : 1;
        // Size is a width, and the height follows in proportion. A size of 40, a picture 80 wide,
        // an end size of 0.5 and half a life left give 0.5 * 0.75 = 0.375, or 30 units.
        const float scale = particle.size / image->size.x * (endSize + (1 - endSize) * left);
        const auto own = matrix * Affine::From(particle.position, {0, 0, particle.rotation}, {scale, scale, 1});
        picture.Write(quads, own * fromMiddle, Shade(inner, tint));
        quads = quads.subspan(4);
    }
}

} // namespace engine
