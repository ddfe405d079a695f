#include "views/tasks/TaskWays.h"

#include <algorithm>

#include "config/LiveGame.h"
#include "game/building/Place.h"
#include "game/collections/CardManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/SingletonManager.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::TaskWays
{

namespace
{

template <Feature feature> void ShowFeature()
{
    Features::Instance().Show(feature, PageFrom::daily_task);
}

void ShowWorld()
{
    WindowControlUtil::ShowWindow(WindowID::MapView);
}

// An event has none.
void ShowKitchen()
{
    if (KitchenViewUtil::CanShowKitchen())
        KitchenViewUtil::ShowKitchen();
    else
        ShowWorld();
}

bool IsEverybodyAtTop(SceneId town)
{
    return Managers().CardManager().IsEverybodyAtTop(town);
}

// Levels of the hall and the elevator count as well. Only the town in play is ever asked about.
bool IsBuilt(SceneId town)
{
    return std::ranges::none_of(CardManager::TotalBiIds(town),
                                [](BusinessType place) { return Managers().Place(place).NextStep().has_value(); });
}

struct Way
{
    DailyTaskType deed;
    std::optional<Feature> feature;    // none: it is always open
    void (*go)() = nullptr;            // null: the screen below is the place
    bool (*isOver)(SceneId) = nullptr; // there is no more to do in that town; null: there always is
    bool isInEvents = false;           // each event brings more of it
};

const Way ways[] = {
    {DailyTaskType::UpgradeBuildings, {}, {}, IsBuilt, true},
    {DailyTaskType::CostCash, {}, {}, IsBuilt, true},
    {DailyTaskType::MergeFoodTimes, {}, ShowKitchen},
    {DailyTaskType::BuyFoodTimes, {}, ShowKitchen},
    {DailyTaskType::FinishOrder, Feature::Order, ShowKitchen},
    {DailyTaskType::SpeedUpTimes, Feature::SpeedUp, ShowFeature<Feature::SpeedUp>},
    {DailyTaskType::GetIncomeTimes, Feature::Income, ShowFeature<Feature::Income>},
    {DailyTaskType::GetSkipTimes, Feature::Skip, ShowFeature<Feature::Skip>},
    {DailyTaskType::UpgradeDirectorTimes, Feature::Collection, ShowFeature<Feature::Collection>, IsEverybodyAtTop},
    {DailyTaskType::UnlockNewFood, {}, {}, FoodDataManager::IsAllKnown},
    {DailyTaskType::OpenDirectorBoxTimes, Feature::Collection,
     [] { ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox, PageFrom::daily_task); }},
    {DailyTaskType::GetRandomBoxTimes, Feature::RandomBox},
};

const Way* Find(DailyTaskType deed)
{
    const auto* found = std::ranges::find(ways, deed, &Way::deed);
    return found == std::end(ways) ? nullptr : found;
}

} // namespace

bool IsOpen(DailyTaskType deed)
{
    const auto* way = Find(deed);
    return !way || !way->feature || Features::Instance().IsOpen(*way->feature);
}

bool IsOver(DailyTaskType deed)
{
    const auto* way = Find(deed);
    return way && way->isOver && !way->isInEvents && std::ranges::all_of(LastingTowns(), way->isOver, &Town::Id);
}

void Go(DailyTaskType deed)
{
    const auto* way = Find(deed);
    const auto town = LiveGame::Instance().CurrentSceneId();
    if (way && way->isOver && !IsEventSceneId(town) && way->isOver(town))
        ShowWorld();
    else if (way && way->go)
        way->go();
}

} // namespace game::TaskWays
