// The building as the player scrolls through it: the floors of the businesses above the hall, up to the first one that
// is still closed, and the roof. A business that opens brings the next floor. That one is a building site, lower than a
// floor, and wherever the view comes to rest by itself it is seen whole or not at all.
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
    void BuildFloors(std::size_t count); // at least so many, if there are that many to be seen
    float HeightBelowTop() const;        // of the floors under the highest one
    float FullHeight() const;            // of all floors
    void RaiseTo(float newHeight);       // the top floor grows, and the roof rides on it
    void Grow(float from);               // to the full height, over some frames
    void UpdateRoof();
    void OnScrollMoved();

    // How far the view stands above its start, at the street.
    float Height() const { return _ScrollView->Panel().ClipOffset().y; }
    float TopHeight() const { return _Area->Height() - _ScrollView->Panel().Height(); }
    float RestAt(float place) const; // the nearest one that cuts nothing in two
    void Settle();                   // there, unless it stands where the player left it
    void ScrollTo(float place);      // over some frames
    engine::Routine PlayMoveScroll(float place);
    void ShowFloor(BusinessType business); // in the middle, at once
    float FloorsBottom() const;            // in the view
    float HiddenHeight() const;            // how much of the floors lies above the view
    float SightHeight() const;             // above them: a festival's band, or the finished roof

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
    float height = 0, heightToCome = 0; // of the floors, and once they have grown
    float playersPlace = -1;            // where a drag has brought the view
    float lastHidden = 0, settled = 0;  // hidden heights: a frame ago, and when the view last came to rest
    engine::RoutineId scrolling, growing;
};

} // namespace game
