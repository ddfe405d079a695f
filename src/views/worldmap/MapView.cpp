/*
 * Opens the world map with the player's current island in sight. OnShowWindow looks through the
 * islands for the one whose map is the current scene, and ShowPlace scrolls to it.
 */
#include "views/worldmap/MapView.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "game/state/SceneLevelManager.h"
#include "services/EventLogger.h"
#include "views/common/CloseButtons.h"
#include "views/worldmap/MapItem.h"

namespace game
{

namespace
{

const engine::ComponentType<MapView> mapView("MapView");

} // namespace

void MapView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CloseBtn", _CloseBtn)("_ScrollView", _ScrollView)("_Sea", _Sea);
}

void MapView::OnShowWindow(BaseWindowContextData*)
{
    SetCloseButtons(*this, {_CloseBtn});
    for (const auto* island : Host().AllInChildren<MapItem>())
    {
        if (island->Map() == SceneLevelManager::Instance().CurrentSceneId())
            ShowPlace(island->Host());
    }
    EventLogger::Instance().LogOpenPageEvent("map_view");
}

// In the middle, as far as the sea reaches.
void MapView::ShowPlace(const engine::Node& island) const
{
    const auto& view = _ScrollView->Host();
    const auto window = _ScrollView->Panel().Window();
    const auto sea = (view.WorldMatrix().Inverse() * _Sea->Host().WorldMatrix()).Bounds(_Sea->Area());
    const float way = (window.top + window.bottom) / 2 - view.ToLocal(island.WorldPosition()).y;
    // With a window from -400 to 400 and a sea from -1000 to 1000, an island at 900 asks for -900
    // but gets -600, where the sea's top meets the window's. The sea must be at least as high as
    // the window, or the bounds of the clamp cross.
    _ScrollView->MoveRelative({0, std::clamp(way, window.top - sea.top, window.bottom - sea.bottom), 0});
}

} // namespace game
