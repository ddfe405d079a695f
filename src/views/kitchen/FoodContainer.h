// A place of the kitchen's tray, with its food. A lid with the food level that opens it lies on a closed one.
#pragma once

#include "engine/motion/Particles.h"
#include "views/kitchen/FoodItem.h"

namespace game
{

class FoodContainer final : public engine::Component
{
public:
    void SetPosition(int value); // once, when the tray is laid
    int Position() const { return position; }
    FoodItem& Food() const { return *_FoodItem; }

    void UpdateLockState() const;
    void UnlockContainer() const;
    void UpdateHelpers() const; // turbo and helpers can be seen on each open place
    void GreetBought() const;   // a food has come while the helper buys

    // Its food goes together with the one in the hand.
    bool Fits() const { return _Fit->Host().ActiveSelf(); }
    void ShowFit(bool on) const { _Fit->Host().SetActive(on); }
    void Reach(bool on) const { _Fit->Play(on); } // that one is so near that it would go there now

    void OnCreate() override;

private:
    engine::Ref<FoodItem> _FoodItem;
    engine::Ref<engine::Node> _LockObj, _NextLock; // the lock of the place that opens next
    engine::Ref<engine::Label> _UnLockLabel;
    engine::Ref<engine::ClipPlayer> _LidAnim;
    engine::Ref<engine::ScaleTween> _Fit;
    engine::Ref<engine::Node> _SpeedUpParti, _AutoMergeParti;
    engine::Ref<engine::Particles> _AutoBuyParti;
    FIELDS(_FoodItem, _LockObj, _NextLock, _UnLockLabel, _LidAnim, _Fit, _SpeedUpParti, _AutoMergeParti, _AutoBuyParti)

    int position = 0;
};

} // namespace game
