// What the seasonal event makes of the game: its map borrows a country's look, and each of its floors shows a business
// that the player has chosen from the other maps. Everybody who draws or counts a floor asks here whose it is; on the
// other maps each floor is its own.
#pragma once

#include "foundation/BusinessType.h"
#include "foundation/Singleton.h"
#include "game/events/EventBusinessManager.h"

namespace game
{

class EventDataManager : public Singleton<EventDataManager>
{
public:
    SceneId EventSceneId() const; // the map of the event; that of the first while there is none
    SceneId EventThemeId() const;

    // The map whose look and directors count: for the map in play and its hall and elevator, and for one floor.
    SceneId CurrentMapThemeId() const;
    SceneId GetHEThemeId() const { return CurrentMapThemeId(); }
    SceneId GetThemeId(BusinessType floor) const;
    // The business on the floor, by its number on that map.
    BusinessType GetBusinessType(BusinessType floor) const;
    // Both at once; null when the floor is its own.
    const EventBusinessSaveModel* Borrowed(BusinessType floor) const;

    game::EventBusinessManager& EventBusinessManager() { return eventBusinessManager; }

    // Puts the player's highest businesses of the event's theme on the floors.
    void SelectedAll();
    void LaunchEventScene();
    void ResetData(); // for a new event

private:
    game::EventBusinessManager eventBusinessManager;
};

} // namespace game
