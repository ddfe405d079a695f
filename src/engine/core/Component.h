// What a node can do is made of components. A component overrides the hooks that it needs; the others cost nothing.
#pragma once

#include <cstdint>
#include <type_traits>

#include "engine/core/Object.h"
#include "engine/core/Routine.h"

namespace engine
{

class Fields;
class Node;
struct DrawContext;

enum class Hook : std::uint8_t
{
    Update = 1,
    FixedUpdate = 2,
    Animate = 4,
    LateUpdate = 8,
    Draw = 16
};

class Component : public Object
{
public:
    using Parent = Component; // see FIELDS

    // The node that this component belongs to.
    Node& Host() const { return *host; }

    // Own switch, apart from the node's: a disabled component is neither updated nor drawn, but keeps its place.
    bool Enabled() const { return enabled; }
    void SetEnabled(bool on) { enabled = on; }
    bool Overrides(Hook hook) const { return hooks & static_cast<std::uint8_t>(hook); }
    bool IsActive() const { return enabled && awake; } // enabled, on a node that is active with all its parents

    // Takes effect at the end of the frame.
    void Destroy();
    bool IsDestroyed() const;

    // The first step runs at once. Routines end with their component, and when its node is switched off.
    RoutineId StartRoutine(Routine routine);
    void StopRoutine(RoutineId id);
    void StopAllRoutines();

    // Names the fields that a template may set; see Fields.
    virtual void Bind(Fields&) {}

    virtual void OnCreate() {}      // once, inside the activation that first makes the component active
    virtual void OnStart() {}       // once, before its first frame, parents before children
    virtual void OnEnable() {}      // each time the node becomes active
    virtual void OnDisable() {}     // each time it no longer is, and before destruction
    virtual void OnUpdate() {}      // once a frame
    virtual void OnFixedUpdate() {} // once per Clock::fixedStep
    virtual void OnAnimate() {}     // once a frame, after all updates and routines
    virtual void OnLateUpdate() {}  // once a frame, after all animations
    virtual void OnDraw(DrawContext&) {}
    virtual void OnDestroy() {} // once, at the end of the frame, for each component that was created
    virtual void OnPause(bool) {}
    virtual void OnQuit() {}

protected:
    Component() = default;

private:
    friend class Node;
    friend class World;

    Node* host = nullptr;
    std::uint8_t hooks = 0;
    bool enabled = true;
    bool awake = false; // the node is active, and nothing is destroyed; kept, since every frame asks for it
    bool created = false;
    bool started = false;
    bool destroyed = false;
    bool hostsRoutines = false;
};

// Which per-frame hooks a component class overrides.
template <class T> constexpr std::uint8_t HooksOf()
{
    std::uint8_t hooks = 0;
    const auto add = [&hooks](bool overridden, Hook hook)
    {
        if (overridden)
            hooks |= static_cast<std::uint8_t>(hook);
    };
    add(!std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>, Hook::Update);
    add(!std::is_same_v<decltype(&T::OnFixedUpdate), void (Component::*)()>, Hook::FixedUpdate);
    add(!std::is_same_v<decltype(&T::OnAnimate), void (Component::*)()>, Hook::Animate);
    add(!std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>, Hook::LateUpdate);
    add(!std::is_same_v<decltype(&T::OnDraw), void (Component::*)(DrawContext&)>, Hook::Draw);
    return hooks;
}

} // namespace engine
