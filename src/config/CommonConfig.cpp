/*
 * Fills CommonConfig from a single row, looking each setting up by its column name.
 * CommonConfig::Read takes most values itself and hands the shop and the unlock conditions to
 * ReadShop and ReadUnlocks, which write into the structures they are given. Unlock cells are
 * parsed by lambdas, as they hold a business number with or without a map. No setting is computed
 * from another, so the order of the calls is free.
 */
#include "config/CommonConfig.h"

#include "config/CSVRecord.h"
#include "engine/core/Text.h"

namespace game
{

namespace
{

// "12#2": business 12 of map 2. Without a map it is the main one.
void ReadUnlock(const CSVRecord& row, std::string_view name, UnlockLevelModel& level)
{
    row.Parse(name,
              [&](std::string_view cell)
              {
                  const auto parts = engine::Split(cell, '#');
                  level.BiId = ConvertUtils::Str2Int(parts[0]);
                  // A cell without '#' gives one part, so parts[1] may be read only after the
                  // check of the size. Main is named outright instead of leaving SceneId{}, which
                  // a MapTable takes to mean the map in play.
                  level.Scene =
                      parts.size() > 1 ? static_cast<SceneId>(ConvertUtils::Str2Int(parts[1])) : SceneId::Main;
              });
}

void ReadUnlocks(const CSVRecord& row, UnlockConfig& unlock)
{
    // The names have to match the table's header letter for letter, unusual spellings included;
    // changing one here means changing the table as well.
    ReadUnlock(row, "unlock_collection", unlock.Collection);
    ReadUnlock(row, "unlock_speedup", unlock.SpeedUp);
    ReadUnlock(row, "unlock_daliy", unlock.DailyBonus);
    ReadUnlock(row, "unlock_rating", unlock.Rating);
    ReadUnlock(row, "unlock_income", unlock.Income);
    ReadUnlock(row, "unlock_skip", unlock.Skip);
    ReadUnlock(row, "unlock_automerge", unlock.AutoMerge);
    ReadUnlock(row, "unlock_autobuy", unlock.AutoBuy);
    ReadUnlock(row, "unlock_rank", unlock.Rank);
    ReadUnlock(row, "unlock_randombox", unlock.Randombox);
    ReadUnlock(row, "unlock_activetask", unlock.DailyTask);
    ReadUnlock(row, "order_unlock", unlock.Order);
    ReadUnlock(row, "unlock_limit_offer", unlock.LimitOffer);
    ReadUnlock(row, "unlock_spin", unlock.Spin);
    ReadUnlock(row, "unlock_holiday_gift", unlock.HolidayGift);
    ReadUnlock(row, "member_unlock", unlock.MemberShip);
    ReadUnlock(row, "ice_gift", unlock.IceGift);
    ReadUnlock(row, "masoct_unlock", unlock.Mascot);

    // For columns whose cell is a bare business number: the map comes from the caller, and level
    // is replaced as a whole. With SceneId::Main a cell "8" gives business 8 of the main map.
    const auto readOn = [&](SceneId map, std::string_view name, UnlockLevelModel& level)
    { row.Parse(name, [&](std::string_view cell) { level = {map, ConvertUtils::Str2Int(cell)}; }); };
    // Each country names its own column in Opening, and in OpenedIn the map whose business opens
    // it. The index operator adds the entry before the cell is parsed, so Countries has one for
    // each country even if its cell sets nothing.
    for (const auto& country : TownsOf(TownKind::Country))
        readOn(country.OpenedIn, country.Opening, unlock.Countries[country.Id]);
    readOn(SceneId::Main, "unlock_event", unlock.Event);
}

// Changes shop in place. The two columns for China have no interval or price beside them, just a
// daily limit and an amount.
void ReadShop(const CSVRecord& row, ShopConfig& shop)
{
    row("shop_free_bicard_box_interval", shop.FreeBiCardBoxInterval);
    row("shop_free_bicard_box_cost_num", shop.FreeBiCardBoxCost);
    row("shop_free_bicard_box_max_num_one_day", shop.FreeBiCardBoxMaxNumOneDay);
    row("shop_free_director_box_interval", shop.FreeDirectorBoxInterval);
    row("shop_free_director_box_cost_num", shop.FreeDirectorBoxCost);
    row("shop_free_director_box_max_num_one_day", shop.FreeDirectorBoxMaxNumOneDay);
    row("shop_incomeprop_interval", shop.FreeIncomePropInterval);
    row("shop_incomeprop_max_num_one_day", shop.FreeIncomePropMaxNumOneDay);
    row("shop_incomeprop_cost_num", shop.FreeIncomePropPrice);
    row("shop_skipprop_interval", shop.FreeSkipPropInterval);
    row("shop_skipprop_max_num_one_day", shop.FreeSkipPropMaxNumOneDay);
    row("shop_skipprop_cost_num", shop.FreeSkipPropPrice);
    row("shop_free_diamond_interval", shop.FreeDiamondInterval);
    row("shop_free_diamond_max_num_one_day", shop.FreeDiamondMaxNumOneDay);
    row("shop_free_diamond_num", shop.FreeDiamondNum);
    row("shop_cn_free_diamond_max_num_one_day", shop.FreeCNDiamondMaxNumOneDay);
    row("shop_cn_free_diamond_num", shop.FreeCNDiamondNum);
}

} // namespace

void CommonConfig::Read(const CSVRecord& row)
{
    row("speedup_cost", SpeedUpConfig.CostNum);
    row("speedup_once_time", SpeedUpConfig.OnceAddTime);
    row("speedup_max_time", SpeedUpConfig.MaxTime);
    // These four factors go through Positive, unlike the plain numbers around them. Their default
    // is 1, at which a speed-up changes nothing.
    row.Positive("speedup_hall_enter_buff", SpeedUpConfig.HallEnterRate);
    row.Positive("speedup_el_move_buff", SpeedUpConfig.ElevatorMoveRate);
    row.Positive("speedup_cus_pay_buff", SpeedUpConfig.CustomerPayTimeBuff);
    row.Positive("speedup_kitchen_buff", SpeedUpConfig.KitchenFoodEarnTimeBuff);
    row("speedup_max_num_one_day", SpeedUpConfig.FreeSpeedUpMaxNumOneDay);

    // Read as a floating-point number and cut to whole seconds, so 7200.9 becomes 7200. The start
    // value of 0 is what MaxTime gets if the row leaves the variable alone.
    double offlineTime = 0;
    row("offline_max_time", offlineTime);
    OfflineConfig.MaxTime = static_cast<std::int64_t>(offlineTime);
    row("offline_ad_rate", OfflineConfig.VideoRate);
    row("offline_diamond_rate", OfflineConfig.DiamondRate);
    row("offline_cost_num", OfflineConfig.CostNum);

    row("automerge_cost_num", AutoMergeConfig.CostNum);
    row("automerge_once_times", AutoMergeConfig.OnceAddNum);
    row("automerge_max_times", AutoMergeConfig.MaxNum);
    row("automerge_max_num_one_day", AutoMergeConfig.MaxFreeNumOneDay);
    row("autobuy_cost_num", AutoBuyConfig.CostNum);
    row("autobuy_once_times", AutoBuyConfig.OnceAddNum);
    row("autobuy_max_times", AutoBuyConfig.MaxNum);
    row("autobuy_max_num_one_day", AutoBuyConfig.MaxFreeNumOneDay);

    row("randombox_appear_season", RandomBoxConfig.AppearSeason);
    row("randombox_appear_duration", RandomBoxConfig.Duration);
    row("randombox_appear_interval", RandomBoxConfig.IntervalString);
    row("randombox_max_num_one_day", RandomBoxConfig.MaxNumOneDay);
    row("randombox_max_diamond_times", RandomBoxConfig.MaxDiamondTimesOneDay);
    row("randombox_cost_num", RandomBoxConfig.CostNum);

    // Inside this member function ShopConfig and UnlockConfig mean the fields, not the types of
    // the same name.
    ReadShop(row, ShopConfig);
    ReadUnlocks(row, UnlockConfig);

    row("order_duration", OrderConfig.Duration);
    row("order_interval", OrderConfig.Interval);
    row("order_max_times", OrderConfig.MaxTimes);

    row("bi_card_to_universal_num", CardExchangeConfig.BiCardToUniversalNum);
    row("universal_to_single_bi_card_need", CardExchangeConfig.ToSingleBiCardNeed);
    row("he_card_to_universal_num", CardExchangeConfig.HECardToUniversalNum);
    row("universal_to_single_he_card_need", CardExchangeConfig.ToSingleHECardNeed);

    // The digit at the end of these six names is the rarity as in MascotInfoModel: 1 normal, 2
    // rare, 3 epic. So mascot_to_universal3 and universal_to_single_mascot_need3 both belong to
    // epic mascots.
    row("mascot_to_universal1", MascotExchangeConfig.NormalMaToUniversalNum);
    row("mascot_to_universal2", MascotExchangeConfig.RareMaToUniversalNum);
    row("mascot_to_universal3", MascotExchangeConfig.EpicMaToUniversalNum);
    row("universal_to_single_mascot_need1", MascotExchangeConfig.ToNormalMascotNeed);
    row("universal_to_single_mascot_need2", MascotExchangeConfig.ToRareMascotNeed);
    row("universal_to_single_mascot_need3", MascotExchangeConfig.ToEpicMascotNeed);

    row("director_guide_reward", GiftConfig.DirectorGuide);
    row("box_guide_reward", GiftConfig.BoxGuide);
    row("holiday_gift_reward", GiftConfig.Holiday);

    row("limit_offer_duration", LimitOfferConfig.Duration);
    row("limit_offer_interval", LimitOfferConfig.Interval);

    row("member_ship_reward_diamond", MemberShipConfig.RewardDiamond);
    // Stores just the text; BoxRewardModel() gets the reward through KeptReward.
    row("member_ship_reward_box", MemberShipConfig.RewardBox.RewardInfo);
    row("member_ship_free_offline_rate", MemberShipConfig.AdOfflineRate);
    row("member_ship_diamond_offline_rate", MemberShipConfig.DiaOfflineRate);

    row("bicard_price", BiCardPrice);
    row("director_price", DirectorCardPrice);
    row("rate_us_reward_num", RateUsRewardNum);
    row("max_season", MaxSeason);
    row("max_business_id", MaxBiId);
    row("rank_open_season", RankOpenSeason);
    row("spin_cost", SpinCost);
    row("drop_food_level", DropFoodStartLevel);
}

} // namespace game
