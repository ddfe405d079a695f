/*
 * Lowers its node once, on creation, by half the notch: 40 for a notch of 80, the middle of what
 * remains.
 */
#include "engine/widgets/SafeArea.h"

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"

namespace engine
{

COMPONENT(SafeArea)

void SafeArea::OnCreate()
{
    Host().SetPosition(Host().Position() - Vec3{0, Screen::Current().notch / 2, 0});
}

float SafeArea::NotchAbove(const Node& node)
{
    return node.GetInParents<SafeArea>() ? Screen::Current().notch : 0;
}

} // namespace engine
