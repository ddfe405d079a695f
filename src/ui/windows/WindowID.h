// The windows of the game. A window's template has the name of its id.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

// Invalid stands for none. The numbers stand in saves: a new window comes last.
NAMED_ENUM(WindowID, Invalid, SplashView, MainView, HallInfoView, ElevatorInfoView, BusinessInfoView, CollectionView,
           KitchenView, AutoMergeView, AutoBuyFoodView, FoodUnlockView, UpgradeView, DebugView, SeasonUpgradeView,
           ShopView, OpenBoxView, CongratulationView, OfflineView, SpeedUpView, RandomBoxView, ToastView,
           AdsLoadingView, DailyBonusView, RatingSystemView, SettingView, RateUsView, LanguageView, RenameView,
           ChangeAvatarView, ContactUsView, RmFoodToastView, RewardView, CurrencyAnimView, CutSceneView,
           UpgradeToastView, GuideView, RankView, RankRewardView, RankFinishView, WeakGuideView, MapView,
           OpeningAnimView, DecorationView, DailyTaskView, OrderView, OrderToastView, OrderFailureView, OrderRewardView,
           ExchangeDirectorView, ExchangeToastView, EventView, EventPreparationView, EventMainView, MascotView,
           ExchangeMascotView, MascotUpgradeView, MascotUpgradeToastView, EventTaskView, EventRankView, DeliverView,
           SpinView, HolidayGiftView, MembershipView, VipSuccessView, VipCancelView, CustomerUnlockView,
           MilestoneAnimView, MascotExchangeInfoView, VideoFilmView)

} // namespace game
