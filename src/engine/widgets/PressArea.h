// Tells when the finger goes down on its node and when it leaves: for what goes on while a button is held. A node
// without a Collider gets one of the size of its widget.
#pragma once

#include <functional>

#include "engine/widgets/Touch.h"

namespace engine
{

class PressArea final : public Component, public TouchListener
{
public:
    using Handler = std::function<void(Node& node, bool pressed)>;

    // The node's press area, made when it has none.
    static PressArea& Of(Node& node) { return Need<PressArea>(node); }

    void SetPress(Handler value) { handler = std::move(value); }

    // The holder has acted on the present press already: its end is no tap, and it no longer becomes a drag.
    void SkipTap() { tapSkipped = pressed; }
    bool TapSkipped() const { return tapSkipped; }

    void OnCreate() override;
    void OnDisable() override { OnPress(false); }
    void OnPress(bool down) override;

private:
    Handler handler;
    bool pressed = false;
    bool tapSkipped = false;
};

} // namespace engine
