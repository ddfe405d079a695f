// A place of the kitchen's tray, with its food. A lid with the food level that opens it lies on a closed one.
#pragma once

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
    void UnlockContainer() const { _LidAnim->Play("open"); }

    // Its food goes together with the one in the hand, and would take it now.
    bool Fits() const { return _Fit->Host().ActiveSelf(); }
    void ShowFit(bool on) const { _Fit->Host().SetActive(on); }
    void Reach(bool on) const { _Fit->Play(on); }

    void OnCreate() override;

private:
    engine::Ref<FoodItem> _FoodItem;
    engine::Ref<engine::Node> _LockObj, _NextLock; // the lock of the place that opens next
    engine::Ref<engine::Label> _UnLockLabel;
    engine::Ref<engine::ClipPlayer> _LidAnim;
    engine::Ref<engine::ScaleTween> _Fit;
    FIELDS(_FoodItem, _LockObj, _NextLock, _UnLockLabel, _LidAnim, _Fit)

    int position = 0;
};

} // namespace game
