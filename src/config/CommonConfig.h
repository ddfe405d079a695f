// The settings of the game's features, one row each in the table "Main_Parameter". Costs are in diamonds, times in
// seconds.
#pragma once

#include <cstdint>
#include <string>

#include "config/RewardModel.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class CSVRecord;

struct SpeedUpConfig
{
    int CostNum = 0;
    int OnceAddTime = 0;
    int MaxTime = 0;
    // How many times as fast something goes during a speed-up.
    float HallEnterRate = 1;
    float ElevatorMoveRate = 1;
    float CustomerPayTimeBuff = 1;
    float KitchenFoodEarnTimeBuff = 1;
    int FreeSpeedUpMaxNumOneDay = 0;
};

struct OfflineConfig
{
    std::int64_t MaxTime = 0; // longest absence that earns
    int VideoRate = 0;
    int DiamondRate = 0;
    int CostNum = 0;
};

// Uses of one of the kitchen's helpers.
struct AutoUseConfig
{
    int CostNum = 0;
    int OnceAddNum = 0;
    int MaxNum = 0;
    int MaxFreeNumOneDay = 0;
};

struct RandomBoxConfig
{
    int AppearSeason = 0; // from which on a box comes
    int Duration = 0;
    std::string IntervalString; // until the next box: "300", or "300|600" to draw from
    int MaxNumOneDay = 0;
    int MaxDiamondTimesOneDay = 0;
    int CostNum = 0;
};

// What is free now and then: how long to wait for the next one, how many a day has, and what one costs without a video.
struct ShopConfig
{
    int FreeBiCardBoxInterval = 0;
    int FreeBiCardBoxCost = 0;
    int FreeBiCardBoxMaxNumOneDay = 0;
    int FreeDirectorBoxInterval = 0;
    int FreeDirectorBoxCost = 0;
    int FreeDirectorBoxMaxNumOneDay = 0;
    int FreeIncomePropInterval = 0;
    int FreeIncomePropMaxNumOneDay = 0;
    int FreeIncomePropPrice = 0;
    int FreeSkipPropInterval = 0;
    int FreeSkipPropMaxNumOneDay = 0;
    int FreeSkipPropPrice = 0;
    int FreeDiamondInterval = 0;
    int FreeDiamondMaxNumOneDay = 0;
    int FreeDiamondNum = 0;
    int FreeCNDiamondMaxNumOneDay = 0; // for players in China
    int FreeCNDiamondNum = 0;
};

// A feature opens with this business of this map.
struct UnlockLevelModel
{
    SceneId Scene{};
    int BiId = 0;
};

struct UnlockConfig
{
    UnlockLevelModel Collection;
    UnlockLevelModel SpeedUp;
    UnlockLevelModel DailyBonus;
    UnlockLevelModel Rating;
    UnlockLevelModel Income;
    UnlockLevelModel Skip;
    UnlockLevelModel AutoMerge;
    UnlockLevelModel AutoBuy;
    UnlockLevelModel Rank;
    UnlockLevelModel Randombox;
    UnlockLevelModel DailyTask;
    std::map<SceneId, UnlockLevelModel> Countries;
    UnlockLevelModel Event;
    UnlockLevelModel Order;
    UnlockLevelModel LimitOffer;
    UnlockLevelModel Spin;
    UnlockLevelModel HolidayGift;
    UnlockLevelModel MemberShip;
    UnlockLevelModel IceGift;
    UnlockLevelModel Mascot;
};

struct OrderConfig
{
    int Duration = 0;
    int Interval = 0;
    int MaxTimes = 0;
};

// Cards of businesses, and of the hall and the elevator (HE), against universal cards.
struct CardExchangeConfig
{
    int BiCardToUniversalNum = 0;
    int ToSingleBiCardNeed = 0;
    int HECardToUniversalNum = 0;
    int ToSingleHECardNeed = 0;
};

struct MascotExchangeConfig
{
    int NormalMaToUniversalNum = 0;
    int RareMaToUniversalNum = 0;
    int EpicMaToUniversalNum = 0;
    int ToNormalMascotNeed = 0;
    int ToRareMascotNeed = 0;
    int ToEpicMascotNeed = 0;
};

struct LimitOfferConfig
{
    int Duration = 0;
    int Interval = 0;
};

struct MemberShipConfig
{
    int RewardDiamond = 0;
    KeptReward RewardBox;
    // Factors of the offline earnings, in place of those of OfflineConfig.
    int AdOfflineRate = 0;
    int DiaOfflineRate = 0;

    const RewardModel& BoxRewardModel() const { return RewardBox.RewardModel(); }
};

// Rewards that nobody has to earn.
struct GiftConfig
{
    std::string DirectorGuide; // of the first lesson about staff
    std::string BoxGuide;      // in the first box
    std::string Holiday;       // of a festival
};

struct CommonConfig
{
    game::SpeedUpConfig SpeedUpConfig;
    game::OfflineConfig OfflineConfig;
    AutoUseConfig AutoMergeConfig;
    AutoUseConfig AutoBuyConfig;
    game::RandomBoxConfig RandomBoxConfig;
    game::ShopConfig ShopConfig;
    game::UnlockConfig UnlockConfig;
    game::OrderConfig OrderConfig;
    game::CardExchangeConfig CardExchangeConfig;
    game::MascotExchangeConfig MascotExchangeConfig;
    game::LimitOfferConfig LimitOfferConfig;
    game::MemberShipConfig MemberShipConfig;
    game::GiftConfig GiftConfig;
    int DirectorCardPrice = 0;
    int SpinCost = 0;
    int RateUsRewardNum = 0;
    int BiCardPrice = 0;
    int MaxSeason = 0;
    int MaxBiId = 0;
    int RankOpenSeason = 0;
    int DropFoodStartLevel = 0;

    // The row holds all settings side by side.
    void Read(const CSVRecord& row);
};

} // namespace game
