/*
 * Keeps what ends and remakes each registered singleton, in the order in which their constructions
 * finished, and the lock under which they are made.
 */
#include "foundation/Singleton.h"

#include <ranges>
#include <utility>
#include <vector>

namespace game::Singletons
{

namespace
{

struct Made
{
    void (*end)();
    void (*make)();
};

std::vector<Made>& All()
{
    // Never deleted, so that it is still there for whatever runs at exit.
    static auto& all = *new std::vector<Made>;
    return all;
}

} // namespace

std::recursive_mutex& Lock()
{
    static auto& lock = *new std::recursive_mutex;
    return lock;
}

void Add(void (*end)(), void (*make)())
{
    All().push_back({end, make});
}

void Renew(const std::function<void()>& between)
{
    // The list must be empty before the second loop: make() calls Instance(), which registers the
    // singleton again.
    const auto former = std::exchange(All(), {});
    for (const auto& singleton : std::views::reverse(former))
        singleton.end();
    if (between)
        between();
    for (const auto& singleton : former)
        singleton.make();
}

} // namespace game::Singletons
