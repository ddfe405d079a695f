/*
 * Brings work from other threads to the main thread. Enqueue puts routines into a queue under a
 * lock, and OnUpdate takes them out one by one and starts them. Plain actions are wrapped into
 * routines first, so both kinds share one order.
 */
#include "foundation/ThreadDispatcher.h"

#include <stdexcept>

namespace game
{

namespace
{

// The action is taken by value, so it lives in the routine's own frame and not in the caller's.
engine::Routine Once(std::function<void()> action)
{
    action();
    co_return;
}

template <class T> T* Find()
{
    // One for each T, looked up again when the component is gone.
    static engine::Ref<T> instance;
    if (!instance || instance->IsDestroyed())
        instance = engine::World::Instance().FindComponent<T>();
    return instance.Get();
}

template <class T> T& Need()
{
    if (auto* found = Find<T>())
        return *found;
    throw std::logic_error("the scene has no main-thread dispatcher; the start-up adds it");
}

} // namespace

void ThreadDispatcher::Enqueue(engine::Routine routine)
{
    const std::scoped_lock hold(lock);
    queue.push_back(std::move(routine));
}

void ThreadDispatcher::Enqueue(std::function<void()> action)
{
    Enqueue(Once(std::move(action)));
}

std::optional<engine::Routine> ThreadDispatcher::Next()
{
    // Held only while taking. OnUpdate starts the routine without it, so that routine can call
    // Enqueue, which would otherwise wait for a lock its own thread holds.
    const std::scoped_lock hold(lock);
    if (queue.empty())
        return std::nullopt;
    std::optional next(std::move(queue.front()));
    queue.pop_front();
    return next;
}

void ThreadDispatcher::OnUpdate()
{
    while (auto routine = Next())
        StartRoutine(std::move(*routine));
}

MainThreadDispatcher& MainThreadDispatcher::Instance()
{
    return Need<MainThreadDispatcher>();
}

CustomerThreadDispatcher& CustomerThreadDispatcher::Instance()
{
    return Need<CustomerThreadDispatcher>();
}

bool MainThreadDispatcher::Exists()
{
    return Find<MainThreadDispatcher>() != nullptr;
}

bool CustomerThreadDispatcher::Exists()
{
    return Find<CustomerThreadDispatcher>() != nullptr;
}

} // namespace game
