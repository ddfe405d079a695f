/*
 * Turns touches into a handler's call and a short shrinking of the node and its followers. A press
 * notes their sizes, each frame then moves one common scale towards its goal, and the notes go
 * once the scale is back at 1.
 */
#include "engine/widgets/Button.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Collider.h"

namespace engine
{

namespace
{

COMPONENT(Button)

constexpr float pressedScale = 0.94f;
constexpr float scaleSpeed = 1; // a second
constexpr float leastShown = 0.06f;

} // namespace

void Button::OnCreate()
{
    Need<Collider>(Host());
}

void Button::Click()
{
    // The handler may set another one, so it runs as a copy.
    if (const auto current = handler)
        current(Host());
}

void Button::OnPress(bool down)
{
    pressed = down;
    if (!down)
        return;
    shownUntil = Now() + leastShown;
    // While the nodes are still growing back, their sizes at rest are already noted. Noting them
    // again would take a shrunken size for the full one.
    if (!shrinking.empty())
        return;
    shrinking.push_back({Host(), Host().Scale(), Host().Scale()});
    for (const auto& follower : followers)
    {
        if (follower)
            shrinking.push_back({follower, follower->Scale(), follower->Scale()});
    }
}

void Button::OnAnimate()
{
    if (shrinking.empty())
        return;
    const float step = World::Instance().Time().Delta() * scaleSpeed;
    const bool isShown = pressed || Now() < shownUntil;
    Shrink(isShown ? std::max(scale - step, pressedScale) : std::min(scale + step, 1.0f));
    if (!isShown && scale == 1)
        shrinking.clear();
}

void Button::OnDisable()
{
    pressed = false;
    // This writes the full sizes back, so it has to come before the notes are cleared.
    Shrink(1);
    shrinking.clear();
}

void Button::Shrink(float value)
{
    scale = value;
    // A node that something else scales meanwhile is left to it.
    std::erase_if(shrinking, [](const Shrinking& entry) { return !entry.node || entry.node->Scale() != entry.shown; });
    for (auto& [node, rest, shown] : shrinking)
    {
        shown = {rest.x * scale, rest.y * scale, rest.z};
        node->SetScale(shown);
    }
    // At a scale of 0.94 the area grows by 1 / 0.94, about 1.064, and so keeps its size.
    if (auto* collider = Host().Get<Collider>())
        collider->SetGrowth(shrinking.empty() ? 1 : 1 / scale);
}

} // namespace engine
