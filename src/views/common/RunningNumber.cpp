/*
 * A new run starts from what the label shows at that moment, so a change in mid-count goes on
 * without a jump.
 */
#include "views/common/RunningNumber.h"

#include "engine/core/Templates.h"

namespace game
{

COMPONENT(RunningNumber)

void RunningNumber::SetValue(const BigNumber& amount)
{
    from = shown.value_or(amount);
    to = amount;
    Replay();
    if (to > from)
        engine::Bump(label->Host(), 1.2f);
}

void RunningNumber::Apply(float share)
{
    shown = from * (1 - share) + to * share;
    label->SetText(shown->ToString());
}

} // namespace game
