// The panel beside the shaft, where the player improves the elevator. It stands over the hall; while that lies below
// the view, the panel waits above the buttons at the foot of the screen. The car itself is ElevatorContent.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"
#include "scene/BuildingItem.h"

namespace game
{

namespace
{

constexpr float home = 205;       // of the panel, from the middle of the hall
constexpr float footHeight = 645; // of the screen: above the buttons there, and where a hint need not scroll

class ElevatorItem final : public BuildingItem
{
public:
    ElevatorItem() : BuildingItem(BusinessType::Elevator) {}

    void OnLateUpdate() override
    {
        const float foot = footHeight - engine::Screen::Current().UnitSize().y / 2;
        const float lowest = Host().ToLocal({0, foot / engine::Screen::unitsPerWorld, 0}).y;
        _Panel->SetPosition(0, std::max(home, lowest));
    }

private:
    engine::Ref<engine::Node> _Panel;
    FIELDS(_Panel)
};
COMPONENT(ElevatorItem)

} // namespace

} // namespace game
