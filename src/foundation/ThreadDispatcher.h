// Runs actions and routines on the main thread, for objects that have no frames of their own and for other threads:
//
//     MainThreadDispatcher::Instance().Enqueue(TryLogin());
//
// What was enqueued starts in the dispatcher's next update, in order; so does what it enqueues itself. The start-up
// adds both dispatchers to a node that survives scene loads.
#pragma once

#include <deque>
#include <functional>
#include <mutex>
#include <optional>

#include "engine/core/World.h"

namespace game
{

class ThreadDispatcher : public engine::Component
{
public:
    // From any thread.
    void Enqueue(engine::Routine routine);
    void Enqueue(std::function<void()> action);

    void OnUpdate() override;

private:
    std::optional<engine::Routine> Next();

    std::mutex lock;
    std::deque<engine::Routine> queue;
};

// For what goes on while maps come and go: the login, reports, and the way to another map.
class MainThreadDispatcher final : public ThreadDispatcher
{
public:
    // Throws when the scene has none. For the main thread; others keep the reference.
    static MainThreadDispatcher& Instance();
    static bool Exists();
};

// For what belongs to the map in play: a map switch stops its routines.
class CustomerThreadDispatcher final : public ThreadDispatcher
{
public:
    static CustomerThreadDispatcher& Instance();
    static bool Exists();
};

} // namespace game
