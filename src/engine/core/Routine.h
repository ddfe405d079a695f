// Timed routines: functions that wait in the middle and go on in a later frame.
//
//     Routine ShopView::Greet(float pause)
//     {
//         co_await Seconds{pause};
//         co_await FadeIn();   // another routine
//         title->SetText("Hello");
//     }
//     StartRoutine(Greet(0.3f));
//
// The first step runs inside StartRoutine. Parameters must be taken by value: a reference may be gone when a later step
// reads it.
#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <memory>
#include <utility>
#include <vector>

namespace engine
{

class Component;
struct RoutineTask;

struct NextFrame
{
};
struct Seconds
{
    float count = 0;
};
struct EndOfFrame
{
};

class [[nodiscard]] Routine
{
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    enum class Wake
    {
        Frame,
        Time,
        EndOfFrame
    };

    // Suspends until the scheduler finds the time come.
    struct Pause
    {
        Wake wake;
        float seconds;

        bool await_ready() const noexcept { return false; }
        void await_suspend(Handle routine) const;
        void await_resume() const noexcept {}
    };

    // Suspends the outer routine until the inner one has ended; an exception of the inner one goes to the outer one.
    struct Nested
    {
        Handle inner;

        bool await_ready() const noexcept { return !inner || inner.done(); }
        std::coroutine_handle<> await_suspend(Handle outer) const;
        void await_resume() const;
    };

    struct Finish
    {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle routine) const noexcept;
        void await_resume() const noexcept {}
    };

    struct promise_type
    {
        RoutineTask* task = nullptr;
        Handle outer;
        std::exception_ptr failure;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        Finish final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }

        Pause await_transform(NextFrame) { return {Wake::Frame, 0}; }
        Pause await_transform(Seconds wait) { return {Wake::Time, wait.count}; }
        Pause await_transform(EndOfFrame) { return {Wake::EndOfFrame, 0}; }
        Nested await_transform(const Routine& inner) { return {inner.handle}; }
    };

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&& other) noexcept
    {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine()
    {
        if (handle)
            handle.destroy();
    }

private:
    friend class RoutineRunner;
    explicit Routine(Handle handle) : handle(handle) {}

    Handle handle;
};

// Names a started routine. It stays harmless when the routine has ended.
struct RoutineId
{
    std::uint64_t number = 0;

    explicit operator bool() const { return number != 0; }
    bool operator==(const RoutineId&) const = default;
};

// Runs the started routines of all components.
class RoutineRunner
{
public:
    RoutineRunner();
    ~RoutineRunner();

    RoutineId Start(Component& owner, Routine routine);
    void Stop(RoutineId id);
    void StopAll(const Component& owner);
    bool IsRunning(RoutineId id) const;

    void ResumeDue();        // those that wait for a frame or a time
    void ResumeEndOfFrame(); // those that wait for the frame's picture
    void FreeEnded();

private:
    void Resume(RoutineTask& task);

    std::vector<std::unique_ptr<RoutineTask>> tasks;
    std::uint64_t lastNumber = 0;
    bool anyEnded = false;
};

} // namespace engine
