// Currency that the player has been given and that still flies to its counter: it is booked when it arrives. A map
// switch and each save book it before its time, so it is never lost, and never counted on another map.
#pragma once

#include <map>
#include <vector>

#include "foundation/numbers/BigNumber.h"
#include "foundation/Singleton.h"

namespace game
{

class CurrencyManager;
enum class CurrencyType : int;

struct CurrencyRewardModel
{
    game::CurrencyType CurrencyType;
    BigNumber RewardNumber; // of cash and coins
    int RewardNum = 0;      // of diamonds
};

// For the window that shows the flight; it books nothing.
struct CurrencyAnimViewData
{
    std::vector<CurrencyRewardModel> CurrencyRewardModelList;
    bool IsTrashFoodCoins = false;
};

class CurrencyGrants : public Singleton<CurrencyGrants>
{
public:
    static constexpr float flightTime = 1.3f; // seconds

    void Grant(std::vector<CurrencyRewardModel> rewards, bool isTrashFoodCoins = false);

    void BookArrived(); // once a frame
    void BookAll();

    static void Book(const std::vector<CurrencyRewardModel>& rewards, CurrencyManager& accounts); // without a flight

private:
    struct Flight
    {
        std::vector<CurrencyRewardModel> rewards;
        CurrencyManager& accounts; // of the map where it was earned
    };

    void BookNext();

    std::multimap<double, Flight> flights; // by the time of their arrival
};

} // namespace game
