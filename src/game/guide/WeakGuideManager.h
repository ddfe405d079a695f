// Shows a player who has not touched the main screen for a while what is worth doing. The hint goes at the next touch,
// or when something better can be done.
#pragma once

#include <string>
#include <vector>

#include "foundation/Singleton.h"

namespace game
{

// For the window that shows the hint: what could be tapped, the best first, as paths of names on the screen. Nothing in
// the kitchen: a food that a guest wants, or two that can be merged.
struct WeakGuideData
{
    std::vector<std::string> Targets;
};

class WeakGuideManager : public Singleton<WeakGuideManager>
{
public:
    void UpdateWeakGuide(); // once a frame
    static bool ShownWeakGuide();
    static constexpr float GetCheckSeconds() { return 15; } // of quiet before a hint

private:
    float quietTime = 0; // seconds
    std::vector<std::string> hinted;
};

} // namespace game
