#include "engine/app/FramePace.h"

#include <algorithm>

namespace engine
{

float RestAfterFrame(float work, float spent, int refreshRate)
{
    const float refresh = 1 / static_cast<float>(refreshRate);
    const auto each = static_cast<float>(std::max(refreshRate / 55, 1)); // refreshes a picture
    const bool screenWaits = spent > 0.4f * refresh;
    // A screen that waits does the last part itself, and exactly. The next frame must be ready for it.
    const float rest =
        screenWaits ? std::min((each - 0.75f) * refresh, (each - 0.25f) * refresh - work) : each * refresh - spent;
    return rest < refresh / 2 ? 0 : rest;
}

} // namespace engine
