#include "game/guide/WeakGuideManager.h"

#include <algorithm>
#include <optional>

#include "config/LiveGame.h"
#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/features/Features.h"
#include "game/guide/BestChoice.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "guide/GuideManager.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

using Paths = std::vector<std::string>;

// Maple shows the way to the kitchen herself, when it is time.
bool CanCook()
{
    const auto& kitchen = Managers().FoodDataManager();
    return GuideManager::Instance().KitchenFoodGuideStarted() && (kitchen.CheckCanMerge() || kitchen.CanBuyFood());
}

// The next floor once it can be paid, or else what must come before it.
Paths WaysToNextFloor()
{
    const auto& businesses = Managers().BiDataManager();
    const int next = businesses.MaxUnlockBiId() + 1;
    if (businesses.UnlockedAllBusiness() ||
        !Managers().CurrencyManager().CurrencyEnough(CurrencyType::Cash, businesses.GetBiUnlockNeedCurrency(next)))
        return {};
    if (!NextFloor()) // it lacks its food
        return !KitchenViewUtil::KitchenShown() && CanCook() ? Paths{"Bottom/Kitchen"} : Paths{};
    return KitchenViewUtil::KitchenShown() ? Paths{"Bottom/Building"} : Paths{"BusinessItem/Unlock"};
}

std::string ButtonOf(BusinessType place)
{
    if (place == BusinessType::Hall)
        return "Hall/LevelUp";
    return place == BusinessType::Elevator ? "Elevator/LevelUp"
                                           : fmt::format("BiLevelUpBtn{}", static_cast<int>(place));
}

// None while the player had better save. A button that asks for more levels than can be paid must ask for fewer first.
Paths BestLevel()
{
    const auto best = BestChoice();
    if (!best || !best->step.CurrencyEnough())
        return {};
    const auto asked = Managers().Place(best->place).NextStep();
    return {asked && !asked->CurrencyEnough() ? "PlusState" : ButtonOf(best->place)};
}

// No path when a food can be packed for a guest, or two can be merged.
std::optional<Paths> WorthDoingInKitchen()
{
    auto targets = WaysToNextFloor();
    const auto& kitchen = Managers().FoodDataManager();
    if (!targets.empty() || Managers().OrderManager().CanPackagedFood() || kitchen.CheckCanMerge())
        return targets;
    if (kitchen.CanBuyFood())
        return Paths{"KitchenPage/Buy"};
    return BestLevel().empty() ? std::nullopt : std::optional(Paths{"Bottom/Building"});
}

std::optional<Paths> WorthDoing()
{
    if (KitchenViewUtil::KitchenShown())
        return WorthDoingInKitchen();
    auto targets = WaysToNextFloor();
    if (Managers().TaskManager().TaskController().IsCanGetReward())
        targets.emplace_back("TaskClaimBtn");
    if (Features::Instance().IsOffered(Feature::SpeedUp) && Features::Instance().IsReady(Feature::SpeedUp))
        targets.emplace_back("Column/SpeedUp");
    if (Features::Instance().IsOpen(Feature::Collection) &&
        FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::DeBox))
        targets.emplace_back("Bottom/Shop");
    std::ranges::move(BestLevel(), std::back_inserter(targets));
    if (Features::Instance().IsOffered(Feature::Collection) && Managers().CardManager().ShowRedDot())
        targets.emplace_back("Bottom/Staff");
    return targets.empty() ? std::nullopt : std::optional(targets);
}

bool OnlyMainIsShown()
{
    const auto* windows = UICenterMasterManager::Instance();
    return windows && !windows->ShownWindows().empty() &&
           std::ranges::all_of(windows->ShownWindows(),
                               [](const auto& window)
                               {
                                   const auto id = window->ID();
                                   return id == WindowID::MainView || id == WindowID::EventMainView ||
                                          id == WindowID::WeakGuideView;
                               });
}

} // namespace

bool WeakGuideManager::ShownWeakGuide()
{
    return WindowControlUtil::HasShowWindow(WindowID::WeakGuideView);
}

void WeakGuideManager::UpdateWeakGuide()
{
    const bool isTouched = engine::InputDriver::Instance().IsBusy();
    if (isTouched)
        WindowControlUtil::CloseWindow(WindowID::WeakGuideView);
    if (isTouched || !OnlyMainIsShown())
    {
        quietTime = 0;
        return;
    }
    quietTime += engine::World::Instance().Time().Delta();
    if (quietTime <= GetCheckSeconds())
        return;
    auto worthDoing = WorthDoing();
    if (!worthDoing)
    {
        quietTime = GetCheckSeconds() - 1; // as soon as there is something
        return WindowControlUtil::CloseWindow(WindowID::WeakGuideView);
    }
    quietTime = 0;
    if (ShownWeakGuide() && *worthDoing == hinted)
        return;
    hinted = std::move(*worthDoing);
    WindowControlUtil::ShowWindow(WindowID::WeakGuideView, WeakGuideData{hinted});
}

} // namespace game
