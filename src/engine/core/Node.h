// A place in the scene tree: name, transform, children and components.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace engine
{

class Node final : public Object
{
public:
    // A node outside the scene; it comes alive when a parent takes it in.
    static std::unique_ptr<Node> Make(std::string_view name);
    ~Node() override;

    const std::string& Name() const { return name; }
    void SetName(std::string_view text) { name = text; }
    const std::string& Tag() const { return tag; }
    void SetTag(std::string_view text) { tag = text; }
    std::string Path() const;

    // Two questions: is this node switched on, and is it on together with all its parents?
    bool ActiveSelf() const { return activeSelf; }
    bool ActiveInHierarchy() const { return active; }
    void SetActive(bool on);

    // An undrawn subtree lives on and only leaves the picture (and the reach of taps).
    bool IsDrawn() const { return drawn; }
    void SetDrawn(bool on) { drawn = on; }

    // Takes effect at the end of the frame; the parent's list of children is shorter at once.
    void Destroy();
    void DestroyChildren();
    bool IsDestroyed() const { return destroyed; }

    Node* Parent() const { return parent; }
    bool IsPartOf(const Node& whole) const; // the whole itself, or anything below it
    std::span<const std::unique_ptr<Node>> Children() const { return children; }
    int ChildCount() const { return static_cast<int>(children.size()); }
    Node& Child(int index) const { return *children.at(static_cast<std::size_t>(index)); }
    Node& AddChild(std::string_view childName); // last, at the origin
    Node& AddChild(std::unique_ptr<Node> child);
    void SetParent(Node& newParent, bool keepWorldPlace = false);

    // "Frame/Title": a path of names below this node, inactive nodes included; null when there is none.
    Node* Find(std::string_view path) const;
    // Any depth: a direct child wins, then what the earlier children hold.
    Node* FindDeep(std::string_view childName) const;

    const Vec3& Position() const { return position; }
    void SetPosition(const Vec3& value) { position = value; }
    void SetPosition(float x, float y) { position = {x, y, position.z}; }
    const Vec3& Rotation() const { return rotation; } // degrees; z counter-clockwise, reads back in [0, 360)
    void SetRotation(const Vec3& degrees);
    const Vec3& Scale() const { return scale; }
    void SetScale(const Vec3& value) { scale = value; }
    void SetScale(float value) { scale = {value, value, value}; }

    Affine LocalMatrix() const { return Affine::From(position, rotation, scale); }
    Affine WorldMatrix() const;
    Vec3 WorldPosition() const;
    void SetWorldPosition(const Vec3& value);
    Vec3 WorldScale() const;
    Vec3 ToLocal(const Vec3& worldPoint) const;
    Vec3 ToWorld(const Vec3& localPoint) const;

    template <class T> T& Add() { return static_cast<T&>(Add(std::make_unique<T>(), HooksOf<T>())); }
    Component& Add(std::unique_ptr<Component> component, std::uint8_t hooks);

    std::span<const std::unique_ptr<Component>> Components() const { return components; }

    // The first component of a type, or null.
    template <class T> T* Get() const
    {
        for (const auto& component : components)
        {
            if (auto* found = dynamic_cast<T*>(component.get()); found && !component->IsDestroyed())
                return found;
        }
        return nullptr;
    }
    template <class T> T* GetInParents() const // itself first
    {
        for (const auto* node = this; node; node = node->parent)
        {
            if (auto* found = node->Get<T>())
                return found;
        }
        return nullptr;
    }
    template <class T> T* GetInChildren(bool withInactive = false) const // itself first, then in tree order
    {
        if (auto* found = Get<T>(); found && (withInactive || active))
            return found;
        for (const auto& child : children)
        {
            if (!withInactive && !child->active)
                continue;
            if (auto* found = child->GetInChildren<T>(withInactive))
                return found;
        }
        return nullptr;
    }
    template <class T> std::vector<T*> AllInChildren(bool withInactive = false) const
    {
        std::vector<T*> found;
        Visit(withInactive,
              [&found](const Node& node)
              {
                  for (const auto& component : node.components)
                  {
                      if (auto* match = dynamic_cast<T*>(component.get()); match && !component->IsDestroyed())
                          found.push_back(match);
                  }
              });
        return found;
    }

    template <class F> void Visit(bool withInactive, const F& visitor) const
    {
        if (!withInactive && !active)
            return;
        visitor(*this);
        for (std::size_t i = 0; i < children.size(); ++i) // a visitor may add some
            children[i]->Visit(withInactive, visitor);
    }

private:
    friend class Component;
    friend class World;

    explicit Node(std::string_view name) : name(name) {}

    std::unique_ptr<Node> Detach();
    void RefreshActive();
    void SwitchOn();
    void SwitchOff();
    void SwitchChildren(bool on);
    void Awaken(Component& component);
    void MarkDestroyed();

    std::string name;
    std::string tag = "Untagged";
    bool activeSelf = true;
    bool active = false;
    bool drawn = true;
    bool destroyed = false;
    bool survives = false; // a scene load leaves it alone

    Node* parent = nullptr;
    std::vector<std::unique_ptr<Node>> children;
    std::vector<std::unique_ptr<Component>> components;

    Vec3 position{0, 0, 0};
    Vec3 rotation{0, 0, 0};
    Vec3 scale{1, 1, 1};
};

// A node's component of a kind, added when it has none.
template <class T> T& Need(Node& node)
{
    auto* present = node.Get<T>();
    return present ? *present : node.Add<T>();
}

} // namespace engine
