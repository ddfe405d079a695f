// The food on a place of the kitchen's tray. The player drags it onto its like, to a free place, into the bin or into
// an order, or lets it change places with another food. Wherever else it is let go, it glides home.
#pragma once

#include "engine/core/Fields.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/DragItem.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "game/kitchen/OwnFood.h"

namespace game
{

class FoodContainer;

class FoodItem final : public engine::DragItem
{
public:
    const OwnFoodModel& Food() const { return food; }

    // Shows a food at rest, or none of level 0. One that is in the hand is lost to it.
    void UpdateFood(const OwnFoodModel& value);
    void Leave();             // nothing is here any more, as the player sees
    void UpdateSigns() const; // what depends on more than the food: what it earns, whether an order wants it
    void Fade(bool on) const { _Fade->Play(on); }
    engine::Vec3 PicturePlace() const { return _FoodSpr->Host().WorldPosition(); }

    // How it came here, from a point of the world.
    void GlideFrom(const engine::Vec3& place, bool fromHand) const;
    void HopFrom(const engine::Vec3& place) const;                  // and lands softly
    void MergeFrom(const engine::Vec3& place, bool fromHand) const; // where the picture of its other half was
    void Hop() const;
    void PlayEarnCoins() const { _EarnCoinsAnim->Play(); }

    void OnCreate() override;
    void OnLateUpdate() override;
    engine::Vec2 DropPoint() const override { return engine::Vec2{_Aim->Host().WorldPosition()}; }

private:
    engine::Ref<engine::Panel> _Panel;
    engine::Ref<engine::Collider> _FoodCollider;
    engine::Ref<engine::PositionTween> _Way, _Grip, _Aim, _OldWay;
    engine::Ref<engine::ClipPlayer> _Anim, _EarnCoinsAnim;
    engine::Ref<engine::AlphaTween> _Fade;
    engine::Ref<engine::Sprite> _FoodSpr, _FoodSpr1, _FoodSpr2; // the last two: the halves of a merged one
    engine::Ref<engine::Label> _LevelLabel, _CoinsLabel;
    engine::Ref<engine::Node> _OrderIcon;
    FIELDS(_Panel, _FoodCollider, _Way, _Grip, _Aim, _OldWay, _Anim, _EarnCoinsAnim, _Fade, _FoodSpr, _FoodSpr1,
           _FoodSpr2, _LevelLabel, _CoinsLabel, _OrderIcon)

    bool TakesDrag(engine::Vec2 way) const override;
    void OnDragDropStart() override;
    void OnDragDropRelease(engine::Node* surface) override;
    FoodContainer* NearestFit() const;
    const FoodContainer* PlaceUnderFinger() const;
    void Reach(FoodContainer* place);
    void Move(const engine::Vec3& from, float seconds) const;
    void Settle() const;
    bool DropOn(const engine::Node& surface);
    bool Pack() const;
    bool PutOn(int position) const;
    void Trash();

    OwnFoodModel food;
    engine::Ref<FoodContainer> reached; // takes the food when it is let go now
};

} // namespace game
