#include "foundation/ThreadDispatcher.h"

#include <stdexcept>

namespace game
{

namespace
{

engine::Routine Once(std::function<void()> action)
{
    action();
    co_return;
}

template <class T> T& Find()
{
    static engine::Ref<T> instance;
    if (!instance || instance->IsDestroyed())
        instance = engine::World::Instance().FindComponent<T>();
    if (!instance)
        throw std::logic_error("the scene has no main-thread dispatcher; the start-up adds it");
    return *instance;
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
    return Find<MainThreadDispatcher>();
}

CustomerThreadDispatcher& CustomerThreadDispatcher::Instance()
{
    return Find<CustomerThreadDispatcher>();
}

} // namespace game
