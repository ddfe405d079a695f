// Rows of the tables behind the building: its businesses, hall and elevator. Row n of a level table describes level n;
// its cost is the price of reaching it from the level below. What helps a place at the moment is not in its rows: see
// game/building/Effects.h.
#pragma once

#include <string>
#include <vector>

#include "foundation/numbers/BigNumber.h"

namespace game
{

class CSVRecord;

// What the levels of all places have in common.
struct PlaceLevel
{
    int Level = 0;
    BigNumber CostNumber;
    bool IsMilestone = false;
    int DecorationLevel = 0;
    int Capacity = 0; // most customers there
};

struct BusinessDataModel : PlaceLevel
{
    BigNumber FoodPrice; // paid by each customer
    float PayTime = 0;   // seconds the cashier needs for a customer

    BigNumber FoodPricePerSeconds() const { return FoodPrice * (1.0 / PayTime); }
    // Customers a second, also with a card's factor of the time.
    double PaySpeed() const { return 1 / PayTime; }
    double CardEffectPaySpeed(float factor) const { return 1 / (static_cast<double>(PayTime) * factor); }

    void Read(const CSVRecord& row);
};

struct HallDataModel : PlaceLevel
{
    double CoolTime = 0;   // seconds between two arrivals
    int PersonOnceNum = 0; // customers who arrive at once

    void Read(const CSVRecord& row);
};

struct ElevatorConfigModel : PlaceLevel
{
    float LoadingSpeed = 0;     // customers a second into or out of the car
    float OneFloorMoveTime = 0; // seconds

    // Floors a second with a card's factor of the time.
    float OneFloorCardEffectMoveSpeed(float factor) const { return 1 / (OneFloorMoveTime * factor); }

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

// The names that drawings, figures and texts of a country's business have.
struct FoodResourceConfig
{
    std::string BiId;
    std::string FoodId;
    std::string FoodResource;
    std::string DirectorResource;

    const std::string& Key() const { return BiId; }
    void Read(const CSVRecord& row);
};

} // namespace game
