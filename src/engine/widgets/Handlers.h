// A list of handlers that all are told, in the order in which they were added. A handler may add others.
#pragma once

#include <deque>
#include <functional>

#include "engine/core/World.h"

namespace engine
{

template <class... Args> class Handlers
{
public:
    void Add(std::function<void(Args...)> handler) { handlers.push_back(std::move(handler)); }

    void Tell(const Component& where, Args... args) const
    {
        for (std::size_t i = 0; i < handlers.size(); ++i)
            Contain(where, "handler", [&] { handlers[i](args...); });
    }

private:
    std::deque<std::function<void(Args...)>> handlers; // a deque: adding leaves the running one in its place
};

} // namespace engine
