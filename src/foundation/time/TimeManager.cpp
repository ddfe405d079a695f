/*
 * Holds one time stamp that stays fixed between calls of UpdateTime, and a list of the living
 * EverySecond objects. UpdateTime takes a new stamp and, when the whole second differs in either
 * direction, runs their actions in order of creation.
 */
#include "foundation/time/TimeManager.h"

#include <algorithm>
#include <vector>

#include "engine/core/World.h"
#include "foundation/time/TimeUtil.h"

namespace game
{

namespace
{

std::int64_t& Current()
{
    static std::int64_t milliseconds = TimeUtil::GetCurrentUTCMilliSeconds();
    return milliseconds;
}

std::vector<EverySecond*>& Ticks()
{
    // Never freed, so that an EverySecond destroyed at the end of the program still finds the
    // list.
    static auto& ticks = *new std::vector<EverySecond*>;
    return ticks;
}

} // namespace

EverySecond::EverySecond(std::function<void()> action) : action(std::move(action))
{
    Ticks().push_back(this);
}

EverySecond::~EverySecond()
{
    std::ranges::replace(Ticks(), this, nullptr); // it may end in the middle of a second's work
}

namespace TimeManager
{

std::int64_t CurrentUtcMilliSeconds()
{
    return Current();
}

std::int64_t CurrentUtcSeconds()
{
    return Current() / 1000;
}

void UpdateTime()
{
    const auto former = CurrentUtcSeconds();
    Current() = TimeUtil::GetCurrentUTCMilliSeconds();
    if (CurrentUtcSeconds() == former)
        return;
    // Entries are removed only here, before the loop; the destructor just blanks them, so that
    // indexes stay valid while actions run.
    std::erase(Ticks(), nullptr);
    // By index, with the size read anew, because an action may create another EverySecond and make
    // the vector reallocate. The new one runs in the same second.
    for (std::size_t i = 0; i < Ticks().size(); ++i)
    {
        if (Ticks()[i])
            engine::Contain("the game", "what happens each second", Ticks()[i]->action);
    }
}

} // namespace TimeManager

} // namespace game
