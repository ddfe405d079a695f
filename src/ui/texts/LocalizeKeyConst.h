// The text keys that code uses by name. A number follows those that end in "_"; those with "Split" in them have places
// to fill in.
#pragma once

#include <string_view>

namespace game::LocalizeKeyConst
{

// The compiler does not check a key against the texts: one that is misspelt or missing there
// appears on the label as the key itself.
inline constexpr std::string_view CHARACTERS_BOX = "ShopBoxContent/Characters";
inline constexpr std::string_view BUSINESS_BOX = "ShopBoxContent/Business";
inline constexpr std::string_view NOT_GET = "NoGetLabel";
inline constexpr std::string_view NOT_EFFECT = "NoEffectLabel";
inline constexpr std::string_view ACTIVE = "RatingSystemView/Active";
inline constexpr std::string_view INACTIVE = "RatingSystemView/Inactive";
// Takes two steps: the number makes the key, as in "Split/RatingItem/DisLabel_3", and only the
// text found under it is filled in. The underscore is already here, so callers append the bare
// number.
inline constexpr std::string_view RATING_DIS = "Split/RatingItem/DisLabel_";
// Complete as it stands; neither a number nor a value belongs to it.
inline constexpr std::string_view RATING_FOOD_DIS = "RatingItem/DisLabel_Kitchen";
// This key and the two after it need a SetLabel with values. SetLocalize would show their places
// unfilled.
inline constexpr std::string_view COLLECTION_INFO_LOBBY = "Split/DirectorCardItem/BuffInfo_Lobby";
inline constexpr std::string_view COLLECTION_INFO_ELEVA = "Split/DirectorCardItem/BuffInfo_Elevator";
inline constexpr std::string_view COLLECTION_INFO_BUSIN = "Split/DirectorCardItem/BuffInfo_Business";
// Needs values, unlike the next key, which is shown as it is.
inline constexpr std::string_view COLLECTION_UNLOCK_BI = "Split/CardLevelUpItem/UnlockDisLabel_Business";
inline constexpr std::string_view COLLECTION_UNLOCK_MA = "CardLevelUpItem/UnlockDisLabel_Manager";
inline constexpr std::string_view CHEF = "Chef";
inline constexpr std::string_view MANAGER = "Manager";
// The underscore inside belongs to the key; nothing is appended.
inline constexpr std::string_view BUSINESS_CARD = "Business_Card";
inline constexpr std::string_view CARD = "Card";
inline constexpr std::string_view COOK_BOOK = "CookBook";
inline constexpr std::string_view RECIPE = "Recipe";
inline constexpr std::string_view CARD_FUNC = "SeasonRewardItem/DisLabel_Card";
inline constexpr std::string_view COOK_BOOK_FUNC = "SeasonRewardItem/DisLabel_CookBook";
// The key says Director where the constant says MANAGER, so look for it in the texts by its value.
inline constexpr std::string_view MANAGER_FUNC = "SeasonRewardItem/DisLabel_Director";
inline constexpr std::string_view CURRENCY_FUNC = "SeasonRewardItem/DisLabel_Currency";
// Not the same text as COOK_BOOK: this one has places for values, while "CookBook" is the bare
// word. INSERT_CARD and CARD differ in the same way.
inline constexpr std::string_view INSERT_COOK_BOOK = "Split/CookBook";
inline constexpr std::string_view INSERT_CARD = "Split/Card";
inline constexpr std::string_view MAX_LEVEL = "CardLevelUpItem/MaxLevel";
inline constexpr std::string_view CLAIM_LABEL = "ClaimLabel";
inline constexpr std::string_view FINISH_LABEL = "FinishLabel";
inline constexpr std::string_view TASK_FINISH_NAME = "task_finish_name";
inline constexpr std::string_view TASK_FINISH_DIS = "task_finish_dis";
// Begins like TASK_INFO but is a key of its own. Numbers appended to "task_info_" give
// "task_info_7" and the like, so the two cannot meet.
inline constexpr std::string_view TASK_UPGRADE_DIS = "task_info_upgrade";
// A prefix like the two after it: used without a number it finds no text of a task.
inline constexpr std::string_view TASK_NAME = "task_name_";
inline constexpr std::string_view TASK_INFO = "task_info_";
inline constexpr std::string_view DAILY_TASK_INFO = "daily_task_info_";
inline constexpr std::string_view MAX = "MaxLabel";
inline constexpr std::string_view CUSTOMERS_FULL = "Split/Full";
// SetNextTimeLabel fills the remaining time, already written out as text, into {0}. A translation
// without that place would show no time.
inline constexpr std::string_view NEXT_TIME = "Split/Next_time";
inline constexpr std::string_view ONCE_PERSON = "Split/OncePerson";
inline constexpr std::string_view ONCE_FLOOR = "Split/OneFloorTime";
inline constexpr std::string_view SECOND = "Split/Second";
inline constexpr std::string_view DECORATE_MAX = "InfoView/ReachMaxDecorateLevel";
// Not to be confused with "BusinessInfoView/FoodPriceLabel", which GetMascotEffectDisInfoLocalKey
// returns: the prefix makes it another key with another text.
inline constexpr std::string_view INFO_FOOD_PRICE_1 = "Split/BusinessInfoView/FoodPriceLabel";
// The 2 is part of the key, here and in the other pairs that end in _1 and _2, so no number is
// appended. The first of each pair has no number in its key.
inline constexpr std::string_view INFO_FOOD_PRICE_2 = "Split/BusinessInfoView/FoodPriceLabel_2";
inline constexpr std::string_view DIRECTOR_EFFECT_1 = "Split/BusinessInfoView/DirectorBuffLabel";
inline constexpr std::string_view DIRECTOR_EFFECT_2 = "Split/BusinessInfoView/DirectorBuffLabel_2";
inline constexpr std::string_view INFO_BI_DECORATION = "Split/DecorationView/DecorationRewardLabel";
inline constexpr std::string_view INFO_HALL_CUS_1 = "Split/BusinessInfoView/HallEnterNumLabel";
inline constexpr std::string_view INFO_HALL_CUS_2 = "Split/BusinessInfoView/HallEnterNumLabel_2";
inline constexpr std::string_view INFO_HALL_DECORATION = "Split/DecorationView/HallDecorationRewardLabel";
inline constexpr std::string_view INFO_EL_CUS_SPEED_1 = "Split/BusinessInfoView/ElevatorLoadSpeedLabel";
inline constexpr std::string_view INFO_EL_CUS_SPEED_2 = "Split/BusinessInfoView/ElevatorLoadSpeedLabel_2";
inline constexpr std::string_view INFO_EL_DECORATION = "Split/DecorationView/ELDecorationRewardLabel";
inline constexpr std::string_view SPEED_UP_DIS = "Split/SpeedUpView/DisLabel";
// A whole key as well, not SPEED_UP_DIS with something added at run time.
inline constexpr std::string_view SPEED_UP_NO_KITCHEN_DIS = "Split/SpeedUpView/DisLabel_no_kitchen";
// The four section keys are complete and in small letters; a code put together at run time would
// have to be spelt the same way.
inline constexpr std::string_view COUNTRY_US = "section_us";
inline constexpr std::string_view COUNTRY_JP = "section_jp";
inline constexpr std::string_view COUNTRY_TA = "section_ta";
inline constexpr std::string_view COUNTRY_CN = "section_cn";

} // namespace game::LocalizeKeyConst
