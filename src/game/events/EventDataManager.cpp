#include "game/events/EventDataManager.h"

#include "config/LiveGame.h"
#include "engine/core/Log.h"
#include "foundation/CommonDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/events/EventTaskManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/maps/SingletonManager.h"

namespace game
{

SceneId EventDataManager::EventSceneId() const
{
    return EventLeaderboardManager::Instance().GetEventId();
}

SceneId EventDataManager::EventThemeId() const
{
    return ThemeOf(EventSceneId());
}

SceneId EventDataManager::CurrentMapThemeId() const
{
    return ThemeOf(LiveGame::Instance().CurrentSceneId());
}

const EventBusinessSaveModel* EventDataManager::Borrowed(BusinessType floor) const
{
    return IsEventSceneId(LiveGame::Instance().CurrentSceneId())
               ? eventBusinessManager.EventBusinessModel(static_cast<int>(floor))
               : nullptr;
}

SceneId EventDataManager::GetThemeId(BusinessType floor) const
{
    const auto* borrowed = Borrowed(floor);
    return borrowed ? borrowed->BiSceneId : CurrentMapThemeId();
}

BusinessType EventDataManager::GetBusinessType(BusinessType floor) const
{
    const auto* borrowed = Borrowed(floor);
    return borrowed ? static_cast<BusinessType>(borrowed->BiId) : floor;
}

void EventDataManager::SelectedAll()
{
    constexpr int floors = EventBusinessManager::maxBi;
    const auto theme = EventThemeId();
    const int top = std::max(SingletonManager::Instance().BiDataManager(theme).MaxUnlockBiId(), floors);
    for (int floor = 1; floor <= floors; ++floor)
        eventBusinessManager.AddBusiness(theme, top - floors + floor, floor);
}

void EventDataManager::LaunchEventScene()
{
    const auto map = EventSceneId();
    if (!IsEventSceneId(map))
    {
        engine::LogError("There is no event map {}", static_cast<int>(map));
        return;
    }
    CommonDataHandle::Instance().EnteredEvent.Set(true);
    SceneLevelManager::Instance().SwitchScenes(map);
}

void EventDataManager::ResetData()
{
    eventBusinessManager.ResetData();
    EventTaskManager::Instance().ResetTask();
}

} // namespace game
