// Buttons that can't be used now.
#pragma once

#include "engine/core/Node.h"

namespace game::ButtonUtil
{

// A button that is off is grey and takes no taps. What lies below its node keeps its colours.
void SetButtonState(engine::Node& button, bool on);

// Only the taps: the price on it already says why.
void SetTappable(const engine::Node& button, bool on);

// Only the look: a locked thing can still be tapped to hear why.
void SetSpriteState(engine::Node& node, bool on);

} // namespace game::ButtonUtil
