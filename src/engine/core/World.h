// The scene tree and the order in which a frame passes through it.
//
//     input -> Update -> drawing -> EndFrame
//
// Update: clock; drivers (queues, the game's own frame step); fixed steps; pending starts and updates; due routines;
// animations; late updates. EndFrame: routines that wait for the picture; destruction.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Node.h"

namespace engine
{

class World
{
public:
    static World& Instance();

    Clock& Time() { return clock; }
    RoutineRunner& Routines() { return routines; }

    // The parent of all top-level nodes; it has no name and no transform.
    Node& Root() { return *root; }

    // Active nodes only, in tree order; null when there is none. A path ("Hall/LevelUp") means the nodes with its last
    // name that lie anywhere below the others.
    Node* Find(std::string_view nameOrPath) const;
    std::vector<Node*> All(std::string_view nameOrPath) const;
    std::vector<Node*> AllByTag(std::string_view tag) const;
    template <class T> T* FindComponent() const { return root->GetInChildren<T>(); }

    // Replaces all top-level nodes but the surviving ones at the start of the next frame. False: no such scene.
    using SceneLoader = std::function<bool(Node& parent, std::string_view scene, bool checkOnly)>;
    void SetSceneLoader(SceneLoader loader) { sceneLoader = std::move(loader); }
    bool LoadScene(std::string_view scene);
    const std::string& ActiveScene() const { return activeScene; }
    void SurviveSceneLoads(Node& node) { node.survives = true; } // a top-level node, with all below it

    // A driver runs once a frame, before all updates, in the order in which the drivers were added.
    void AddDriver(std::string_view driverName, std::function<void()> driver);

    void Update(float seconds);
    void EndFrame();
    void Pause(bool on);
    void Quit();

    // Destroys everything at once and starts anew; for tests.
    void Clear();

private:
    friend class Component;
    friend class Node;

    struct Driver
    {
        std::string name;
        std::function<void()> run;
    };
    // Destroyed at the end of the frame: a node with all below it, or a single component.
    struct Leaving
    {
        std::unique_ptr<Node> node;
        Ref<Component> component;
    };
    using HookList = std::vector<Component*>;

    World();

    void Enlist(Component& component);
    void StartPending();
    void Run(const HookList& list, void (Component::*hook)(), std::string_view step);
    void SwitchScene();
    static void SayGoodbye(Component& component);
    static void SayGoodbye(Node& node);
    void Purge();

    Clock clock;
    RoutineRunner routines;
    std::unique_ptr<Node> root;
    std::vector<Driver> drivers;
    SceneLoader sceneLoader;
    std::string activeScene, nextScene;
    bool paused = false;

    HookList updates, fixedUpdates, animations, lateUpdates;
    std::vector<Ref<Component>> toStart;
    std::vector<Leaving> leaving;
};

void LogFailure(const Component& where, std::string_view step);
void LogFailure(std::string_view where, std::string_view step);

// The place where errors end: what leaves the body is logged with the object's path, and the game goes on.
// False when an error was caught. Where: a component, or a text.
template <class Where, class F> bool Contain(const Where& where, std::string_view step, F&& body)
{
    try
    {
        body();
        return true;
    }
    catch (...)
    {
        LogFailure(where, step);
        return false;
    }
}

// The game's time in seconds; see Clock.
inline double Now()
{
    return World::Instance().Time().Now();
}

// Seconds since a moment.
inline float Since(double moment)
{
    return World::Instance().Time().Since(moment);
}

} // namespace engine
