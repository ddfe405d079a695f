// A switch: each tap turns it over. It shows one node while it is on and, if wanted, another while it is off.
#pragma once

#include "engine/core/Fields.h"
#include "engine/widgets/Handlers.h"
#include "engine/widgets/Touch.h"

namespace engine
{

class Toggle final : public Component, public TouchListener
{
public:
    bool Value() const { return value; }
    void SetValue(bool on);
    // Handlers add up; they hear of the player's taps only.
    void AddChange(std::function<void(bool on)> handler) { changes.Add(std::move(handler)); }

    void Bind(Fields& fields) override;
    void OnCreate() override;
    void OnTap() override;

private:
    Ref<Node> onMark, offMark;
    Handlers<bool> changes;
    bool value = false;
};

} // namespace engine
