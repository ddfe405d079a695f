/*
 * Keeps the tree of nodes, in which a parent owns its children and a node owns its components.
 * Each node stores whether it is active; a change runs from the top down, components before
 * children, and calls their hooks, which may themselves change the tree. A destroyed node leaves
 * its parent at once, but the World takes it over, so that code still running in it keeps its
 * object. World places are not stored but worked out from the chain of parents on each call.
 */
#include "engine/core/Node.h"

#include <algorithm>
#include <cmath>

#include "engine/core/World.h"

namespace engine
{

std::unique_ptr<Node> Node::Make(std::string_view name)
{
    return std::unique_ptr<Node>(new Node(name));
}

Node::~Node() = default;

std::string Node::Path() const
{
    // A parent with an empty name is left out, so paths don't begin with a slash.
    if (!parent || parent->name.empty())
        return name;
    return parent->Path() + '/' + name;
}

void Node::SetActive(bool on)
{
    activeSelf = on;
    RefreshActive();
}

void Node::RefreshActive()
{
    // Without a parent a node stays off here, so one fresh from Make wakes only when it is put
    // below an active node.
    const bool on = activeSelf && parent && parent->active;
    if (on && !active)
        SwitchOn();
    else if (!on && active)
        SwitchOff();
}

void Node::SwitchOn()
{
    active = true;
    // All flags are set before the first hook runs, so that a hook finds its neighbours awake
    // already.
    for (const auto& component : components)
        component->awake = !component->IsDestroyed();
    const auto present = components.size(); // what they add wakes up by itself
    // Goes by index, since a hook may add components and so move the list; it stops when a hook
    // switches the node off.
    for (std::size_t i = 0; active && i < present; ++i)
        Awaken(*components[i]);

    SwitchChildren(true);
}

void Node::SwitchOff()
{
    active = false;
    for (const auto& component : components)
        component->awake = false;
    for (std::size_t i = 0; i < components.size(); ++i)
    {
        auto& component = *components[i];
        component.StopAllRoutines();
        if (component.created)
            Contain(component, "OnDisable", [&] { component.OnDisable(); });
    }
    SwitchChildren(false);
}

// A hook may add, remove or switch children, so the list is read anew after each of them.
void Node::SwitchChildren(bool on)
{
    for (std::size_t i = 0; active == on && i < children.size();)
    {
        auto* child = children[i].get();
        if (on && child->activeSelf && !child->active)
            child->SwitchOn();
        else if (!on && child->active)
            child->SwitchOff();
        // If the list has shifted, the search starts over. With A, B, C, when B's hook removes A,
        // place 1 holds C and not B, so i returns to 0; B is skipped then, being switched already,
        // and C follows.
        i = i < children.size() && children[i].get() == child ? i + 1 : 0;
    }
}

void Node::Awaken(Component& component)
{
    if (!component.created)
    {
        // Set before the hook, so that switching the node off and on inside OnCreate doesn't
        // create the component twice.
        component.created = true;
        World::Instance().Enlist(component);
        Contain(component, "OnCreate", [&] { component.OnCreate(); });
    }
    if (!component.started)
        World::Instance().toStart.emplace_back(component);
    // OnCreate may have switched the node off.
    if (active)
        Contain(component, "OnEnable", [&] { component.OnEnable(); });
}

void Node::Destroy()
{
    if (destroyed || !parent)
        return;
    // Holds the node until the World takes it; if the result were dropped, the node would be
    // deleted while this method still runs.
    auto self = Detach();
    MarkDestroyed();
    World::Instance().leaving.push_back({std::move(self), {}});
}

void Node::DestroyChildren()
{
    // Each Destroy takes the front child off the list, which ends the loop. Below a destroyed node
    // the children are marked too, and their Destroy would return without leaving the list, so the
    // loop would never end.
    while (!destroyed && !children.empty()) // else they go together with this node
        children.front()->Destroy();
}

void Node::MarkDestroyed()
{
    destroyed = true;
    for (const auto& component : components)
    {
        component->awake = false;
        component->StopAllRoutines();
    }
    for (const auto& child : children)
        child->MarkDestroyed();
}

// Needs a parent. The pointer to it is left as it was; SetParent replaces it right after.
std::unique_ptr<Node> Node::Detach()
{
    auto& siblings = parent->children;
    const auto place = std::ranges::find(siblings, this, &std::unique_ptr<Node>::get);
    auto self = std::move(*place);
    siblings.erase(place);
    return self;
}

Node& Node::AddChild(std::string_view childName)
{
    return AddChild(Make(childName));
}

Node& Node::AddChild(std::unique_ptr<Node> child)
{
    auto& added = *children.emplace_back(std::move(child));
    // Must come before RefreshActive, which asks the parent whether it is active.
    added.parent = this;
    if (destroyed)
        added.MarkDestroyed();
    added.RefreshActive();
    return added;
}

bool Node::IsPartOf(const Node& whole) const
{
    return this == &whole || (parent && parent->IsPartOf(whole));
}

void Node::SetParent(Node& newParent, bool keepWorldPlace)
{
    // A node counts as part of itself, so this refuses the node as well as anything below it.
    // Otherwise the parents would form a ring, and walks up the tree would not end.
    if (newParent.IsPartOf(*this))
        throw std::logic_error(Path() + " can't be put below itself");
    if (destroyed)
        return;
    // Both are read while the old parent still counts.
    const auto world = WorldPosition();
    const auto worldScale = WorldScale();
    auto self = Detach();
    parent = &newParent;
    newParent.children.push_back(std::move(self));
    if (newParent.destroyed)
        MarkDestroyed();
    if (keepWorldPlace)
    {
        const auto outer = newParent.WorldScale();
        SetWorldPosition(world);
        // A world scale of 2 below an outer scale of 4 needs 0.5 here. An outer scale of 0 can't
        // be divided out and gives 1. The rotation stays as it was, relative to the new parent.
        scale = {outer.x != 0 ? worldScale.x / outer.x : 1, outer.y != 0 ? worldScale.y / outer.y : 1, scale.z};
    }
    RefreshActive();
}

Node* Node::Find(std::string_view path) const
{
    const auto slash = path.find('/');
    const auto first = path.substr(0, slash);
    for (const auto& child : children)
    {
        if (child->name != first)
            continue;
        if (slash == std::string_view::npos)
            return child.get();
        // Siblings may share a name, so when the rest of the path fails below one, the next is
        // tried.
        if (auto* found = child->Find(path.substr(slash + 1)))
            return found;
    }
    return nullptr;
}

Node* Node::FindDeep(std::string_view childName) const
{
    // Direct children go before deeper ones; after that, each branch is searched to its end before
    // the next.
    for (const auto& child : children)
    {
        if (child->name == childName)
            return child.get();
    }
    for (const auto& child : children)
    {
        if (auto* found = child->FindDeep(childName))
            return found;
    }
    return nullptr;
}

void Node::SetRotation(const Vec3& degrees)
{
    const auto turn = std::fmod(degrees.z, 360.0f);
    // fmod keeps the sign, so -90 becomes 270. Only z is brought into one turn.
    rotation = {degrees.x, degrees.y, turn < 0 ? turn + 360 : turn};
}

Affine Node::WorldMatrix() const
{
    auto matrix = LocalMatrix();
    for (const auto* above = parent; above; above = above->parent)
        matrix = above->LocalMatrix() * matrix;
    return matrix;
}

Vec3 Node::WorldPosition() const
{
    return {WorldMatrix().origin, 0};
}

void Node::SetWorldPosition(const Vec3& value)
{
    // Below a parent the z of value is dropped, and a parent flattened to a line or point gives 0,
    // 0.
    position = parent ? parent->ToLocal(value) : value;
}

Vec3 Node::WorldScale() const
{
    auto product = scale;
    // Multiplies the scales alone: a parent turned by 90 degrees does not swap x and y.
    for (const auto* above = parent; above; above = above->parent)
        product *= above->scale;
    return product;
}

Vec3 Node::ToLocal(const Vec3& worldPoint) const
{
    return {WorldMatrix().Inverse().Point({worldPoint.x, worldPoint.y}), 0};
}

Vec3 Node::ToWorld(const Vec3& localPoint) const
{
    return {WorldMatrix().Point({localPoint.x, localPoint.y}), 0};
}

Component& Node::Add(std::unique_ptr<Component> component, std::uint8_t hooks)
{
    auto& added = *components.emplace_back(std::move(component));
    added.host = this;
    added.hooks = hooks;
    added.awake = active && !destroyed;
    // The host must be set by now, since the hooks may use it. On a node that is off, SwitchOn
    // does this later.
    if (active)
        Awaken(added);
    return added;
}

} // namespace engine
