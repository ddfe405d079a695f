// The world: an island for each map, on a sea that the player draws up and down.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/building/GameStateManager.h"
#include "game/maps/SceneLevelManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/windows/WindowBase.h"
#include "views/maps/MapItem.h"

namespace game
{

namespace
{

class MapView final : public WindowBase
{
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Widget> _Sea; // as large as the world
    FIELDS(_ScrollView, _Sea)

    void OnShowWindow() override
    {
        // A country that is new, or else the one where the player is. From an event he goes back to where he was.
        const auto& maps = SceneLevelManager::Instance();
        const auto town = maps.IsEvent() ? static_cast<SceneId>(CommonDataHandle::Instance().LastQuitMapId.Get())
                                         : maps.CurrentSceneId();
        const MapItem* place = nullptr;
        for (const auto* island : Host().AllInChildren<MapItem>())
        {
            const bool isNew = !maps.IsEvent() && GameStateManager::Instance().MapIsUnlocking(island->Map());
            if (isNew || (!place && island->Map() == town))
                place = island;
        }
        if (place)
            ShowPlace(place->Host());
        EventLogger::Instance().LogOpenPageEvent("map_view");
        BehaviourEventHelper::ShowMapPage();
    }

    // Together with the one below, whose earnings may wait, but without the button of the one above, and as far as the
    // sea reaches. Where it is shorter than the window, its upper edge counts.
    void ShowPlace(const engine::Node& island) const
    {
        constexpr float halfWayDown = 390;
        const auto& view = _ScrollView->Host();
        const auto window = _ScrollView->Panel().Window();
        const auto sea = (view.WorldMatrix().Inverse() * _Sea->Host().WorldMatrix()).Bounds(_Sea->Area());
        const float way = (window.top + window.bottom) / 2 + halfWayDown - view.ToLocal(island.WorldPosition()).y;
        const float least = window.top - sea.top;
        _ScrollView->MoveRelative({0, std::clamp(way, least, std::max(least, window.bottom - sea.bottom)), 0});
    }
};
COMPONENT(MapView)

} // namespace

} // namespace game
