// The parts of a building that earn or move customers. Plain business ids use the same numbers.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(BusinessType, Elevator = -2, Hall, Bi_1 = 1, Bi_2, Bi_3, Bi_4, Bi_5, Bi_6, Bi_7, Bi_8, Bi_9, Bi_10, Bi_11,
           Bi_12, Bi_13, Bi_14, Bi_15, Bi_16, Bi_17, Bi_18, Bi_19, Bi_20, Bi_21, Bi_22, Bi_23, Bi_24, Bi_25, Bi_26,
           Bi_27, Bi_28, Bi_29, Bi_30)

inline constexpr auto highestFloor = BusinessType::Bi_30; // of any building

namespace BusinessTypeUtil
{

constexpr bool IsHall(BusinessType type)
{
    return type == BusinessType::Hall;
}
constexpr bool IsElevator(BusinessType type)
{
    return type == BusinessType::Elevator;
}
// The shared parts of the building, as opposed to a business.
constexpr bool IsBuildingType(BusinessType type)
{
    return IsHall(type) || IsElevator(type);
}
constexpr bool IsBuildingType(int businessId)
{
    return IsBuildingType(static_cast<BusinessType>(businessId));
}

} // namespace BusinessTypeUtil

} // namespace game
