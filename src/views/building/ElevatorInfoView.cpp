/*
 * Hands the shared info window the elevator's level, its milestones, and its loading speed now and
 * one level on.
 */
#include "views/building/ElevatorInfoView.h"

#include "engine/core/Templates.h"
#include "game/economy/ElevatorManager.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorInfoView> elevatorInfoView("ElevatorInfoView");

} // namespace

PlaceInfo ElevatorInfoView::Read(BaseWindowContextData*)
{
    EventLogger::Instance().LogOpenPageEvent("elevator_info_view");
    const auto& elevator = SingletonManager::Instance().ElevatorManager();
    // Two decimals at all times, so 1.5 reads "1.50".
    const auto speed = [&](int level) { return fmt::format("{:.2f}", elevator.GetElDataModel(level).LoadingSpeed()); };
    const int level = elevator.CurElevatorLevel();
    // At the highest level the next speed stays empty, and no model is asked for beyond it.
    return {BusinessType::Elevator, level, elevator.GetMilestoneModel(), speed(level),
            elevator.ReachHighestLevel() ? "" : speed(level + 1)};
}

} // namespace game
