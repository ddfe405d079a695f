// Keeps nodes that come and go all the time, so that they are made only once. What is not in use waits, switched off,
// below the node of this component. In a template:
//
//     <PoolSpawn>
//       <_PoolPrefabs poolType="CustomerItem" prefabGo="CustomerItem" prefabNumber="40"/>
//     </PoolSpawn>
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"

namespace game
{

NAMED_ENUM(PoolType, Default, CustomerItem, BottomCustomerItem)

class PoolSpawn final : public engine::Component
{
public:
    void Init(); // makes what each pool begins with; once

    // The node that was given back last, or a new one.
    engine::Node& Spawn(PoolType type, const engine::Vec3& position, engine::Node& parent);
    void Recycle(PoolType type, engine::Node& item);

    // Destroys all nodes of a pool, those in use too.
    void RecycleAll(PoolType type);
    void RecycleAll();

private:
    struct Pool
    {
        PoolType poolType{};
        std::string prefabGo; // an item template
        int prefabNumber = 0;
        void Bind(engine::Fields& fields);

        std::vector<engine::Ref<engine::Node>> spare, inUse;
        int made = 0;
    };

    Pool& Find(PoolType type);
    void Make(Pool& pool);

    std::vector<Pool> _PoolPrefabs;
    FIELDS(_PoolPrefabs)
};

} // namespace game
