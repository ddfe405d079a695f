/*
 * Shows the state of one place on the tray: its lock, the clips of its lid and the particles of
 * turbo and helpers. Whether the place is open is not stored here but asked of FoodPositionManager
 * by number, so SetPosition has to come before any refresh. KitchenView calls UpdateLockState when
 * the page slides in, and UnlockContainer when a place opens.
 */
#include "views/kitchen/FoodContainer.h"

#include "engine/core/Templates.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/SingletonManager.h"
#include "ui/OnClick.h"
#include "views/kitchen/HelperUses.h"

namespace game
{

namespace
{

constexpr float levelBelowLock = -40;

COMPONENT(FoodContainer)

} // namespace

void FoodContainer::OnCreate()
{
    OnClick(_LockObj,
            [this]
            {
                if (!Managers().FoodPositionManager().PosIsUnlock(position)) // else it is just opening
                    _LidAnim->Play("wobble");
            });
}

void FoodContainer::SetPosition(int value)
{
    position = value;
    Host().SetName(std::to_string(value));
}

void FoodContainer::UpdateLockState() const
{
    const auto& positions = Managers().FoodPositionManager();
    // With 4 places open, only place 5 is next, and its level stands 40 units lower than on the
    // others.
    const bool isNext = position == positions.TotalUnlockPosNum() + 1;
    _LockObj->SetActive(!positions.PosIsUnlock(position));
    _NextLock->SetActive(isNext);
    _UnLockLabel->Host().SetPosition(0, isNext ? levelBelowLock : 0);
    _UnLockLabel->SetText(fmt::format("Lv.{}", positions.UnlockPosNeedLevel(position)));
    UpdateHelpers();
}

void FoodContainer::UnlockContainer() const
{
    _LidAnim->Play("open");
    // The particles were held back while the place was closed, though a helper may long be at
    // work.
    UpdateHelpers();
}

void FoodContainer::UpdateHelpers() const
{
    const bool isOpen = Managers().FoodPositionManager().PosIsUnlock(position);
    _SpeedUpParti->SetActive(isOpen && Managers().SpeedUpManager().InSpeedUp());
    _AutoMergeParti->SetActive(isOpen && HelperUses(Feature::AutoMerge).IsRunning());
    _AutoBuyParti->Host().SetActive(isOpen && HelperUses(Feature::AutoBuy).IsRunning());
}

void FoodContainer::GreetBought() const
{
    if (_AutoBuyParti->Host().ActiveSelf())
        _AutoBuyParti->Play();
}

} // namespace game
