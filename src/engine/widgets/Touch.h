// How a node learns of the finger. A touch goes to the topmost node with a Collider; all components of that node which
// are TouchListeners are told, in their order. An exception that leaves one of them is logged, and the next is told.
#pragma once

#include <functional>

#include "engine/core/Node.h"

namespace engine
{

class TouchListener
{
public:
    virtual ~TouchListener() = default;

    virtual void OnPress(bool) {}    // the finger went down here; it went up again, or became a drag
    virtual void OnTap() {}          // down and up on this node
    virtual void OnDragOver(bool) {} // something that is dragged came over this node; it left again, or was let go
};

// Closes its node and all below it to touches, as for a window that is about to go. They still cover what lies below.
class TouchLock final : public Component
{
public:
    void Open() { SetEnabled(false); }
    void Close()
    {
        isSeen = {};
        SetEnabled(true);
    }
    // For what has come by itself: it opens as soon as the player has seen that. See SlipGuard.
    void CloseUntilSeen();
    // Also closed whenever this holds, for what refuses now and then: a tap there isn't even heard.
    void CloseWhile(std::function<bool()> value)
    {
        refuses = std::move(value);
        Open();
    }
    bool IsClosed() const { return Enabled() || (refuses && refuses()); }

    void OnUpdate() override;

private:
    std::function<bool()> refuses;
    std::function<bool()> isSeen; // then it opens
};

} // namespace engine
