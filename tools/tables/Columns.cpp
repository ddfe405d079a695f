/*
 * Describes as data which tables the check expects and what their columns and settings may hold.
 * Layouts lists the tables, each with its columns packed into one text, which ColumnsOf takes
 * apart on request. AllSettings lists the names that Main_Parameter must have, grouped by the kind
 * of their value. A column that a table lacks is reported as a problem, while one that it has
 * beyond its layout is not.
 */
#include "Columns.h"

#include <algorithm>

#include "foundation/towns/SceneId.h"

namespace tables
{

// Built once, at the first call, and then shared: the reference stays good until the program ends.
// Place and name together make the path of a table, which is why Rank_Reward can stand here twice,
// as Common/Rank_Reward and with other columns on each event map.
const std::vector<Layout>& Layouts()
{
    // Each column is a name, a colon and one letter, with one space before the next. Where the
    // text goes on in a second literal, the first must end with a space: without it,
    // "milestone_state:f" and "decoration_level:i" would run together, and ColumnsOf would skip
    // the "d" and find a column "ecoration_level". Upper and lower case differ: r and R are two
    // kinds.
    static const std::vector<Layout> layouts{
        {"Main_Parameter", Place::Common, "config_name:t value:t"},
        {"Units", Place::Common, "units_mean:t"},
        {"Real_Customer_Num", Place::Common, "business_level:i real_customer_num:i"},
        {"Shop_Box", Place::Common, "box_ID:i box_type:i box_name:t card_num:i price:i box_info:t"},
        {"Shop_Income_Prop", Place::Common, "ID:i prop_ID:i name:t price:i cash_bonus:d kitchen_bonus:d duration:i"},
        {"Shop_Skip_Prop", Place::Common, "ID:i prop_ID:i name:t price:i skip_time:i"},
        {"Limit_Offer", Place::Common, "ID:i name:t price:i reward_info:R"},
        {"Reward_Pool", Place::Common, "ID:i pool_type:i pool_ID:i pool_info:t"},
        {"Spin_data", Place::Common, "ID:i weight:i spin_info:r res_name:t"},
        {"Gold_spin_data", Place::Common, "ID:i weight:i spin_info:r res_name:t"},
        {"Daily_Bonus", Place::Common, "time:i bonus_ID:t bonus_info:R subscribe_bonus_info:R extra_reward:r"},
        {"active_task", Place::Common,
         "daily_task_ID:i daily_task_type:i parametr:i daily_task_dec:t active_score:i daily_task_reward:r"},
        {"active_score_daily", Place::Common, "ID:i rate:i daily_active_score:i daily_active_score_reward:R"},
        {"active_score_week", Place::Common, "ID:i week_active_score:i week_active_score_reward:R"},
        {"Wonder_basic_data", Place::Common, "wonder_id:i effect_target:i wonder_rare:i"},
        {"Wonder_Quality", Place::Common, "wonder_id:i wonder_level:i wonder_value:d levelup_wonder:i"},
        {"Season_Business", Place::Common, "season:i theme_ID:t business_ID:t"},
        {"Rank_Reward", Place::Common, "season:i rank1_diamond:i rank2_diamond:i rank3_diamond:i"},
        {"Order_Takeout", Place::Common, "ID:i food_max_level:t order:t weight:i"},
        {"Order_Reward", Place::Common, "ID:i order_reward:R"},
        {"Random_Reward", Place::Common, "ID:i random_type:i reward_info:r weight:i"},
        {"Guide_Step", Place::Common,
         "group:t step:t type:t text:t radius:i mood:t no_mask:f pause:f offset:i static:f"},
        {"Business_To_Food", Place::Countries, "business_id:i food_id:i food_resource:t manager_resource:t"},
        {"Business_Unlock", Place::EveryMap, "business_id:i unlock_food_id:i unlock_cash:d units1:i"},
        {"Customer_Unlock", Place::EveryMap, "business_id:i customer:t"},
        {"Elevator_Data", Place::EveryMap,
         "elevator_level:i cost:d units:i loading_speed:d move_time:d max_lib:i milestone_state:f decoration_level:i"},
        {"Receptionist_Data", Place::EveryMap,
         "receptionist_level:i cost:d units:i person_num:i interval_time:d max_lib:i milestone_state:f "
         "decoration_level:i"},
        {"Food_Data", Place::Countries,
         "food_ID:i food_level:i price:d units1:i time:d buy_price:d units2:i sell_price:d units3:i"},
        {"kitchen_Data", Place::Countries, "business_id:i container_id:i buy_food_level:i"},
        {"Kitchen_Drop_Food", Place::Countries, "food_level:i drop_food_level:i drop_food_time:t"},
        {"Kitchen_Task", Place::Countries, "kitchen_task_id:t food_ID:i kitchen_task_reward:t"},
        {"Kitchen_Task_Reward", Place::Countries, "kitchen_task_reward:t reward_info:r"},
        {"Theme_Parameter", Place::EveryMap, "config_name:t value:d"},
        {"Manager_basic_Data", Place::Countries, "manager_id:i effect_target:i"},
        {"Manager_Quality", Place::Countries,
         "manager_id:i manager_level:i effect_type:i effect_value:d levelup_manager:i levelup_diamond:i"},
        {"New_Theme_Task", Place::EveryMap, "milestone_num:i rewardID:t"},
        {"New_Theme_Task_Reward", Place::EveryMap, "rewardID:t reward_info:r"},
        {"Stage_Goal", Place::EventMaps, "stage_id:t cash:d unit:i stage_reward:r"},
        {"Food_Add_Profit", Place::EventMaps, "food_num:i add_profit:d"},
        {"Rank_Reward", Place::EventMaps, "rank_min:i rank_max:i rank_reward:r"},
        {"Business_Quality/Business", Place::EveryMap, // one for each floor, its number appended
         "business_level:i cost:d units1:i food_price:d units2:i pay_time:d max_lib:i milestone_state:f "
         "decoration_level:i"},
    };
    return layouts;
}

// The names in the result are views into the layout's text, not copies, so they live as long as
// that text; for the literals in Layouts that is the whole run.
std::vector<Column> ColumnsOf(const Layout& layout)
{
    std::vector<Column> columns;
    // In "config_name:t value:t" the colon is at 11 and the letter at 12, so 14 characters go and
    // "value:t" is left for the next round.
    for (auto rest = layout.columns; !rest.empty();)
    {
        const auto colon = rest.find(':');
        // The letter itself is the value of the Cell. One that Cell does not have raises no
        // complaint here, and CellProblem would then ask only that the cell is not empty. So a new
        // kind with a form of its own needs both a value in Cell and a case there.
        columns.push_back({rest.substr(0, colon), static_cast<Cell>(rest[colon + 1])});
        // No space follows the last column: "units_mean:t" has 12 characters, but 10 + 3 is 13,
        // and removing more than there are is undefined.
        rest.remove_prefix(std::min(colon + 3, rest.size()));
    }
    return columns;
}

// Makes a new list at each call, so whoever keeps pointers into it must keep the list too, as
// CheckSettings does.
std::vector<Settings> AllSettings()
{
    // Names are split at spaces, so a literal that another one continues ends with a space. The
    // list binds both ways: a name in it must have a row in Main_Parameter, and a row whose name
    // is not in it is refused. A Whole may be 0, a Positive or a Factor may not. As unlock_event
    // is bound to map 1, its value is a plain floor number without "#".
    std::vector<Settings> settings{
        {Setting::Whole,
         "speedup_cost speedup_once_time speedup_max_time speedup_max_num_one_day "
         "offline_ad_rate offline_diamond_rate offline_cost_num "
         "automerge_cost_num automerge_once_times automerge_max_times automerge_max_num_one_day "
         "autobuy_cost_num autobuy_once_times autobuy_max_times autobuy_max_num_one_day "
         "randombox_appear_season randombox_appear_duration randombox_max_num_one_day randombox_max_diamond_times "
         "randombox_cost_num "
         "shop_free_bicard_box_interval shop_free_bicard_box_cost_num shop_free_bicard_box_max_num_one_day "
         "shop_free_director_box_interval shop_free_director_box_cost_num shop_free_director_box_max_num_one_day "
         "shop_incomeprop_interval shop_incomeprop_max_num_one_day shop_incomeprop_cost_num "
         "shop_skipprop_interval shop_skipprop_max_num_one_day shop_skipprop_cost_num "
         "shop_free_diamond_interval shop_free_diamond_max_num_one_day shop_free_diamond_num "
         "shop_cn_free_diamond_max_num_one_day shop_cn_free_diamond_num "
         "order_duration order_interval order_max_times limit_offer_duration limit_offer_interval "
         "member_ship_reward_diamond member_ship_free_offline_rate member_ship_diamond_offline_rate "
         "bicard_price rate_us_reward_num max_season max_business_id rank_open_season spin_cost drop_food_level"},
        {Setting::Positive, // a price of 0 would be free or closed
         "director_price bi_card_to_universal_num universal_to_single_bi_card_need "
         "he_card_to_universal_num universal_to_single_he_card_need "
         "mascot_to_universal1 mascot_to_universal2 mascot_to_universal3 "
         "universal_to_single_mascot_need1 universal_to_single_mascot_need2 universal_to_single_mascot_need3"},
        {Setting::Factor, "speedup_hall_enter_buff speedup_el_move_buff speedup_cus_pay_buff speedup_kitchen_buff "
                          "offline_max_time"},
        {Setting::Interval, "randombox_appear_interval"},
        {Setting::Box, "member_ship_reward_box"},
        {Setting::Rewards, "director_guide_reward box_guide_reward holiday_gift_reward"},
        {Setting::Business,
         "unlock_collection unlock_speedup unlock_daliy unlock_rating unlock_income unlock_skip unlock_automerge "
         "unlock_autobuy unlock_rank unlock_randombox unlock_activetask order_unlock unlock_limit_offer unlock_spin "
         "unlock_holiday_gift member_unlock ice_gift masoct_unlock"},
        {Setting::Business, "unlock_event", 1},
    };
    // The names come from the towns, so a further country needs its own row in Main_Parameter. The
    // value is a floor of the map in OpenedIn: if that is 2, "7" fits only if map 2 has at least 7
    // floors.
    for (const auto& country : game::TownsOf(game::TownKind::Country))
        settings.push_back({Setting::Business, country.Opening, static_cast<int>(country.OpenedIn)});
    return settings;
}

} // namespace tables
