// Messages that the phone shows later, while the game does not run. By itself, nothing.
#pragma once

#include <string>

#include "engine/core/Math.h"

namespace engine
{

struct Notification
{
    int seconds = 0; // from now
    std::string title;
    std::string message;
    Color iconColor;
};

class Notifications
{
public:
    virtual ~Notifications() = default;

    virtual void CancelAll() {}
    virtual void Schedule(const Notification&) {} // shown once, beside all others
};

} // namespace engine
