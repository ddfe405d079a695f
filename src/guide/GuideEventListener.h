// The tutorials' ears: features say what has just happened, whether or not a tutorial waits for it, and may listen too.
// The names of the groups stand in saves.
#pragma once

#include <map>
#include <vector>

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"

namespace game
{

NAMED_ENUM(GuideTrigger, OnClickGuideMeshCollider, EnterGame, CloseIntroduceGameGuide, OnClickGuideIntroduce,
           ClickCustomer, CustomerActionStart, CustomerEnterElevator, CustomerInPaying, ToUpgradeBusiness,
           ToUpgradeBusiness2, ClickUpgradeBusiness, ClickUpgradeHall, ClickUpgradeElevator, ToGetTaskReward,
           ToGetTaskReward2, ClickGetTaskRewardInMain, ClickGetTaskRewardInRewardView, KitchenFoodBegin,
           KitchenFoodBegin2, EnterKitchen, BuyFoodInKitchen, MergeFoodAndUnlock, MergeFood, CloseUnlockFoodView,
           ExitKitchen, ToUnlockBusiness, ToUnlockBusiness2, ClickUnlockBusinessBtn, UnlockBusiness,
           EnterSeasonUpgradeView, SeasonUpgradeBegin, ClickSeasonBtnInMain, ClickSeasonUpgradeBtn, DirectorGuideStart,
           ClickGetGuideReward, ClickCollectionButton, ClickUpgradeBtnInCollection, ClickUpgradeBtnInCoUpgradeView,
           OpenBoxBegin, ClickShopBtn, ClickFreeDirectorBoxBtn, ClickOpenBox, CloseOpenBoxView, OrderBegin,
           ClickOrderBtn, ClickOrderClose, DragOrderFood, EventStart, ShowEventView, SpeedUpGuideStart,
           ClickMainSpeedUpBtn, ClickSpeedUpGuideBtn, ClickSpeedUpCloseBtn, ClickSpinGuideBtn, EnterRatingSystemView,
           EnterDailyBonusView, EnterIncomeProp, EnterSkipProp, EnterAutoMergeView, EnterAutoBuyView,
           EnterRandomBoxView, EnterRankView, EnterJapanMap, EnterThailandMap, CloseGuide, CustomerUnlockAction)

NAMED_ENUM(GuideGroup, CustomerAction, BusinessUpgrade, GetTaskReward, KitchenFood, Unlockbusiness, BusinessUpgrade2,
           DirectorGuide, OpenBoxGuide, SpeedUpOpen, RatingSysyemOpen, DailyBonusOpen, EventOpen, IncomePropOpen,
           SkipPropOpen, AutoMergeOpen, AutoBuyOpen, RandomBox, RankOpen, JapanMapOpen, TailandMapOpen, OrderGuide,
           LuckySpinOpen)

//     GuideEventListener::Instance().AddListener<&GuideManager::ReceiveTrigger>(GuideTrigger::MergeFood, *this);
//
// The method is called as often as it was added, and each removal takes back one of these. Whoever goes removes himself
// before.
class GuideEventListener : public Singleton<GuideEventListener>
{
public:
    template <auto method, class T> void AddListener(GuideTrigger trigger, T& object)
    {
        listeners[trigger].push_back(HandlerOf<method>(object));
    }
    template <auto method, class T> void RemoveListener(GuideTrigger trigger, T& object)
    {
        Remove(trigger, HandlerOf<method>(object));
    }

    // Calls those who listen now, in their order. The tutorial that runs may go on or end, and another one begin.
    void SendTrigger(GuideTrigger trigger) const;

private:
    struct ListenerHandler
    {
        void* object;
        void (*call)(void* object, GuideTrigger trigger);
        bool operator==(const ListenerHandler&) const = default;
    };
    template <auto method, class T> static ListenerHandler HandlerOf(T& object)
    {
        return {&object, [](void* self, GuideTrigger trigger) { (static_cast<T*>(self)->*method)(trigger); }};
    }

    void Remove(GuideTrigger trigger, const ListenerHandler& handler);

    std::map<GuideTrigger, std::vector<ListenerHandler>> listeners;
};

} // namespace game
