/*
 * Ties the shared level logic to the elevator's rows, its saved level, and the place, guide
 * trigger and message used on a level-up.
 */
#include "game/economy/ElevatorManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/SceneDataHandle.h"
#include "game/state/SingletonManager.h"

namespace game
{

ElevatorManager::ElevatorManager(SceneId map)
    : BuildingLevels(CsvConfigManager::Instance().ElevatorDataConfigList(map),
                     SingletonManager::Instance().SceneDataHandle(map).ElevatorLevel,
                     {BusinessType::Elevator, GuideTrigger::ClickUpgradeElevator, MessageName::LevelUpElevator})
{
}

} // namespace game
