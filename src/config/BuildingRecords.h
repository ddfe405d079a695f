// Rows of the tables behind the building: its businesses, hall and elevator. Row n of a level table describes level n;
// its cost is the price of reaching it from the level below.
#pragma once

#include <string>
#include <vector>

#include "foundation/BigNumber.h"
#include "foundation/SceneId.h"

namespace game
{

class CSVRecord;

// Businesses of a map; their ids count from 1.
constexpr int MaxBiId(SceneId map)
{
    return IsEventSceneId(map)                                ? 10
           : map == SceneId::Main                             ? 30
           : map >= SceneId::Scene2 && map <= SceneId::Scene4 ? 20
                                                              : 0;
}

struct BusinessDataModel
{
    int BiLevel = 0;
    BigNumber FoodPrice; // paid by each customer, before all effects
    BigNumber CostNumber;
    float PayTime = 0;        // seconds the cashier needs for a customer
    double ConfigPayTime = 0; // the same, for copies whose PayTime has effects in it
    int MaxLib = 0;           // most customers on the floor
    bool IsMileStone = false;
    int DecorationLevel = 0;

    BigNumber FoodPricePerSeconds() const { return FoodPrice * PaySpeed(); }
    double PaySpeed() const { return 1 / PayTime; }
    double CardEffectPaySpeed(float factor) const { return 1 / (ConfigPayTime * factor); }

    void Read(const CSVRecord& row);
};

struct BusinessUnlockModel
{
    int BiId = 0;
    int UnlockFoodId = 0;
    BigNumber CostNumber;

    int Key() const { return BiId; }
    void Read(const CSVRecord& row);
};

// From this level on a walking figure stands for so many customers.
struct RealCustomerNumModel
{
    int BusinessLevel = 0;
    int CustomerNum = 0;

    int Key() const { return BusinessLevel; }
    void Read(const CSVRecord& row);
};

// All looks that customers have from this business on, up to the one of the next row.
struct CustomerUnlockConfig
{
    int BusinessId = 0;
    std::vector<std::string> UnlockCustomerIds;

    void Read(const CSVRecord& row);
};

// The sprites of a business, under the same names on every map.
struct FoodResourceConfig
{
    std::string BiId;
    std::string FoodId;
    std::string FoodResource;
    std::string DirectorResource;

    const std::string& Key() const { return BiId; }
    void Read(const CSVRecord& row);
};

// Speeds and counts are what they are at this moment, with speed-up, director and mascot. A copy stays live as well.
struct HallDataModel
{
    int HallLevel = 0;
    BigNumber CostNumber;
    bool IsMileStone = false;
    int DecorationLevel = 0;
    int MaxLib = 0; // most customers in the queue

    double CoolTime() const;        // seconds between two arrivals
    int PersonOnceEnterNum() const; // customers who arrive at once

    void Read(const CSVRecord& row);

private:
    double interval = 0;
    int people = 0;
};

struct ElevatorConfigModel
{
    int Level = 0;
    BigNumber CostNumber;
    bool IsMileStone = false;
    int DecorationLevel = 0;
    int MaxLib = 0; // most customers in the car

    float LoadingSpeed() const;     // customers a second into or out of the car
    float OneFloorMoveTime() const; // seconds

    // Floors a second, without the speed-up.
    float OneFloorMoveSpeed() const { return 1 / floorTime; }
    float OneFloorCardEffectMoveSpeed(float factor) const { return 1 / (floorTime * factor); }

    void Read(const CSVRecord& row);

private:
    float loadingSpeed = 0;
    float floorTime = 0;
};

} // namespace game
