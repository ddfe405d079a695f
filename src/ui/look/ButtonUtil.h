// Shows what can't be used now in grey.
#pragma once

#include "engine/widgets/Sprite.h"

namespace game::ButtonUtil
{

// A button that is off is grey and takes no taps. What lies below its node keeps its colours.
void SetButtonState(engine::Node& button, bool on);

// The same for the green buttons that pay: the kit has a grey one.
void SetPayState(engine::Sprite& button, bool on);

// Only the look: a locked thing can still be tapped to hear why.
void SetSpriteState(engine::Node& node, bool on);

} // namespace game::ButtonUtil
