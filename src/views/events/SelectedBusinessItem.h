// One of the ten places of the event's market, and the stall on it. A stall is dragged as a whole to another place; who
// stands there comes back in exchange.
#pragma once

#include "engine/motion/Tween.h"
#include "views/events/EventBusinessItem.h"

namespace game
{

class SelectedBusinessItem final : public EventBusinessItem
{
public:
    int Pos() const { return _Pos; }

    // The stall comes through points of the world to its place.
    void Arrive(std::vector<engine::Vec3> way, float seconds) const;
    // The player lets it go there.
    void Land(const engine::Vec3& from) const;

private:
    void OnItemInit() override;
    void Refresh() const;
    void FoldUp() const;

    int _Pos = 0;
    engine::Ref<engine::Node> _Selected, _RemoveBtn;
    engine::Ref<engine::Node> _Light; // while a stall is held over the place
    engine::Ref<engine::Sprite> _FrontSpr;
    engine::Ref<engine::ScaleTween> _Fold;
    FIELDS(_Pos, _Selected, _RemoveBtn, _Light, _FrontSpr, _Fold)
};

} // namespace game
