/*
 * Keeps in one table where each kind of daily task is done and which feature it depends on. The
 * task list asks IsOpen() to leave out tasks that can't be done yet, and a row's button calls Go()
 * after closing the list. A kind that isn't in the table counts as open and leads nowhere.
 */
#include "views/tasks/TaskWays.h"

#include <algorithm>

#include "game/features/Features.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::TaskWays
{

namespace
{

// Makes a plain function for each feature, because Way::go is a function pointer and can't carry
// the feature as a captured value.
template <Feature feature> void ShowFeature()
{
    Features::Instance().Show(feature, PageFrom::daily_task);
}

// An event has none.
void ShowKitchen()
{
    if (KitchenViewUtil::CanShowKitchen())
        KitchenViewUtil::ShowKitchen();
    else
        WindowControlUtil::ShowWindow(WindowID::MapView);
}

struct Way
{
    DailyTaskType deed;
    std::optional<Feature> feature; // none: it is always open
    void (*go)() = nullptr;         // null: the screen below is the place
};

const Way ways[] = {
    {DailyTaskType::MergeFoodTimes, {}, ShowKitchen},
    {DailyTaskType::BuyFoodTimes, {}, ShowKitchen},
    {DailyTaskType::FinishOrder, Feature::Order, ShowKitchen},
    {DailyTaskType::SpeedUpTimes, {}, ShowFeature<Feature::SpeedUp>},
    {DailyTaskType::GetIncomeTimes, Feature::Income, ShowFeature<Feature::Income>},
    {DailyTaskType::GetSkipTimes, Feature::Skip, ShowFeature<Feature::Skip>},
    {DailyTaskType::UpgradeDirectorTimes, Feature::Collection, ShowFeature<Feature::Collection>},
    {DailyTaskType::OpenDirectorBoxTimes, Feature::Collection,
     [] { ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox, PageFrom::daily_task); }},
    {DailyTaskType::GetRandomBoxTimes, Feature::RandomBox},
};

const Way* Find(DailyTaskType deed)
{
    const auto* found = std::ranges::find(ways, deed, &Way::deed);
    // find() gives the end of the array when nothing matches; null lets the callers test for that
    // without knowing the table.
    return found == std::end(ways) ? nullptr : found;
}

} // namespace

bool IsOpen(DailyTaskType deed)
{
    const auto* way = Find(deed);
    // The order matters: the feature may be read only when there is a way and it names one.
    // MergeFoodTimes names none and is open, while FinishOrder depends on Feature::Order.
    return !way || !way->feature || Features::Instance().IsOpen(*way->feature);
}

void Go(DailyTaskType deed)
{
    // Both tests are needed, as GetRandomBoxTimes has a way but no function to call.
    if (const auto* way = Find(deed); way && way->go)
        way->go();
}

} // namespace game::TaskWays
