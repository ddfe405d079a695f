// Tells programs that play as a newcomer does where the glove points: the value "pointed".
#pragma once

#include "views/guide/DragHint.h"
#include "views/guide/Hand.h"

namespace game
{

// "x,y" of a tap, or those of both ends of a drag; "none" while the window shows no glove, and once it is gone.
void TellWhatIsPointedAt(engine::Ref<Hand> hand, engine::Ref<DragHint> drag);

} // namespace game
