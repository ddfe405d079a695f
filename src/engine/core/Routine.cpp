/*
 * Drives coroutines as tasks. Start wraps a root routine and runs it up to its first wait; a Pause
 * then notes in the task which routine goes on and when, and ResumeDue or ResumeEndOfFrame resumes
 * that handle. Awaited routines share the task of their outer routine, and Finish hands control
 * back outward until the root is done. Stopping or finishing merely marks a task as ended, and
 * FreeEnded removes it later.
 */
#include "engine/core/Routine.h"

#include <algorithm>

#include "engine/core/Component.h"
#include "engine/core/World.h"

namespace engine
{

// One started routine with everything that it waits for.
struct RoutineTask
{
    RoutineTask(Component& owner, Routine root, std::uint64_t number)
        : owner(&owner),
          root(std::move(root)),
          number(number)
    {
    }

    Component* owner; // valid while the task is not ended: a component ends its routines before it is freed
    Routine root;
    std::uint64_t number;

    Routine::Handle next; // the innermost routine, which goes on when the wait is over
    Routine::Wake wake = Routine::Wake::Frame;
    std::uint64_t fromFrame = 0;
    double fromTime = 0;

    bool running = false;
    bool ended = false;
};

void Routine::Pause::await_suspend(Handle routine) const
{
    const auto& clock = World::Instance().Time();
    auto& task = *routine.promise().task;
    task.next = routine;
    task.wake = wake;
    // Even a wait of zero seconds begun in frame 10 is not due before frame 11, so a task that
    // pauses during ResumeDue is not resumed twice in one sweep.
    task.fromFrame = clock.Frame() + 1;
    task.fromTime = clock.Now() + seconds;
}

std::coroutine_handle<> Routine::Nested::await_suspend(Handle outer) const
{
    // The inner routine joins the outer one's task, so its own pauses make it the handle to
    // resume; returning its handle starts it at once.
    inner.promise().task = outer.promise().task;
    inner.promise().outer = outer;
    return inner;
}

void Routine::Nested::await_resume() const
{
    if (inner && inner.promise().failure)
        std::rethrow_exception(std::exchange(inner.promise().failure, nullptr));
}

std::coroutine_handle<> Routine::Finish::await_suspend(Handle routine) const noexcept
{
    auto& promise = routine.promise();
    // A stopped task does not go back to its outer routine: the rest is dropped, and a failure
    // moves to the root, where Resume looks for it.
    if (promise.outer && !promise.task->ended)
        return promise.outer;
    promise.task->ended = true;
    promise.task->root.handle.promise().failure = promise.failure; // nobody else will ask for it
    return std::noop_coroutine();
}

RoutineRunner::RoutineRunner() = default;
RoutineRunner::~RoutineRunner() = default;

RoutineId RoutineRunner::Start(Component& owner, Routine routine)
{
    auto handle = routine.handle;
    auto& task = *tasks.emplace_back(std::make_unique<RoutineTask>(owner, std::move(routine), ++lastNumber));
    handle.promise().task = &task;
    task.next = handle;
    Resume(task);
    return {task.number};
}

void RoutineRunner::Resume(RoutineTask& task)
{
    // Keeps calls made from inside this step from resuming or freeing the task under it.
    task.running = true;
    task.next.resume();
    task.running = false;
    anyEnded |= task.ended;
    if (auto& failure = task.root.handle.promise().failure)
        Contain(*task.owner, "a routine", [&] { std::rethrow_exception(std::exchange(failure, nullptr)); });
}

void RoutineRunner::Stop(RoutineId id)
{
    for (const auto& task : tasks)
    {
        if (task->number == id.number)
            task->ended = anyEnded = true;
    }
}

void RoutineRunner::StopAll(const Component& owner)
{
    for (const auto& task : tasks)
    {
        if (task->owner == &owner)
            task->ended = anyEnded = true;
    }
}

bool RoutineRunner::IsRunning(RoutineId id) const
{
    return std::ranges::any_of(tasks, [&](const auto& task) { return task->number == id.number && !task->ended; });
}

void RoutineRunner::ResumeDue()
{
    const auto& clock = World::Instance().Time();
    for (std::size_t i = 0; i < tasks.size(); ++i) // a resumed routine may start others
    {
        auto& task = *tasks[i];
        const bool due = task.wake != Routine::Wake::EndOfFrame && task.fromFrame <= clock.Frame() &&
                         (task.wake == Routine::Wake::Frame || task.fromTime <= clock.Now());
        if (due && !task.ended && !task.running)
            Resume(task);
    }
}

void RoutineRunner::ResumeEndOfFrame()
{
    const auto waiting = tasks.size(); // one that starts now waits for the next picture
    for (std::size_t i = 0; i < waiting; ++i)
    {
        auto& task = *tasks[i];
        if (task.wake == Routine::Wake::EndOfFrame && !task.ended && !task.running)
            Resume(task);
    }
}

void RoutineRunner::FreeEnded()
{
    if (!std::exchange(anyEnded, false))
        return;
    // A task stopped during its own step still needs its coroutine frame; raising the flag again
    // lets a later call free it.
    std::erase_if(tasks,
                  [this](const auto& task)
                  {
                      anyEnded |= task->ended && task->running;
                      return task->ended && !task->running;
                  });
}

} // namespace engine
