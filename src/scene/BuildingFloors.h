// The floors of the businesses, from the hall's ceiling up to the first one that is still closed, and the roof that
// they carry. A business that opens brings the next floor. That one is a building site, lower than a floor.
#pragma once

#include <functional>
#include <vector>

#include "engine/motion/Figure.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Handlers.h"
#include "scene/BusinessItem.h"

namespace game
{

class BuildingFloors final : public ItemBase
{
public:
    static constexpr float siteHeight = 192; // of a floor that is still to be built

    float FloorHeight() const { return _BiGrid->CellHeight(); }
    float Height() const { return heightToCome; } // of all, when they have grown
    engine::Vec3 Foot() const;                    // in the world
    engine::Node* Floor(BusinessType business);   // null: neither open nor the next one
    bool CanOpenNext() const;                     // the player has all that it takes

    // Told when a business has opened and the next floor begins to rise.
    void AddOpening(std::function<void()> handler) { openings.Add(std::move(handler)); }

    // What is out of sight goes on earning and is not drawn. Heights above the foot.
    void DrawBetween(float low, float high) const;

    void OnLateUpdate() override;

private:
    void OnItemInit() override;
    bool LacksFloors() const;
    void Build(std::size_t count); // at least so many, if there are that many to be seen
    float HeightBelowTop() const;  // of the floors under the highest one
    float FullHeight() const;      // of all floors
    void RaiseTo(float newHeight); // the top floor grows, and the roof rides on it
    void Grow(float from);         // to the full height, over some frames
    void UpdateRoof();

    engine::Ref<engine::Grid> _BiGrid;
    engine::Ref<engine::Node> _Roof;
    engine::Ref<engine::Node> _Works; // as long as there is something to build
    engine::Ref<engine::Figure> _RoofSkeleton;
    engine::Ref<engine::Node> _TopRoof;
    FIELDS(_BiGrid, _Roof, _Works, _RoofSkeleton, _TopRoof)

    std::vector<engine::Ref<engine::Node>> floors;
    float height = 0, heightToCome = 0; // now, and when they have grown
    engine::RoutineId growing;
    engine::Handlers<> openings;
};

} // namespace game
