/*
 * Drives the tree of nodes and components through each frame and decides when what was destroyed
 * is really freed. Components stand as plain pointers in one list per hook, and Run calls them
 * from there; Purge takes them out before it frees them. A scene change is only noted when asked
 * for and carried out in the next Update. Hooks, drivers and the loading of a scene run inside
 * Contain, so an exception from one of them does not stop the frame.
 */
#include "engine/core/World.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>

namespace engine
{

namespace
{

std::string ClassName(const Component& component)
{
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(component).name(), nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : "component";
}

std::string CurrentFailure()
{
    // Throws the exception in hand once more to learn its type. This works only while a catch
    // block is running, as in Contain; elsewhere the bare throw would end the program.
    try
    {
        throw;
    }
    catch (const std::exception& failure)
    {
        return failure.what();
    }
    catch (...)
    {
        return "unknown error";
    }
}

// Visits all active nodes below one, in tree order, until the visitor says true.
template <class F> bool VisitActive(const Node& below, const F& visitor)
{
    return std::ranges::any_of(
        below.Children(), [&](const auto& child)
        { return child->ActiveInHierarchy() && (visitor(*child) || VisitActive(*child, visitor)); });
}

bool IsMeant(const Node& node, std::string_view path)
{
    const auto slash = path.rfind('/');
    if (node.Name() != path.substr(slash + 1)) // all of it when there is no slash
        return false;
    if (slash == std::string_view::npos)
        return true;
    // Climbs on past a name that fits but lies in the wrong place: for A/B/C, a B without an A
    // above it does not end the search for a B higher up.
    const auto* above = node.Parent();
    while (above && !IsMeant(*above, path.substr(0, slash)))
        above = above->Parent();
    return above;
}

} // namespace

void LogFailure(const Component& where, std::string_view step)
{
    LogError("{} ({}), {}: {}", where.Host().Path(), ClassName(where), step, CurrentFailure());
}

void LogFailure(std::string_view where, std::string_view step)
{
    LogError("{}, {}: {}", where, step, CurrentFailure());
}

World& World::Instance()
{
    static auto* world = new World;
    return *world;
}

World::World() : root(Node::Make(""))
{
    root->active = true;
}

Node* World::Find(std::string_view nameOrPath) const
{
    Node* found = nullptr;
    VisitActive(*root,
                [&](Node& node)
                {
                    if (IsMeant(node, nameOrPath))
                        found = &node;
                    return found != nullptr;
                });
    return found;
}

std::vector<Node*> World::All(std::string_view nameOrPath) const
{
    std::vector<Node*> found;
    VisitActive(*root,
                [&](Node& node)
                {
                    if (IsMeant(node, nameOrPath))
                        found.push_back(&node);
                    return false;
                });
    return found;
}

std::vector<Node*> World::AllByTag(std::string_view tag) const
{
    std::vector<Node*> found;
    VisitActive(*root,
                [&](Node& node)
                {
                    if (node.Tag() == tag)
                        found.push_back(&node);
                    return false;
                });
    return found;
}

bool World::LoadScene(std::string_view scene)
{
    // The loader is only asked here whether the scene exists. A second request before the next
    // frame replaces the first, and a failed one leaves it standing.
    if (!sceneLoader || !sceneLoader(*root, scene, true))
    {
        LogError("there is no scene '{}'", scene);
        return false;
    }
    nextScene = scene;
    return true;
}

void World::SwitchScene()
{
    // nextScene is emptied first, so a LoadScene from an OnDestroy hook or from the loading itself
    // waits for the next Update instead of being lost.
    activeScene = std::exchange(nextScene, {});
    for (int i = root->ChildCount() - 1; i >= 0; --i)
    {
        if (!root->Child(i).survives)
            root->Child(i).Destroy();
    }
    Purge();
    Contain(activeScene, "loading", [this] { sceneLoader(*root, activeScene, false); });
}

void World::AddDriver(std::string_view driverName, std::function<void()> driver)
{
    drivers.emplace_back(std::string(driverName), std::move(driver));
}

void World::Enlist(Component& component)
{
    const auto add = [&component](Hook hook, HookList& list)
    {
        if (component.hooks & static_cast<std::uint8_t>(hook))
            list.push_back(&component);
    };
    add(Hook::Update, updates);
    add(Hook::FixedUpdate, fixedUpdates);
    add(Hook::Animate, animations);
    add(Hook::LateUpdate, lateUpdates);
}

void World::StartPending()
{
    for (std::size_t i = 0; i < toStart.size(); ++i) // a start may bring further ones
    {
        auto* component = toStart[i].Get();
        if (!component || component->started || component->IsDestroyed() || !component->host->ActiveInHierarchy())
            continue; // one that is off starts when it is switched on again
        // Set before the call: a component whose OnStart throws still counts as started and gets
        // its updates.
        component->started = true;
        Contain(*component, "OnStart", [&] { component->OnStart(); });
    }
    toStart.clear();
}

void World::Run(const HookList& list, void (Component::*hook)(), std::string_view step)
{
    // By index, as a hook may enlist components and move the list. Those come up at the end but
    // are passed over until StartPending has started them.
    for (std::size_t i = 0; i < list.size(); ++i)
    {
        auto& component = *list[i];
        if (component.started && component.IsActive())
            Contain(component, step, [&] { (component.*hook)(); });
    }
}

void World::Update(float seconds)
{
    const int fixedSteps = clock.Advance(seconds);
    if (!nextScene.empty())
        SwitchScene();
    for (std::size_t i = 0; i < drivers.size(); ++i)
        Contain(drivers[i].name, "frame step", drivers[i].run);

    StartPending();
    for (int i = 0; i < fixedSteps; ++i)
        Run(fixedUpdates, &Component::OnFixedUpdate, "OnFixedUpdate");
    StartPending();
    Run(updates, &Component::OnUpdate, "OnUpdate");
    routines.ResumeDue();
    // Something added in OnUpdate is started here, so its OnAnimate and OnLateUpdate still run in
    // this frame, while its first OnUpdate comes in the next.
    StartPending();
    Run(animations, &Component::OnAnimate, "OnAnimate");
    Run(lateUpdates, &Component::OnLateUpdate, "OnLateUpdate");
    StartPending(); // nothing is drawn before its start
}

void World::EndFrame()
{
    // Routines may still destroy things here, so they come before Purge. FreeEnded follows once
    // more because Purge returns early when nothing leaves.
    routines.ResumeEndOfFrame();
    Purge();
    routines.FreeEnded();
}

void World::SayGoodbye(Component& component)
{
    // A component destroyed by itself and then again with its node says goodbye once; one that was
    // never created gets no hooks at all.
    if (!std::exchange(component.created, false))
        return;
    if (component.host->active)
        Contain(component, "OnDisable", [&] { component.OnDisable(); });
    Contain(component, "OnDestroy", [&] { component.OnDestroy(); });
}

// A hook may add components and children.
void World::SayGoodbye(Node& node)
{
    if (node.active)
        node.SwitchOff();
    for (std::size_t i = 0; i < node.components.size(); ++i)
        SayGoodbye(*node.components[i]);
    for (std::size_t i = 0; i < node.children.size(); ++i)
        SayGoodbye(*node.children[i]);
}

void World::Purge()
{
    if (leaving.empty())
        return;
    // All hooks run before anything is freed, and they may destroy more.
    for (std::size_t i = 0; i < leaving.size(); ++i)
    {
        // The pointer is taken out first, since a hook may lengthen the list and move its entries;
        // the node itself stays where it is.
        if (auto* node = leaving[i].node.get())
            SayGoodbye(*node);
        else if (auto* component = leaving[i].component.Get())
            SayGoodbye(*component);
    }

    routines.FreeEnded();
    // These lists don't notice when a component dies, so its pointers must go before it is freed.
    for (auto* list : {&updates, &fixedUpdates, &animations, &lateUpdates})
        std::erase_if(*list, [](const Component* component) { return component->IsDestroyed(); });
    // The old list lives until the loop is over, and its nodes with it. So the host of a single
    // component is still there even when that node is leaving too.
    for (const auto& [node, component] : std::exchange(leaving, {}))
    {
        if (auto* gone = component.Get())
            std::erase_if(gone->host->components, [gone](const auto& own) { return own.get() == gone; });
    }
}

void World::Pause(bool on)
{
    if (paused == on)
        return;
    paused = on;
    for (auto* component : root->AllInChildren<Component>())
        Contain(*component, "OnPause", [&] { component->OnPause(on); });
}

void World::Quit()
{
    for (auto* component : root->AllInChildren<Component>())
        Contain(*component, "OnQuit", [&] { component->OnQuit(); });
}

void World::Clear()
{
    // Surviving nodes go as well. What their last hooks ask for, such as another scene, is wiped
    // with the rest below.
    for (int i = root->ChildCount() - 1; i >= 0; --i)
        root->Child(i).Destroy();
    Purge();
    toStart.clear();
    drivers.clear();
    sceneLoader = nullptr;
    activeScene.clear();
    nextScene.clear();
    paused = false;
    clock = {};
}

} // namespace engine
