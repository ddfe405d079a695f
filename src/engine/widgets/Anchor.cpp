#include "engine/widgets/Anchor.h"

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(Anchor)

void Anchor::OnAnimate()
{
    const auto beyond = Screen::Current().UnitSize() - Vec2{Screen::designWidth, Screen::designHeight};
    const auto wanted = beyond * (ShareOf(side) - Vec2{0.5f, 0.5f});
    if (wanted == applied)
        return;
    Host().SetPosition(Host().Position() + Vec3{wanted - applied, 0});
    applied = wanted;
}

} // namespace engine
