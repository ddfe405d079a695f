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

class BusinessContent final : public Item
{
public:
    void OnLateUpdate() override;

private:
    void OnItemInit() override;
    bool LacksFloors() const;
    void BuildFloors(std::size_t count);  // at least so many, if there are that many to be seen
    void RaiseTopFloor(float size) const; // of its full height
    void UpdateRoof();
    void OnScrollMoved();

    // How far the view stands above its start, at the street.
    float Height() const { return _ScrollView->Panel().ClipOffset().y; }
    float TopHeight() const { return _Area->Height() - _ScrollView->Panel().Height(); }
    void ScrollTo(float height); // over some frames
    engine::Routine PlayMoveScroll(float height);
    void ShowFloor(BusinessType business); // in the middle, at once
    float HiddenHeight() const;            // how much of the highest floor lies above the view

    engine::Ref<engine::Grid> _BiGrid;
    engine::Ref<engine::Node> _Roof;
    engine::Ref<engine::Figure> _RoofSkeleton; // as long as there is something to build
    engine::Ref<engine::Node> _TopRoof;
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Widget> _Area; // what can be scrolled over
    engine::Ref<engine::Node> _MoveUpBtn, _MoveDownBtn;
    engine::Ref<engine::Node> _MoveUpHint; // the next floor could be opened, and is out of sight
    FIELDS(_BiGrid, _Roof, _RoofSkeleton, _TopRoof, _ScrollView, _Area, _MoveUpBtn, _MoveDownBtn, _MoveUpHint)

    std::vector<engine::Ref<engine::Node>> floors;
    engine::RoutineId scrolling, growing;
};

} // namespace game
