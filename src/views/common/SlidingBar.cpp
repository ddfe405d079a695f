/*
 * A slide starts where the bar stands, even when it interrupts another.
 */
#include "views/common/SlidingBar.h"

#include "engine/core/Templates.h"

namespace game
{

COMPONENT(SlidingBar)

void SlidingBar::SetValue(float share)
{
    from = std::exchange(hasValue, true) ? bar->Value() : share;
    to = share;
    Replay();
}

} // namespace game
