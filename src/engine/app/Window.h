// Plays a game in a window of the desktop, until the player closes it.
#pragma once

#include <functional>
#include <string>

namespace engine
{

struct WindowOptions
{
    std::string title;
    std::string iconAtlas, icon;   // the sprite that stands for it on the desktop
    int width = 540, height = 960; // its shape; at least half of that
    // What to say where there is no screen.
    std::string withoutScreen;
};

// Returns the exit status of the program. The window button, Ctrl-C and a termination signal all end the game in order,
// with everything saved.
int RunInWindow(const WindowOptions& options, const std::function<void()>& start);

} // namespace engine
