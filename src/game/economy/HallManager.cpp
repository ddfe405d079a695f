/*
 * Ties the shared level logic to the hall's rows, its saved level, and the place, guide trigger
 * and message used on a level-up.
 */
#include "game/economy/HallManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/SceneDataHandle.h"
#include "game/state/SingletonManager.h"

namespace game
{

HallManager::HallManager(SceneId map)
    : BuildingLevels(CsvConfigManager::Instance().HallDataConfigModelList(map),
                     SingletonManager::Instance().SceneDataHandle(map).HallLevel,
                     {BusinessType::Hall, GuideTrigger::ClickUpgradeHall, MessageName::LevelUpHall})
{
}

} // namespace game
