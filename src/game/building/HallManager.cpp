/*
 * Turns the row of the hall's level into the arrival interval and the group size, with the effects
 * of the moment applied at each call. The level is kept in memory and written to the save together
 * by SetLevel.
 */
#include "game/building/HallManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/building/Effects.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageName.h"

namespace game
{

// A save without a level gives 1, so a hall is never closed. The level is read through the slot,
// which must stay declared before it.
HallManager::HallManager(SceneId map)
    : Place(BusinessType::Hall, MessageName::LevelUpHall, GuideTrigger::ClickUpgradeHall),
      map(map),
      levels([map] { return CsvConfigManager::Instance().HallDataConfigModelList(map); }),
      saved(SceneDataHandle::Of(map).HallLevel),
      level(std::max(saved.Get(), 1))
{
}

double HallManager::CoolTime(int atLevel) const
{
    return At(atLevel).CoolTime * Effects::Instance().Factor(Effect::ArrivalTime, map, Type());
}

int HallManager::PersonOnceEnterNum(int atLevel) const
{
    const auto& effects = Effects::Instance();
    // Two steps: fused into one rounding they could give another whole number.
    const float people =
        effects.Factor(Effect::ArrivalPeople, map, Type()) * static_cast<float>(At(atLevel).PersonOnceNum);
    // The cast drops the fraction after the summand is added: 3 people, a factor of 1.5 and a
    // summand of 1 give 5.5, so 5 arrive.
    return static_cast<int>(people + effects.Summand(Effect::ArrivalPeople, map, Type()));
}

} // namespace game
