/*
 * Hands the shared info window the hall's level, its milestones, and how many people enter at once
 * now and one level on.
 */
#include "views/building/HallInfoView.h"

#include "engine/core/Templates.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"

namespace game
{

namespace
{

const engine::ComponentType<HallInfoView> hallInfoView("HallInfoView");

} // namespace

PlaceInfo HallInfoView::Read(BaseWindowContextData*)
{
    EventLogger::Instance().LogOpenPageEvent("lobby_info_view");
    const auto& hall = SingletonManager::Instance().HallManager();
    const auto people = [&](int level) { return std::to_string(hall.GetHallDataModel(level).PersonOnceEnterNum()); };
    const int level = hall.HallLevel();
    // An empty text stands for no next level; it also keeps people from asking for a model past
    // the highest.
    return {BusinessType::Hall, level, hall.GetMilestoneModel(), people(level),
            hall.ReachHighestLevel() ? "" : people(level + 1)};
}

} // namespace game
