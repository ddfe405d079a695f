/*
 * Lets people walk through the street at random intervals. Each update compares the time since the
 * last one with the drawn interval; once it has passed, a figure from the pool gets a random path,
 * customer and speed, and the next interval is drawn.
 */
#include "scene/BottomCustomerContent.h"

#include <algorithm>
#include <array>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/content/PoolManager.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/numbers/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

COMPONENT(BottomCustomerContent)

constexpr int pathCount = 6;

// Seconds between two people, from a highest open business on.
struct Traffic
{
    int fromBusiness;
    float least, most;
};
// The first row that fits is taken, so the rows must fall from the highest business to 0: a
// highest of 9 skips 16 and gives 1 to 2 seconds. The search result is used unchecked, which makes
// the row from 0 necessary.
constexpr std::array traffics{Traffic{16, 0.5f, 1.5f}, Traffic{8, 1, 2}, Traffic{4, 1, 3}, Traffic{0, 2, 5}};

} // namespace

void BottomCustomerContent::NextSpawnInterval()
{
    lastSpawnTime = engine::Now();
    const int highest = Managers().BiDataManager().MaxUnlockBiId();
    const auto& traffic =
        *std::ranges::find_if(traffics, [highest](const auto& row) { return highest >= row.fromBusiness; });
    spawnInterval = RandomUtil::GetRandomFocusPowerForFloat(traffic.least, traffic.most, false);
}

void BottomCustomerContent::OnItemUpdate()
{
    if (engine::Since(lastSpawnTime) < spawnInterval)
        return;
    SpawnPedestrian();
    NextSpawnInterval();
}

void BottomCustomerContent::SpawnPedestrian()
{
    const int number = RandomUtil::GetRandom(1, pathCount + 1);
    const auto* path = ResourceUtil::GetPosConfig(fmt::format("BottomCustomerPath/{}", number));
    // Without this path nobody appears, but the interval starts anew all the same, so the next try
    // isn't made until it has passed.
    if (!path)
        return;
    const MoveModel model{path->PosDefineModelList, CustomerMoveController::Instance().RandomPasserId(),
                          static_cast<float>(RandomUtil::GetRandom(100, 180))};
    PoolManager::Instance().Spawn<BottomCustomerItem>(PoolType::BottomCustomerItem, Host())->InitItem(model);
}

} // namespace game
