#include "foundation/Singleton.h"

#include <ranges>
#include <vector>

namespace game::Singletons
{

namespace
{

struct Made
{
    std::function<void()> end, make;
};

std::vector<Made>& All()
{
    static auto& all = *new std::vector<Made>;
    return all;
}

} // namespace

std::recursive_mutex& Lock()
{
    static auto& lock = *new std::recursive_mutex;
    return lock;
}

void Add(std::function<void()> end, std::function<void()> make)
{
    All().push_back({std::move(end), std::move(make)});
}

void Renew()
{
    const auto former = std::exchange(All(), {});
    for (const auto& singleton : std::views::reverse(former))
        singleton.end();
    for (const auto& singleton : former)
        singleton.make();
}

} // namespace game::Singletons
