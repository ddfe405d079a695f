// The elevator's shaft: a piece for each floor that the car can reach, and one for the next floor to open.
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "scene/StoreyGrowth.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// One piece. Its node's name is the number of its floor, and it shows it.
class ElevatorBgItem final : public engine::Component
{
    std::vector<engine::Ref<engine::Label>> _FloorLabels; // one for each look
    FIELDS(_FloorLabels)

    void OnStart() override
    {
        for (const auto& label : _FloorLabels)
            label->SetText(Host().Name() == "0" ? "" : Host().Name());
    }
};
COMPONENT(ElevatorBgItem)

class ElevatorBgContent final : public ItemBase
{
    engine::Ref<engine::Grid> _ElBgGrid;
    engine::Ref<engine::Node> _ElTopTrans; // lies on the last piece
    engine::Ref<engine::Sprite> _Wall;     // behind all pieces
    FIELDS(_ElBgGrid, _ElTopTrans, _Wall)

    engine::RoutineId growing;

    void OnItemInit() override
    {
        AddMissingFloorPieces();
        On(MessageName::UnlockNewBusiness,
           [this]
           {
               StopRoutine(growing);
               const float before = _Wall->Height();
               AddMissingFloorPieces();
               if (const float after = _Wall->Height(); after > before)
                   growing = StartRoutine(GrowStorey([this, before, after](float size)
                                                     { _Wall->SetHeight(std::lerp(before, after, size)); }));
           });
        On(MessageName::UpgradeSeason,
           [this]
           {
               _ElBgGrid->Host().DestroyChildren();
               AddMissingFloorPieces();
           });
    }

    void AddMissingFloorPieces()
    {
        const auto& businesses = Managers().BiDataManager();
        const int wanted = businesses.MaxUnlockBiId() + (businesses.UnlockedAllBusiness() ? 1 : 2);
        auto& grid = _ElBgGrid->Host();
        for (int floor = grid.ChildCount(); floor < wanted; ++floor)
            ResourceUtil::MakeItem(ResourceName::ElBgItem, grid).SetName(std::to_string(floor));
        _ElBgGrid->Reposition();

        const float height = _ElBgGrid->CellHeight() * static_cast<float>(grid.ChildCount());
        _Wall->SetHeight(height);
        _ElTopTrans->SetPosition(0, grid.Position().y + height);
    }
};
COMPONENT(ElevatorBgContent)

} // namespace

} // namespace game
