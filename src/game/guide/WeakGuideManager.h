// Shows a player who has not touched the main screen for a while what is worth doing. The hint goes at a touch
// elsewhere, or when something better can be done.
#pragma once

#include "foundation/Singleton.h"
#include "game/guide/Hints.h"

namespace game
{

// For the window that shows the hint: the first of these whose button is on the screen.
struct WeakGuideData
{
    std::vector<Hint> Hints;
};

class WeakGuideManager : public Singleton<WeakGuideManager>
{
public:
    void UpdateWeakGuide(); // once a frame
    static bool ShownWeakGuide();
    static constexpr float GetCheckSeconds() { return 15; } // of quiet before a hint

private:
    float quietTime = 0; // seconds
    std::vector<Hint> hinted;
};

} // namespace game
