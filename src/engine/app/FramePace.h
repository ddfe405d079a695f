// How a window keeps its pace: about 60 pictures a second are enough, and each stays for equally many refreshes of the
// screen, however fast that is.
#pragma once

namespace engine
{

// Seconds to rest before the next frame. The last one was so much work, and took so long together with its wait for the
// screen, if that waits at all; the screen has so many refreshes a second.
float RestAfterFrame(float work, float spent, int refreshRate);

} // namespace engine
