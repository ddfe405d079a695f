/*
 * Answers which map and which look the event has, and whose business a floor shows, by joining the
 * leaderboard manager's event with the player's choice of businesses. Nothing about the event is
 * stored here, so the answers change as soon as that manager holds another one.
 */
#include "game/events/EventDataManager.h"

#include "game/building/BusinessDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/events/EventTaskManager.h"
#include "game/SingletonManager.h"

namespace game
{

SceneId EventDataManager::EventSceneId() const
{
    return EventLeaderboardManager::Instance().GetEventId();
}

SceneId EventDataManager::EventThemeId() const
{
    return TownOf(EventSceneId()).Look;
}

const EventBusinessSaveModel* EventDataManager::Borrowed(SceneId map, BusinessType floor) const
{
    return IsEventSceneId(map) ? eventBusinessManager.EventBusinessModel(static_cast<int>(floor)) : nullptr;
}

void EventDataManager::SelectedAll()
{
    constexpr int floors = EventBusinessManager::MaxEventBi;
    const auto theme = EventThemeId();
    // Starting no lower than the number of floors leaves enough businesses for all of them. The
    // number then only falls: with 5 free floors and 8 unlocked, floor 5 gets business 8 and floor
    // 1 gets business 4.
    int business = std::max(Managers().BiDataManager(theme).MaxUnlockBiId(), floors);
    for (int floor = floors; floor > 0; --floor)
    {
        if (eventBusinessManager.EventBusinessModel(floor))
            continue;
        while (eventBusinessManager.ContainsBusiness(theme, business))
            --business;
        eventBusinessManager.AddBusiness(theme, business, floor);
    }
}

void EventDataManager::ResetData()
{
    // The new event must already be known by now, as ResetTask reads the goals of EventSceneId.
    eventBusinessManager.ResetData();
    EventTaskManager::Instance().ResetTask();
}

} // namespace game
