// The building as the player scrolls through it: the floors of the businesses above the hall, up to the first one that
// is still closed, and the roof. A business that opens brings the next floor.
#pragma once

#include <vector>

#include "engine/motion/Figure.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/ScrollView.h"
#include "scene/BusinessItem.h"

namespace game
{

class BusinessContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;
    void OnLateUpdate() override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;

private:
    void BuildFloors();
    void UpdateRoof();
    void UpdateScrollBounds();
    engine::Routine InitPos();

    void OnScrollMoved();
    void ScrollTo(float height); // of the scroll view, after some frames
    void ShowFloor(BusinessType business);
    engine::Routine PlayMoveScroll(engine::Vec3 way);
    bool CanScroll() const { return panelHeight < contentHeight; }

    engine::Ref<engine::Grid> _BiGrid;
    engine::Ref<engine::Node> _Roof;
    engine::Ref<engine::Figure> _RoofSkeleton; // as long as there is something to build
    engine::Ref<engine::Node> _TopRoof;
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Widget> _Area; // what can be scrolled over
    engine::Ref<engine::Node> _MoveUpBtn, _MoveDownBtn;
    engine::Ref<engine::Node> _HallTrans;

    std::vector<engine::Ref<engine::Node>> floors;
    engine::Vec3 startPosition{0, 0, 0}; // of the scroll view
    float hallStartY = 0;                // in the world
    float panelHeight = 0;
    float contentHeight = 0;
};

} // namespace game
