// What can be announced on the message bus. The numbers are fixed; 105 is not in use. PlayerDid tells tasks and
// goals, whoever has them, what the player has done: a DailyTaskType and how much of it. NewDay comes when GameDay has
// moved on.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

// Each name has its own number, from 0 to 126 without the gap, so 127 is the next one free.
// MessageManager keys its lists of listeners by these values: two names with one number would
// share a list, and each would call the other's listeners. The values that go with a message are
// not declared here, so sender and listener have to agree on their order and types. What is sent
// as an int and read with As<std::int64_t>() throws, which Tell logs under the name written here.
NAMED_ENUM(MessageName, OnWindowShow = 0, OnWindowClose = 1, DiamondChange = 2, CashChange = 3, CoinsChange = 4,
           PlusLevelMainStateChange = 5, UnlockNewBusiness = 6, CustomerNumberChange = 7, ElCustomerNumberChange = 8,
           AddCustomerNumber = 9, LevelUpBusiness = 10, MergeFood = 11, ExchangeFood = 12, MoveFood = 13,
           RemoveFood = 14, TrashFood = 15, UpdateFood = 16, AddFood = 17, MaxFoodLevelChange = 18, LevelUpHall = 19,
           LevelUpElevator = 20, ShowKitchen = 21, SwitchKitchenShowState = 22, AutoMergeStateChange = 23,
           AutoBuyFoodStateChange = 24, AutoMergeTimesChange = 25, AutoBuyFoodTimesChange = 26, UnlockNewDirector = 27,
           LevelUpCard = 28, LevelUpDirector = 29, UpgradeSeason = 30, TaskStateChange = 31, FinishTask = 32,
           ShopIncomePropBuffTimeChange = 33, ShopIncomePropBuffStateChange = 34, SpeedUpStateChange = 35,
           SpeedUpTimeChange = 36, RandomBoxStateChange = 37, ToShowShopDiamondType = 38, FoodPositionNumChange = 39,
           BusinessPositionNumChange = 40, BiCustomerStateChange = 41, DailyBonusStatusChange = 42, UnlockAction = 43,
           UserNameChange = 44, LanguageChange = 45, AvatarChange = 46, ClickAvatar = 47, DirectorNumChange = 48,
           AddDirectorNum = 49, ExchangeDirectorSectionChange = 50, BiCardNumChange = 51, BottomStateChange = 52,
           ShowSeasonToast = 53, ShopStateChange = 54, ClickSeasonBtn = 55, ClickRatingBtn = 56, ShowCutSceneAnim = 57,
           ShowNextGuide = 58, FinishGuideBlock = 59, HideGuide = 60, ShowKitchenFoodGuide = 61, UserTypeChange = 62,
           LeaderboardRefresh = 63, LeaderboardTimeChange = 64, CloseWeakGuide = 65, WeakGuideBusiness = 66,
           ActivityNumChange = 67, DailyTaskStatusChange = 68, EventTaskStatusChange = 69, ShowWeeklyRewardInfo = 70,
           ShowDailyRewardInfo = 71, GetDailyActivityReward = 72, GetWeeklyActivityReward = 73,
           CloseDecorationView = 74, UpdateBusinessPosToCenter = 75, FreeDiamondFrequencyChange = 76,
           OrderTimeChange = 77, OrderStateChange = 78, OrderFoodStateChange = 79, OrderFoodNumChange = 80,
           UniversalCardNumChange = 81, ExchangeBusiness = 82, MoveBusiness = 83, RemoveBusiness = 84, AddBusiness = 85,
           SameThemeBusinessNumChange = 86, UnlockMascot = 87, EquippedMascot = 88, MascotNumChange = 89,
           LevelUpMascot = 90, LevelUpCurrentEquippedMascot = 91, AddMascot = 92, UniversalMascotNumChange = 93,
           MascotEquipStateChange = 94, EventTimeChange = 95, EventStateChange = 96, ElCustomerEnterBi = 97,
           DragFoodStart = 98, DragFoodRelease = 99, DragPackageOrderFood = 100, RankRewardToast = 101,
           TaskRewardToast = 102, SpeedUpGuideEnd = 103, SpinStateChange = 104, LimitOfferStateChange = 106,
           LimitOfferTimeChange = 107, IncomePropNumChange = 108, SkipPropNumChange = 109, HolidayGiftStateChange = 110,
           HolidayGiftTimeChange = 111, ShopDiscountStateChange = 112, ShopDiscountTimeChange = 113,
           FreeFrequencyChange = 114, FreeFrequencyTimeChange = 115, VipStateChange = 116, VipCheckInStateChange = 117,
           AddGameInitManager = 118, NumericalGroupReceived = 119, KitchenTaskStateChange = 120, DailyTaskReset = 121,
           PlayerDid = 122, NewDay = 123, ClickHyperLinks = 124, EffectsChange = 125, BoxPropNumChange = 126)

} // namespace game
