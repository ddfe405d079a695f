// The way to the pools of the scene, wherever it keeps them. A scene without any gets those of the item "PoolSpawn".
#pragma once

#include "foundation/content/PoolSpawn.h"
#include "foundation/Singleton.h"

namespace game
{

class PoolManager : public Singleton<PoolManager>
{
public:
    // Fills the pools now and not with the first use.
    void Init() { Host(); }

    engine::Node& Spawn(PoolType type, engine::Node& parent, const engine::Vec3& position = {0, 0, 0})
    {
        return Host().Spawn(type, position, parent);
    }
    template <class T> T* Spawn(PoolType type, engine::Node& parent, const engine::Vec3& position = {0, 0, 0})
    {
        return Spawn(type, parent, position).template Get<T>();
    }

    void Recycle(PoolType type, engine::Node& item) { Host().Recycle(type, item); }
    void RecycleAll(PoolType type) { Host().RecycleAll(type); }
    void RecycleAll() { Host().RecycleAll(); }

private:
    PoolSpawn& Host();

    engine::Ref<PoolSpawn> poolSpawn;
};

} // namespace game
