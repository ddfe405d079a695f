/*
 * Reads the kitchen's rows into records: plain columns by name, and cells that hold a range
 * through small lambdas that split them into a lower and an upper bound.
 */
#include "config/KitchenRecords.h"

#include "config/CSVRecord.h"
#include "engine/core/Text.h"

namespace game
{

void FoodConfigModel::Read(const CSVRecord& row)
{
    row("food_ID", FoodID)("food_level", FoodLevel).Positive("time", OnceProfitTime);
    // An amount takes two columns, so a price and its units column belong together.
    row.Amount("price", "units1", ProfitNumber);
    row.Amount("buy_price", "units2", BuyPrice);
    row.Amount("sell_price", "units3", SellPrice);
}

void KitchenData::Read(const CSVRecord& row)
{
    row("business_id", BiId)("container_id", PosNum)("buy_food_level", BuyFoodLevel);
}

void DropFoodConfig::Read(const CSVRecord& row)
{
    row("food_level", FoodLevel)("drop_food_level", DropFoodLevel);
    row.Parse("drop_food_time",
              [this](std::string_view cell) // "45" or "30|60"
              {
                  const auto bounds = engine::Split(cell, '|');
                  DurationMin = ConvertUtils::RoundedInt(bounds.front());
                  // "45" has one part, which serves as both bounds; "30|60" gives 30 and 60.
                  DurationMax = ConvertUtils::RoundedInt(bounds[bounds.size() > 1 ? 1 : 0]);
              });
}

void KitchenTaskModel::Read(const CSVRecord& row)
{
    // The column food_ID fills the number FoodLevel here, but the text FoodID in FoodConfigModel.
    row("kitchen_task_id", TaskId)("food_ID", FoodLevel)("kitchen_task_reward", RewardIds);
}

void OrderInfoModel::Read(const CSVRecord& row)
{
    row("ID", OrderId)("order", OrderInfo)("weight", Weight);
    row.Parse("food_max_level",
              [this](std::string_view cell) // "[3:7]"
              {
                  std::string range(cell);
                  std::erase_if(range, [](char c) { return c == '[' || c == ']'; });
                  // The parts are views, so range has to be a named copy that outlives them.
                  // "[3:7]" has become "3:7" and gives 3 and 7; without a colon at(1) throws, so
                  // half a range is not accepted.
                  const auto levels = engine::Split(range, ':');
                  MinLevel = ConvertUtils::Str2Int(levels.at(0));
                  MaxLevel = ConvertUtils::Str2Int(levels.at(1));
              });
}

void OrderRewardConfig::Read(const CSVRecord& row)
{
    row("ID", Id)("order_reward", RewardInfo);
}

} // namespace game
