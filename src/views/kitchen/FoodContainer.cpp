#include "views/kitchen/FoodContainer.h"

#include "engine/core/Templates.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/SingletonManager.h"
#include "ui/OnClick.h"

namespace game
{

namespace
{

constexpr float levelBelowLock = -40;

COMPONENT(FoodContainer)

} // namespace

void FoodContainer::OnCreate()
{
    OnClick(_LockObj, [this] { _LidAnim->Play("wobble"); });
}

void FoodContainer::SetPosition(int value)
{
    position = value;
    Host().SetName(std::to_string(value));
}

void FoodContainer::UpdateLockState() const
{
    const auto& positions = Managers().FoodPositionManager();
    const bool isNext = position == positions.TotalUnlockPosNum() + 1;
    _LockObj->SetActive(!positions.PosIsUnlock(position));
    _NextLock->SetActive(isNext);
    _UnLockLabel->Host().SetPosition(0, isNext ? levelBelowLock : 0);
    _UnLockLabel->SetText(fmt::format("Lv.{}", positions.UnlockPosNeedLevel(position)));
}

} // namespace game
