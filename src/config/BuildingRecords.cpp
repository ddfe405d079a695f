/*
 * Fills the building's records from table rows. Each Read names its columns and chains them on the
 * row, which picks the conversion by the member's type and throws when a cell does not fit. Such a
 * fault leaves Read, except for a business's decoration level, which is logged and passed over.
 */
#include "config/BuildingRecords.h"

#include "config/CSVRecord.h"
#include "engine/core/Log.h"

namespace game
{

void BusinessDataModel::Read(const CSVRecord& row)
{
    row("business_level", Level)("max_lib", Capacity)("milestone_state", IsMilestone);
    // Price and cost take their exponents from different columns, units2 and units1.
    row.Amount("food_price", "units2", FoodPrice).Amount("cost", "units1", CostNumber);
    // PaySpeed and FoodPricePerSeconds divide by this time, so 0 must not get in.
    row.Positive("pay_time", PayTime);
    try
    {
        // A failed conversion throws before it assigns, so the level stays 0.
        row("decoration_level", DecorationLevel);
    }
    catch (const std::exception& fault) // a floor without decoration is no reason to close the building
    {
        engine::LogError("{}", fault.what());
    }
}

void BusinessUnlockModel::Read(const CSVRecord& row)
{
    row("business_id", BiId)("unlock_food_id", UnlockFoodId).Amount("unlock_cash", "units1", CostNumber);
}

void RealCustomerNumModel::Read(const CSVRecord& row)
{
    // Parse with RoundedInt replaces the Str2Int that a plain int member would get.
    row.Parse("business_level", [this](std::string_view cell) { BusinessLevel = ConvertUtils::RoundedInt(cell); });
    row.Parse("real_customer_num", [this](std::string_view cell) { CustomerNum = ConvertUtils::RoundedInt(cell); });
}

void CustomerUnlockConfig::Read(const CSVRecord& row)
{
    row("customer", UnlockCustomerIds);
    row.Parse("business_id", [this](std::string_view cell) { BusinessId = ConvertUtils::RoundedInt(cell); });
}

void FoodResourceConfig::Read(const CSVRecord& row)
{
    row("business_id", BiId)("food_id", FoodId);
    row("food_resource", FoodResource)("manager_resource", DirectorResource);
}

void HallDataModel::Read(const CSVRecord& row)
{
    row("receptionist_level", Level)("person_num", PersonOnceNum)("interval_time", CoolTime)("max_lib", Capacity);
    row("milestone_state", IsMilestone)("decoration_level", DecorationLevel).Amount("cost", "units", CostNumber);
}

void ElevatorConfigModel::Read(const CSVRecord& row)
{
    row("elevator_level", Level)("max_lib", Capacity);
    // The move time is a divisor: 0.5 seconds make 2 floors a second.
    row.Positive("loading_speed", LoadingSpeed).Positive("move_time", OneFloorMoveTime);
    row("milestone_state", IsMilestone)("decoration_level", DecorationLevel).Amount("cost", "units", CostNumber);
}

} // namespace game
