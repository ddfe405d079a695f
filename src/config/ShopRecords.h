// Rows of the tables behind the shop, the spin wheels and the random box. Prices are in diamonds; 0 marks a free offer.
#pragma once

#include <string>

#include "config/RewardModel.h"
#include "engine/core/Enum.h"

namespace game
{

class CSVRecord;

struct ShopSkipPropConfigModel
{
    int Id = 0;
    std::string PropId;
    std::string Name;
    int Price = 0;
    int SkipTime = 0; // seconds of income

    void Read(const CSVRecord& row);
};

struct ShopIncomePropConfigModel
{
    int Id = 0;
    std::string PropId;
    std::string Name;
    int Price = 0;
    float CashBonus = 0;    // factor of the cash income
    float KitchenBonus = 0; // factor of the kitchen's coins
    int Duration = 0;       // seconds

    void Read(const CSVRecord& row);
};

NAMED_ENUM(BoxType, BiCardBox = 2, DirectorBox)

struct ShopBoxConfigModel
{
    std::string BoxId;
    game::BoxType BoxType{};
    std::string BoxName;
    int CardNum = 0;
    int Price = 0;
    std::string BoxInfo; // what may be drawn from it

    game::BoxType Key() const { return BoxType; }
    void Read(const CSVRecord& row);
};

struct RewardPoolModel
{
    int Id = 0;
    int PoolType = 0;
    int PoolId = 0;
    std::string PoolInfo;

    void Read(const CSVRecord& row);
};

// Several rewards for one price.
struct LimitOfferModel
{
    int Id = 0;
    std::string Name;
    int Price = 0;
    std::string RewardInfo;

    void Read(const CSVRecord& row);
};

// One slot of a wheel.
struct SpinConfigModel : KeptReward
{
    int SpinId = 0;
    int Weight = 0;
    std::string ResName;

    void Read(const CSVRecord& row);
};

struct RandomBoxModel
{
    int Id = 0;
    int RandomBoxType = 0;
    std::string BoxInfo; // one reward
    int Weight = 0;

    void Read(const CSVRecord& row);
};

} // namespace game
