/*
 * Works out the elevator's loading speed and floor time from the table row of a level and the
 * effects that help now.
 */
#include "game/building/ElevatorManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/building/Effects.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageName.h"

namespace game
{

// A saved level below 1 counts as 1.
ElevatorManager::ElevatorManager(SceneId map)
    : Place(BusinessType::Elevator, MessageName::LevelUpElevator, GuideTrigger::ClickUpgradeElevator),
      map(map),
      levels([map] { return CsvConfigManager::Instance().ElevatorDataConfigList(map); }),
      saved(SceneDataHandle::Of(map).ElevatorLevel),
      level(std::max(saved.Get(), 1))
{
}

float ElevatorManager::LoadingSpeed(int atLevel) const
{
    const auto& effects = Effects::Instance();
    // Factor and summand are added before they scale the row's speed: 2 with a factor of 1.5 and a
    // summand of 0.5 gives 4.
    return At(atLevel).LoadingSpeed *
           (effects.Factor(Effect::LoadingSpeed, map, Type()) + effects.Summand(Effect::LoadingSpeed, map, Type()));
}

float ElevatorManager::OneFloorMoveTime(int atLevel) const
{
    return At(atLevel).OneFloorMoveTime * Effects::Instance().Factor(Effect::FloorTime, map, Type());
}

} // namespace game
