// Tells when a dragged node comes over its own and when it leaves again or is let go. A node without a Collider gets
// one of the size of its widget.
#pragma once

#include "engine/widgets/Handlers.h"
#include "engine/widgets/Touch.h"

namespace engine
{

class DropArea final : public Component, public TouchListener
{
public:
    // The node's drop area, made when it has none.
    static DropArea& Of(Node& node) { return Need<DropArea>(node); }

    // Handlers add up; they get this area's node.
    void AddOver(std::function<void(Node&)> handler) { overs.Add(std::move(handler)); }
    void AddOut(std::function<void(Node&)> handler) { outs.Add(std::move(handler)); }

    void OnCreate() override;
    void OnDragOver(bool over) override { (over ? overs : outs).Tell(*this, Host()); }

private:
    Handlers<Node&> overs, outs;
};

} // namespace engine
