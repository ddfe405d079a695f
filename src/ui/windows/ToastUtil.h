// Tells the player in passing why a tap had no effect:
//
//     ToastUtil::ShowToastView(ToastConst::BI_UNLOCK_NO_ENOUGH_CASH);
//     ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, "5"); // a feature that comes with business 5
#pragma once

#include <string>
#include <string_view>

namespace game
{

namespace ToastConst
{

inline constexpr std::string_view NO_SPACE = "No Enough Space!";
inline constexpr std::string_view NETWORK_ERROR = "toast_net_error";
inline constexpr std::string_view CHECK_USER_NAME = "toast_name_illgle";
inline constexpr std::string_view USER_NAME_SHORT = "toast_name_short";
inline constexpr std::string_view FUNCTION_UNOPEN = "function_is_not_open";
inline constexpr std::string_view BI_UNLOCK_NO_ENOUGH_FOOD = "toast_buiness_unlock_no_enough_food";
inline constexpr std::string_view BI_UNLOCK_NO_ENOUGH_CASH = "toast_buiness_unlock_no_enough_cash";
inline constexpr std::string_view ORDER_COOLING = "toast_cooling_food_order";
inline constexpr std::string_view UNLOCK_FUNC = "Split/toast_unlock"; // takes the business
inline constexpr std::string_view UNLOCK_KITCHEN = "toast_unlock_kitchen";
inline constexpr std::string_view SAVE_DAMAGED = "toast_save_damaged";
inline constexpr std::string_view SAVE_FAILED = "toast_save_failed";
inline constexpr std::string_view REACH_MAX_FREE_TIMES = "toast_reach_max_free_times";
inline constexpr std::string_view ENOUGH_LEFT = "toast_enough_left"; // so that more would be wasted
inline constexpr std::string_view COMMON_SOON = "toast_comming_soon";
inline constexpr std::string_view COOL_DOWN = "Product is not ready, please come back later.";
inline constexpr std::string_view CHECK_RANK_REWARD = "toast_rank_requset_reward";
inline constexpr std::string_view LEVEL_UP_HALL = "toast_level_up_hall";
inline constexpr std::string_view LEVEL_UP_ELEVATOR = "toast_level_up_elevator";
inline constexpr std::string_view GET_MASCOT = "toast_to_get_mascot";

} // namespace ToastConst

struct ToastViewData
{
    std::string key, argument;
};

namespace ToastUtil
{

// A newer toast takes the place of the one that is shown.
void ShowToastView(std::string_view key, std::string_view argument = {});
void ShowCommingSoonToast(); // for features that are still being built

} // namespace ToastUtil

} // namespace game
