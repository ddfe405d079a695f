/*
 * Finds the scene's PoolSpawn for the manager and remembers it. When that one has gone with its
 * scene, the next call looks again, and makes one below "UI Root" if there is none.
 */
#include "foundation/content/PoolManager.h"

#include <stdexcept>

#include "engine/core/World.h"
#include "foundation/content/ResourceUtil.h"

namespace game
{

PoolSpawn& PoolManager::Host()
{
    if (poolSpawn && !poolSpawn->IsDestroyed())
        return *poolSpawn;
    const auto& world = engine::World::Instance();
    poolSpawn = world.FindComponent<PoolSpawn>();
    if (!poolSpawn)
    {
        auto* root = world.Find("UI Root");
        if (!root)
            throw std::logic_error("pools need a scene with a UI Root");
        poolSpawn = ResourceUtil::MakeItem("PoolSpawn", *root).Get<PoolSpawn>();
    }
    // Reached only after a new lookup, not with each call: Init adds the full prefabNumber of
    // nodes every time it runs.
    poolSpawn->Init();
    return *poolSpawn;
}

} // namespace game
