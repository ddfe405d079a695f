/*
 * Reports only changes of the press, so disabling after a release tells nothing; a new press
 * clears the skipped tap, a release keeps it.
 */
#include "engine/widgets/PressArea.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

COMPONENT(PressArea)

void PressArea::OnCreate()
{
    Need<Collider>(Host());
}

void PressArea::OnPress(bool down)
{
    if (pressed == down)
        return;
    pressed = down;
    if (down)
        tapSkipped = false;
    if (const auto current = handler)
        current(Host(), down);
}

} // namespace engine
