/*
 * Moves nodes between two lists for each pool type. Make puts a new, switched-off node into spare,
 * Spawn moves one from spare to inUse, and Recycle moves it back. RecycleAll empties both lists
 * for good, after which Spawn makes nodes one at a time.
 */
#include "foundation/content/PoolSpawn.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "foundation/content/ResourceUtil.h"

namespace game
{

COMPONENT(PoolSpawn)

void PoolSpawn::Pool::Bind(engine::Fields& fields)
{
    fields("poolType", poolType)("prefabGo", prefabGo)("prefabNumber", prefabNumber);
}

void PoolSpawn::Init()
{
    for (auto& pool : _PoolPrefabs)
    {
        for (int i = 0; i < pool.prefabNumber; ++i)
            Make(pool);
    }
}

PoolSpawn::Pool& PoolSpawn::Find(PoolType type)
{
    // If a type is listed twice, the first pool serves all requests.
    const auto pool = std::ranges::find(_PoolPrefabs, type, &Pool::poolType);
    if (pool == _PoolPrefabs.end())
        throw std::out_of_range("there is no pool for " + engine::NameOf(type));
    return *pool;
}

void PoolSpawn::Make(Pool& pool)
{
    auto& item = ResourceUtil::MakeItem(pool.prefabGo, Host());
    item.SetActive(false);
    // The first of the CustomerItem pool is called CustomerItem_0, the next CustomerItem_1.
    item.SetName(fmt::format("{}_{}", engine::NameOf(pool.poolType), pool.made++));
    pool.spare.emplace_back(item);
}

engine::Node& PoolSpawn::Spawn(PoolType type, const engine::Vec3& position, engine::Node& parent)
{
    auto& pool = Find(type);
    // Make adds to spare, so back() has a node to give even when the pool had run out.
    if (pool.spare.empty())
        Make(pool);
    auto& item = *pool.spare.back();
    pool.spare.pop_back();
    std::erase(pool.inUse, nullptr); // what went away with its parent
    pool.inUse.emplace_back(item);

    item.SetParent(parent);
    item.SetScale(1);
    item.SetPosition(position);
    // Switched on last, when parent, scale and position no longer stem from the former use.
    item.SetActive(true);
    return item;
}

void PoolSpawn::Recycle(PoolType type, engine::Node& item)
{
    auto& pool = Find(type);
    // A node that is not in use is ignored, so giving one back twice does not put it into spare
    // twice. The erase comes first so that a destroyed node leaves inUse as well.
    if (std::erase(pool.inUse, &item) == 0 || item.IsDestroyed())
        return;
    item.SetActive(false);
    item.SetParent(Host());
    pool.spare.emplace_back(item);
}

void PoolSpawn::RecycleAll(PoolType type)
{
    auto& pool = Find(type);
    for (auto* items : {&pool.inUse, &pool.spare})
    {
        // The exchange leaves the pool's list empty before the first node is destroyed; the loop
        // walks the former content.
        for (const auto& item : std::exchange(*items, {}))
        {
            if (item)
                item->Destroy();
        }
    }
    pool.made = 0;
}

void PoolSpawn::RecycleAll()
{
    for (const auto& pool : _PoolPrefabs)
        RecycleAll(pool.poolType);
}

} // namespace game
