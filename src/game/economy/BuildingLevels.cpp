/*
 * Loads, raises and saves the single level of a hall or elevator. LevelUp stores the new level
 * before paying, then tells the guide, the celebration and the listeners. A saved level below 1 is
 * read as 1.
 */
#include "game/economy/BuildingLevels.h"

#include "config/BuildingRecords.h"
#include "game/currency/CurrencyManager.h"
#include "game/state/SingletonManager.h"
#include "ui/MessageManager.h"

namespace game
{

template <class Row>
BuildingLevels<Row>::BuildingLevels(std::vector<Row> rows, Slot<int>& saved, const Events& events)
    : table(std::move(rows)),
      saved(saved),
      events(events),
      level(std::max(saved.Get(), 1))
{
    UpdateMainStep();
}

template <class Row> void BuildingLevels<Row>::UpdateMainStep()
{
    // The stored step goes stale when the level or the chosen size changes, until this runs again.
    mainStep = Step(SingletonManager::Instance().PlusLevelManager().MainPlusLevelState());
}

template <class Row> void BuildingLevels<Row>::LevelUp(LevelUpModel step)
{
    if (ReachHighestLevel() || !step.CurrencyEnough())
        return;
    level += step.PlusLevel;
    saved.Set(level);
    SingletonManager::Instance().CurrencyManager().CurrencyChange(CurrencyType::Cash, step.CostNumber, false);
    GuideEventListener::Instance().SendTrigger(events.trigger);
    table.Celebrate(events.place, level, step.PlusLevel);
    MessageManager::Instance().SendMessage(events.message);
}

// The template bodies are in this source file, so a new row type needs its own line here to link.
template class BuildingLevels<HallDataModel>;
template class BuildingLevels<ElevatorConfigModel>;

} // namespace game
