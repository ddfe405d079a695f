// A node that can be tapped. It has one handler: setting another replaces it. While it is pressed it shrinks a little,
// and so do the nodes that follow it. A node without a Collider gets one of the size of its widget.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/widgets/Touch.h"

namespace engine
{

class Button final : public Component, public TouchListener
{
public:
    using Handler = std::function<void(Node& tapped)>;
    // What one tap too many would do. The SlipGuard keeps those away that do harm.
    enum class Slip
    {
        Harmless,
        Undoes, // what the first one has done
        Pays
    };

    // The node's button, made when it has none.
    static Button& Of(Node& node) { return Need<Button>(node); }

    void SetClick(Handler value, Slip tooMany = Slip::Harmless) // none: taps do nothing
    {
        handler = std::move(value);
        slip = tooMany;
    }
    Slip WhatSlipDoes() const { return slip; }
    void Click();

    void Bind(Fields& fields) override { fields.Optional("follow", followers); }
    void OnCreate() override;
    void OnAnimate() override;
    void OnDisable() override;
    void OnPress(bool down) override;
    void OnTap() override { Click(); }

private:
    struct Shrinking
    {
        Ref<Node> node;
        Vec3 rest, shown;
    };

    void Shrink(float value);

    Handler handler;
    Slip slip = Slip::Harmless;
    std::vector<Ref<Node>> followers;
    std::vector<Shrinking> shrinking; // empty at rest
    float scale = 1;
    bool pressed = false;
    double shownUntil = 0; // that it is pressed, however short the click
};

} // namespace engine
