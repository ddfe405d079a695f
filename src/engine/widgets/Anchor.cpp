/*
 * Moves a node by a share of what the screen has beyond its design size, less the notch. Only the
 * difference to the last shift is added, so other movements of the node survive.
 */
#include "engine/widgets/Anchor.h"

#include "engine/core/Templates.h"
#include "engine/widgets/SafeArea.h"

namespace engine
{

COMPONENT(Anchor)

void Anchor::OnCreate()
{
    notch = SafeArea::NotchAbove(Host());
    OnAnimate();
}

void Anchor::OnAnimate()
{
    const auto beyond = Screen::Current().BeyondDesign() - Vec2{0, notch};
    const auto wanted = beyond * (ShareOf(side) - Vec2{0.5f, 0.5f});
    if (wanted == applied)
        return;
    Host().SetPosition(Host().Position() + Vec3{wanted - applied, 0});
    applied = wanted;
}

} // namespace engine
