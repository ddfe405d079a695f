#include "config/BuildingRecords.h"

#include "config/CSVRecord.h"
#include "config/LiveGame.h"
#include "engine/core/Log.h"

namespace game
{

void BusinessDataModel::Read(const CSVRecord& row)
{
    row("business_level", BiLevel)("max_lib", MaxLib)("milestone_state", IsMileStone);
    row.Amount("food_price", "units2", FoodPrice).Amount("cost", "units1", CostNumber);
    row.Positive("pay_time", PayTime);
    ConfigPayTime = PayTime;
    try
    {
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
    row.Parse("business_level", [this](std::string_view cell) { BusinessLevel = RoundedInt(cell); });
    row.Parse("real_customer_num", [this](std::string_view cell) { CustomerNum = RoundedInt(cell); });
}

void CustomerUnlockConfig::Read(const CSVRecord& row)
{
    row("customer", UnlockCustomerIds);
    row.Parse("business_id", [this](std::string_view cell) { BusinessId = RoundedInt(cell); });
}

void FoodResourceConfig::Read(const CSVRecord& row)
{
    row("business_id", BiId)("food_id", FoodId);
    row("food_resource", FoodResource)("manager_resource", DirectorResource);
}

double HallDataModel::CoolTime() const
{
    return interval * LiveGame::Instance().HallCustomerEnterTimeBuff();
}

int HallDataModel::PersonOnceEnterNum() const
{
    const auto& game = LiveGame::Instance();
    // Two steps: fused into one rounding they could give another whole number.
    const float directed = game.DirectorEffect(BusinessType::Hall) * static_cast<float>(people);
    return static_cast<int>(directed + game.MascotEffect(BusinessType::Hall));
}

void HallDataModel::Read(const CSVRecord& row)
{
    row("receptionist_level", HallLevel)("person_num", people)("interval_time", interval)("max_lib", MaxLib);
    row("milestone_state", IsMileStone)("decoration_level", DecorationLevel).Amount("cost", "units", CostNumber);
}

float ElevatorConfigModel::LoadingSpeed() const
{
    const auto& game = LiveGame::Instance();
    return loadingSpeed * (game.DirectorEffect(BusinessType::Elevator) + game.MascotEffect(BusinessType::Elevator));
}

float ElevatorConfigModel::OneFloorMoveTime() const
{
    return floorTime * LiveGame::Instance().ElevatorMoveTimeBuff();
}

void ElevatorConfigModel::Read(const CSVRecord& row)
{
    row("elevator_level", Level)("max_lib", MaxLib);
    row.Positive("loading_speed", loadingSpeed).Positive("move_time", floorTime);
    row("milestone_state", IsMileStone)("decoration_level", DecorationLevel).Amount("cost", "units", CostNumber);
}

} // namespace game
