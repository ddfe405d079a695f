/*
 * Builds a JSON record of a moment in the game from two parts. Snapshot reads the saved data and
 * the managers of the map in play, and the table of rows supplies the extra fields of each kind
 * with their first values. MakeBehaviourRecord joins the two and hands the result to its caller;
 * it sends nothing itself. Making a record can also write to the save, since the first one settles
 * the player's starting time.
 */
#include "game/maps/BehaviourRecords.h"

#include <algorithm>

#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "foundation/time/TimeManager.h"
#include "foundation/time/TimeUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "net/UserBasicInfo.h"

namespace game
{

namespace
{

// What is true at the player's first record, and stays so for all others.
template <class T> T First(Slot<T>& slot, const T& now)
{
    // A slot that still has the default value of its type, such as 0 or an empty string, counts as
    // not yet settled. If the first record is made at 1000, 1000 is stored and returned; a call at
    // 5000 leaves it alone and returns 1000 again.
    if (slot.Get() == T{})
        slot.Set(now);
    return slot.Get();
}

// The fields of every record, in their order.
Json Snapshot()
{
    auto& saved = CommonDataHandle::Instance();
    // The clock is read once for both uses in retention_time. In the very first record now is also
    // what First stores, so the difference is exactly 0; a second reading could make it a little
    // more or less.
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    auto& managers = Managers();
    const auto& purse = managers.CurrencyManager();
    const auto cash = purse.CurrentCash(), coins = purse.CurrentCoins();
    // On a map without a kitchen the pointer is null, the food manager is not asked for, and both
    // food fields are 0.
    const auto* kitchen = managers.HasKitchen() ? &managers.FoodDataManager() : nullptr;
    auto& days = DailyTaskManager::Instance().DailyTaskController();
    // The division comes before the multiplication, so with whole seconds the rest of a step is
    // dropped: 500 seconds are 2 steps of 180 and are reported as 6 minutes.
    constexpr int secondsAStep = 180, minutesAStep = 3; // of the time of play

    // Each entry must be a pair that begins with a string; if one were not, the JSON library would
    // build an array instead of an object. Cash and coins each go out as two fields, a number and
    // its unit, and neither tells the amount without the other. The event_name stays null for the
    // caller, since the kind of the record is not written into it.
    Json record = {{"event_name", nullptr},
                   {"app_name", NetworkConfigLoader::Instance().ClientName()},
                   {"app_version", engine::Device::Instance().programVersion},
                   {"user_id", UserBasicInfo::GetUID()},
                   {"platform", "Android"}, // for the server, on every platform
                   {"time", TimeUtil::GetCurrentTimeString()},
                   {"init_time", First(saved.InitTimeString, TimeUtil::GetCurrentTimeString())},
                   {"user_type", "m_user"},
                   {"retention_time", now - First(saved.InitTimeMileSeconds, now)},
                   {"user_eventdata_group", saved.KibanaPercentNum.Get()},
                   {"current_map_name", "theme" + SceneLevelManager::Instance().SceneIdString()},
                   {"current_cash_quantity", cash.Number()},
                   {"current_cash_unit", cash.Units()},
                   {"current_coins_quantity", coins.Number()},
                   {"current_coins_unit", coins.Units()},
                   {"current_diamond", static_cast<std::int64_t>(purse.CurrentDiamondNum())},
                   {"current_business_count", managers.BiDataManager().MaxUnlockBiId()},
                   {"current_max_food_level", kitchen ? kitchen->MaxFoodLevel() : 0},
                   {"current_buy_food_level", kitchen ? kitchen->BuyFoodConfigModel().FoodLevel : 0},
                   {"current_main_rank", saved.UserRank.Get()},
                   {"current_task_ID", nullptr},
                   {"current_map_task_number", 0},
                   {"play_time", saved.PlaySeconds.Get() / secondsAStep * minutesAStep},
                   {"current_active_score_today", days.DailyActivityController().ActivitySaveModel().Activity},
                   {"current_active_score_week", days.WeeklyActivityController().ActivitySaveModel().Activity},
                   {"current_lobby_level", managers.HallManager().Level()},
                   {"current_elevator_level", managers.ElevatorManager().Level()}};
    constexpr int businesses = 20; // those above have no field
    // The levels are asked for without regard to how many businesses the map has, so each record
    // has the same 20 fields, current_business1_level to current_business20_level.
    for (int id = 1; id <= businesses; ++id)
        record[fmt::format("current_business{}_level", id)] = managers.BiDataManager().GetBiLevel(id);
    return record;
}

// Ties a kind of record to the fields that only this kind has.
struct Row
{
    BehaviourKind kind;
    // Text and not a Json object, because the table is constexpr and an object that allocates
    // memory could not be kept in it. It is parsed anew for each record, so a caller can change
    // its record without touching the table.
    const char* fields; // JSON, with what they are at first
};

using enum BehaviourKind;

// Each kind has exactly one row, and a new kind needs one too, even if it is as empty as that of
// Event. Long rows are made of neighbouring literals that the language joins, so the comma between
// two fields must stand inside a literal. The first values also set the type of number: a quantity
// of 0.0 is parsed as floating point, a unit of 0 as an integer.
constexpr Row rows[] = {
    {Event, R"({})"},
    {AppLaunch, R"({"from":null,"interval_time":0})"},
    {Loading, R"({"loading_time":0})"},
    {UnlockBusiness, R"({"business_id":0})"},
    {BusinessDecoration, R"({"business_id":0,"business_level":0,"decoration_level":0})"},
    {HeDecoration, R"({"lobby_and_elevator_level":0,"decoration_level":0})"},
    {ShowHEInfo, R"({"lobby_level":0,"elevator_level":0})"},
    {ShowBiInfo, R"({"business_id":0,"business_level":0})"},
    {Task, R"({"task_id":null,"task_type":0,"interval_time":0,"reward_id":null,"reward_info":null})"},
    {UnlockFood, R"({"food_id":null,"interval_time":0})"},
    {ShowPage, R"({"from":null})"},
    {ShowManagerInfo, R"({"manager_id":null,"manager_level":0,"manager_card_num":0,"upgrade_need_card":0,)"
                      R"("upgrade_need_diamond":0,"upgrade_real_need_diamond":0})"},
    {UpgradeManager, R"({"manager_id":null,"before_upgrade_level":0,"after_upgrade_level":0,"cost_card_num":0,)"
                     R"("cost_diamond_num":0})"},
    {ShowDaily, R"({"daily_id":0,"is_get_daily_basic_reward":false,"is_get_daily_extra_reward":false})"},
    {GetDailyReward, R"({"daily_time_id":0,"get_reward_type":null,"ad_time":0,"daily_reward_basic_diamond":0,)"
                     R"("daily_reward_extra_diamond":0,"daily_reward_manager_card":null})"},
    {ShowSpeedUp, R"({"from":null,"speedup_remain_time":0})"},
    {GetSpeedUpReward, R"({"speedup_remain_time_update":0,"get_speedup_type":null,"ad_time":0,"cost_diamond_num":0})"},
    {ShowOfflinePage, R"({"offline_time":0,"offline_earning_cash_quantity":0.0,"offline_earning_cash_unit":0,)"
                      R"("offline_earning_coins_quantity":0.0,"offline_earning_coins_unit":0})"},
    {GetOfflineReward, R"({"get_offline_type":null,"ad_time":0,"cost_diamond_num":0,"offline_time":0,)"
                       R"("offline_earning_cash_quantity":0.0,"offline_earning_cash_unit":0,)"
                       R"("offline_earning_coins_quantity":0.0,"offline_earning_coins_unit":0})"},
    {GetManagerBox, R"({"manager_box_id":null,"get_manager_box_type":null,"ad_time":0,"cost_diamond_num":0,)"
                    R"("freebox_remain_times":0,"get_manager_card":null,"get_freebox_interval_time":0,)"
                    R"("stored_manager_box_num":null})"},
    {ShowProfitBonus, R"({"from":null,"profitbonus_remain_time":0})"},
    {GetProfitBonus, R"({"profitbonus_id":0,"profitbonus_remain_time_update":0,"get_profitbonus_type":null,)"
                     R"("ad_time":0,"cost_diamond_num":0,"free_profitbonus_remain_times":0,)"
                     R"("get_free_profitbonus_interval_time":0,"stored_profitbonus_num":null})"},
    {GetSkip, R"({"timeskip_id":0,"get_timeskip_type":null,"ad_time":0,"cost_diamond_num":0,)"
              R"("free_timeskip_remain_times":0,"get_free_skiptime_interval_time":0,)"
              R"("timeskip_cash_quantity":0.0,"timeskip_cash_unit":0,"timeskip_coins_quantity":0.0,)"
              R"("timeskip_coins_unit":0,"stores_skiptime_num":null})"},
    {GetFreeDiamond, R"({"free_diamond_remain_times":0,"ad_time":0,"get_free_diamond_interval_time":0})"},
    {ShowRandomBoxPage, R"({"from":null,"randombox_earning_cash_quantity":0.0,"randombox_earning_cash_unit":0,)"
                        R"("randombox_earning_coins_quantity":0.0,"randombox_earning_coins_unit":0,)"
                        R"("randombox_earning_diamond":0})"},
    {GetRandomBox, R"({"from":null,"randombox_earning_cash_quantity":0.0,"randombox_earning_cash_unit":0,)"
                   R"("randombox_earning_coins_quantity":0.0,"randombox_earning_coins_unit":0,)"
                   R"("randombox_earning_diamond":0,"randombox_id":null,"get_randombox_type":null,"ad_time":0,)"
                   R"("cost_diamond_num":0,"get_randombox_interval_time":0,"get_randombox_times":null})"},
    {RankPage, R"({"main_rank":0})"},
    {PlusState, R"({"expand_status":null})"},
    {SettingPage, R"({"sound_status":null,"music_status":null,"language_status":null})"},
    {Guide, R"({"guide_moment":null})"},
    {DailyTask, R"({"active_task_id":null,"active_task_type":0,"interval_time":0,"active_task_reward_score":0,)"
                R"("reward_info":null})"},
    {DailyActivity, R"({"active_task_daily_id":null,"active_task_daily_reward_info":null})"},
    {WeeklyActivity, R"({"active_task_weekly_id":null,"active_task_weekly_reward_info":null})"},
};

} // namespace

Json MakeBehaviourRecord(BehaviourKind kind)
{
    // The snapshot is taken at this call, so a record that is kept for a while still tells of the
    // moment at which it was made.
    auto record = Snapshot();
    // The found row is used without a test for the end of the table, which holds as long as each
    // kind has its row. For UnlockBusiness, update adds business_id with 0 to the snapshot. It
    // would replace a snapshot field of the same name, but no row has such a field.
    record.update(FromJsonText(std::ranges::find(rows, kind, &Row::kind)->fields));
    return record;
}

} // namespace game
