#include "game/guide/WeakGuideManager.h"

#include <algorithm>
#include <optional>

#include "config/LiveGame.h"
#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/collections/CardManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "guide/GuideManager.h"
#include "ui/UICenterMasterManager.h"
#include "ui/WindowControlUtil.h"
#include "ui/WindowID.h"

namespace game
{

namespace
{

using Paths = std::vector<std::string>;

constexpr float checkSeconds = 15;

// Maple shows the way to the kitchen herself, when it is time.
bool CanCook()
{
    const auto& kitchen = Managers().FoodDataManager();
    return GuideManager::Instance().KitchenFoodGuideStarted() && (kitchen.CheckCanMerge() || kitchen.CanBuyFood());
}

// None when all are open.
std::optional<int> NextFloor()
{
    const auto& businesses = Managers().BiDataManager();
    const int next = businesses.MaxUnlockBiId() + 1;
    return next > businesses.TotalBiIds().back() ? std::nullopt : std::optional(next);
}

// The next floor, when it can be paid. It may still lack its food; and it may be out of sight.
Paths WaysToNextFloor()
{
    const auto next = NextFloor();
    if (!next || !Managers().CurrencyManager().CurrencyEnough(
                     CurrencyType::Cash, Managers().BiDataManager().GetBiUnlockNeedCurrency(*next)))
        return {};
    if (Managers().HasKitchen() && !Managers().FoodDataManager().BiFoodUnlock(std::to_string(*next)))
        return !KitchenViewUtil::KitchenShown() && CanCook() ? Paths{"Bottom/Kitchen"} : Paths{};
    return KitchenViewUtil::KitchenShown() ? Paths{"Bottom/Building"} : Paths{"BusinessItem/Unlock", "Buttons/Up"};
}

// Nothing when a food can be packed for a guest, or two can be merged.
Paths WorthDoingInKitchen()
{
    const auto& kitchen = Managers().FoodDataManager();
    auto targets = WaysToNextFloor();
    if (targets.empty() && !Managers().OrderManager().CanPackagedFood() && !kitchen.CheckCanMerge() &&
        kitchen.CanBuyFood())
        targets.emplace_back("KitchenPage/Buy");
    return targets;
}

std::string ButtonOf(BusinessType place)
{
    if (place == BusinessType::Hall)
        return "Hall/LevelUp";
    return place == BusinessType::Elevator ? "Elevator/LevelUp"
                                           : fmt::format("BiLevelUpBtn{}", static_cast<int>(place));
}

// Once half of the next floor is saved, only small sums are spent on anything else.
bool EatsSavings(const BigNumber& price)
{
    const auto next = NextFloor();
    if (!next)
        return false;
    const auto& opening = Managers().BiDataManager().GetBiUnlockNeedCurrency(*next);
    const auto& cash = Managers().CurrencyManager().CurrentCash();
    return cash > opening * 0.5 && cash - price < opening && price > opening * 0.05;
}

// Tasks ask for milestones. Cheap levels first: so the hall and the elevator keep up with the floors.
Paths LevelsForTask()
{
    std::vector places{BusinessType::Hall, BusinessType::Elevator};
    for (const int id : Managers().BiDataManager().TotalBiIds())
        places.push_back(static_cast<BusinessType>(id));
    std::vector<std::pair<BigNumber, BusinessType>> levels;
    for (const auto type : places)
    {
        const auto& place = Managers().Place(type);
        const auto step = place.NextStep();
        if (step && step->CurrencyEnough() && place.NextMilestone() && !EatsSavings(step->CostNumber))
            levels.emplace_back(step->CostNumber, type);
    }
    std::ranges::sort(levels, std::ranges::less(), &decltype(levels)::value_type::first);
    Paths buttons;
    for (const auto& [price, type] : levels)
    {
        buttons.push_back(ButtonOf(type));
        // Who looks at the upper floors alone never sees why they stay empty.
        if (BusinessTypeUtil::IsBuildingType(type))
            buttons.emplace_back("Buttons/Down");
    }
    return buttons;
}

Paths WorthDoing()
{
    if (KitchenViewUtil::KitchenShown())
        return WorthDoingInKitchen();
    Paths targets;
    auto& tasks = Managers().TaskManager().TaskController();
    if (tasks.IsCanGetReward())
        targets.emplace_back("TaskClaimBtn");
    std::ranges::move(WaysToNextFloor(), std::back_inserter(targets));
    if (!tasks.AllTaskFinished())
        std::ranges::move(LevelsForTask(), std::back_inserter(targets));
    if (Features::Instance().IsOffered(Feature::Collection) && Managers().CardManager().ShowRedDot())
        targets.emplace_back("Bottom/Staff");
    if (Features::Instance().IsOpen(Feature::Collection) &&
        FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::DeBox))
        targets.emplace_back("Bottom/Shop");
    return targets;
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
    if (quietTime <= checkSeconds)
        return;
    quietTime = 0;
    auto worthDoing = WorthDoing();
    if (WindowControlUtil::HasShowWindow(WindowID::WeakGuideView) && worthDoing == hinted)
        return;
    hinted = std::move(worthDoing);
    WindowControlUtil::ShowWindow(WindowID::WeakGuideView, WeakGuideData{hinted});
}

} // namespace game
