// The tutorials' ears: features say what has just happened, whether or not a tutorial waits for it. The names of the
// groups stand in saves.
#pragma once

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

class GuideEventListener : public Singleton<GuideEventListener>
{
public:
    // Acts at once: the tutorial that runs may go on or end, and another one begin.
    void SendTrigger(GuideTrigger trigger);
};

} // namespace game
