// Moves the view over the building. Whoever moves it says so here: the player's finger, which leaves it wherever it
// likes, the arrows, a lesson, a hint, a floor that opens. But for the finger's, each place is chosen so that the
// building site at the top is seen whole or not at all.
#pragma once

#include "engine/widgets/ScrollView.h"
#include "scene/BuildingFloors.h"

namespace game
{

class BuildingScroll final : public ItemBase
{
public:
    // As far as it takes to see that place of the world with some room above and below it.
    void Show(const engine::Vec3& place);    // at once
    void GlideTo(const engine::Vec3& place); // over some frames
    bool IsGliding() const { return static_cast<bool>(scrolling); }

    engine::Node* ArrowTo(const engine::Vec3& place) const; // null: it is in sight

    void OnLateUpdate() override;

private:
    void OnItemInit() override;

    float Height() const { return _ScrollView->Panel().ClipOffset().y; } // above the start, at the street
    float TopHeight() const { return _Area->Height() - _ScrollView->Panel().Height(); }
    float HeightToSee(const engine::Vec3& place, float room) const;
    float RestAt(float place) const; // the nearest one that cuts nothing in two
    void MoveTo(float place);        // at once
    void ScrollTo(float place);      // over some frames
    engine::Routine PlayMoveScroll(float place);
    void StopScrolling();

    void ShowFloor(BusinessType business); // in the middle
    void ShowOpening();
    void UpdateArrows();
    float FloorsBottom() const; // in the view
    float HiddenHeight() const; // how much of the floors lies above the view
    float SightHeight() const;  // above them: a festival's band, or the finished roof

    engine::Ref<BuildingFloors> _Floors;
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Widget> _Area; // what can be scrolled over
    engine::Ref<engine::Node> _MoveUpBtn, _MoveDownBtn;
    engine::Ref<engine::Node> _MoveUpHint; // the next floor could be opened, and is out of sight
    FIELDS(_Floors, _ScrollView, _Area, _MoveUpBtn, _MoveDownBtn, _MoveUpHint)

    bool isPlayers = false; // the finger has moved it last
    float paidAt = 0;       // its height when a floor was paid for that has not opened yet; else the present one
    engine::RoutineId scrolling;
};

} // namespace game
