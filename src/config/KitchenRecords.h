// Rows of the tables behind the kitchen and its take-out orders. Row n of a food table describes food level n.
#pragma once

#include <string>
#include <vector>

#include "config/RewardModel.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

class CSVRecord;

struct FoodConfigModel
{
    std::string FoodID;
    int FoodLevel = 0;
    BigNumber ProfitNumber; // coins of one payout
    BigNumber BuyPrice;
    BigNumber SellPrice; // coins back for throwing it away

    float OnceProfitTime = 0; // seconds between two payouts

    void Read(const CSVRecord& row);
};

// What the kitchen is like while this is the highest food level.
struct KitchenData
{
    int BiId = 0;
    int PosNum = 0; // open places on the board
    int BuyFoodLevel = 0;

    void Read(const CSVRecord& row);
};

// Food that falls onto the board for free, every so many seconds.
struct DropFoodConfig
{
    int FoodLevel = 0;
    int DropFoodLevel = 0;
    int DurationMin = 0;
    int DurationMax = 0;

    void Read(const CSVRecord& row);
};

struct KitchenTaskModel
{
    std::string TaskId;
    int FoodLevel = 0;
    std::vector<std::string> RewardIds; // of the map's kitchen task rewards

    void Read(const CSVRecord& row);
};

struct OrderInfoModel
{
    int OrderId = 0;
    int MinLevel = 0;      // highest food level made so far from which the order may come
    int MaxLevel = 0;      // included
    std::string OrderInfo; // "[k#n]" for each food: n of the one that is k levels below the highest
    int Weight = 0;

    void Read(const CSVRecord& row);
};

// The reward of the day's n-th order.
struct OrderRewardConfig
{
    int Id = 0;
    std::string RewardInfo; // cash, then diamonds

    std::vector<RewardModel> RewardModelList() const { return RewardInfoUtil::GetRewardModelList(RewardInfo); }

    void Read(const CSVRecord& row);
};

} // namespace game
