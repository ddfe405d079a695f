/*
 * Packs a map and a director into one reward number, map times 1000 plus director id, and takes it
 * apart again. This works only while director ids stay below 1000.
 */
#include "game/directors/DirectorUtils.h"

#include "foundation/ConvertUtils.h"
#include "foundation/RandomUtil.h"
#include "game/directors/CardManager.h"
#include "game/economy/BusinessDataManager.h"
#include "game/events/EventDataManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"

namespace game::DirectorUtils
{

SceneId GetSceneId(int rewardId)
{
    // 3012 belongs to map 3. A number below 1000 names no map and means the current event map.
    return rewardId < 1000 ? EventDataManager::Instance().CurrentMapThemeId() : static_cast<SceneId>(rewardId / 1000);
}

std::string GetDirectorId(int rewardId)
{
    // 3012 gives "12", and 3005 gives "5" without leading zeros.
    return std::to_string(rewardId % 1000);
}

int GetRandomDirectorRewardId()
{
    auto& managers = SingletonManager::Instance();
    auto floors = CardManager::TotalBiIds(SceneLevelManager::Instance().CurrentSceneId());
    std::erase_if(floors,
                  [&](BusinessType floor) {
                      // Drops closed businesses; hall and elevator pass without this check.
                      return !BusinessTypeUtil::IsBuildingType(floor) &&
                             !managers.BiDataManager().BiUnlocked(static_cast<int>(floor));
                  });
    const auto floor = RandomUtil::GetRandomT(floors);
    const auto& events = EventDataManager::Instance();
    const auto& id = managers.MainDirector().GetCoIdFromBiType(events.GetBusinessType(floor));
    // Map 2 and director "7" make 2007.
    return 1000 * static_cast<int>(events.GetThemeId(floor)) + ConvertUtils::Str2Int(id);
}

} // namespace game::DirectorUtils
