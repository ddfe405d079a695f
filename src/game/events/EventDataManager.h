// What the seasonal event makes of the game: its map borrows a country's look, and each of its floors shows a business
// that the player has chosen from the other maps. Who draws or counts a floor asks ThemedBusiness whose it is.
#pragma once

#include "foundation/Singleton.h"
#include "foundation/towns/BusinessType.h"
#include "game/events/EventBusinessManager.h"

namespace game
{

class EventDataManager : public Singleton<EventDataManager>
{
public:
    SceneId EventSceneId() const; // the map of the event; that of the first while there is none
    SceneId EventThemeId() const;

    // The business on a floor of a map; null when the floor is its own.
    const EventBusinessSaveModel* Borrowed(SceneId map, BusinessType floor) const;

    game::EventBusinessManager& EventBusinessManager() { return eventBusinessManager; }

    // Fills the floors that the player has left free with the highest businesses of the event's theme.
    void SelectedAll();
    void ResetData(); // for a new event

private:
    game::EventBusinessManager eventBusinessManager;
};

} // namespace game
