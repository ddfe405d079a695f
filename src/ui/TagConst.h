// The tags by which nodes are known to whoever drags something over them.
#pragma once

#include <string_view>

namespace game::TagConst
{

inline constexpr std::string_view FOOD = "Food";               // on the kitchen's board
inline constexpr std::string_view CONTAINER = "FoodContainer"; // an empty place there
inline constexpr std::string_view TRASH = "Trash";
inline constexpr std::string_view ORDER = "Order";
inline constexpr std::string_view BI_CONTAINER = "BusinessContainer"; // takes a dragged business
inline constexpr std::string_view BUSINESS = "Business";
inline constexpr std::string_view GUIDE_POS = "GuidePos"; // on the staff page, the director of the first business

} // namespace game::TagConst
