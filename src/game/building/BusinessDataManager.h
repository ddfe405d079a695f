// The businesses of a map: which are open, at what level, and what they earn. Their ids are 1, 2, 3... from the hall
// upwards. Each is a Place.
//
// A closed business has level 0 and answers with the values of level 1.
#pragma once

#include <memory>
#include <ranges>
#include <string>
#include <vector>

#include "config/BuildingRecords.h"
#include "game/building/Place.h"
#include "game/building/PlaceNumbers.h"

namespace game
{

class CustomerManager;
enum class Effect;

class BusinessDataManager
{
public:
    explicit BusinessDataManager(SceneId map);
    ~BusinessDataManager();

    Place& Business(int id) const; // throws when there is no such business
    void ReadLevels() const;       // now, and not when they are first asked for

    int GetBiLevel(int id) const { return levels[id]; }
    bool BiUnlocked(int id) const { return levels[id] > 0; }

    auto TotalBiIds() const { return std::views::iota(1, TownOf(map).Floors + 1); }
    bool UnlockedAllBusiness() const { return MaxUnlockBiId() == TownOf(map).Floors; }
    bool CanRise() const;                                 // an open business has another level to buy
    int MaxUnlockBiId() const;                            // as many are open, at least 1
    int LastUnlockBiId() const { return lastUnlockBiId; } // since the program started; 0 before

    // What a business is like at a level, with everything that helps it now. The price of the level is the table's.
    BusinessDataModel GetBiDataInfo(int id, int level) const;
    BusinessDataModel GetCurBiDataInfo(int id) const { return GetBiDataInfo(id, levels[id]); }
    float PayTime(int id) const;       // seconds that a customer takes now
    BigNumber FoodPrice(int id) const; // that he pays

    // Cash a second.
    BigNumber GetTotalProfitPerSec() const;
    BigNumber GetOngoingTotalProfitPerSec(const CustomerManager& customers) const; // only of businesses with customers
    void AddCash(const BigNumber& amount) const;                                   // what a customer has paid

    float TotalProfitRatingScore() const; // percent of the milestones of all businesses

    const BigNumber& GetBiUnlockNeedCurrency(int id) const { return unlockCosts.at(id).CostNumber; }
    bool CashIsEnough(int id) const; // to open it
    void UnlockBi(int id);
    // Takes the price of a business that UnlockBi opens a moment later. From now on it is saved as open, so that the
    // payment is never lost; who has left the map meanwhile finds it open on coming back, by OpenPaidBi. False, and
    // nothing has happened, when cash is missing or its food is not known yet.
    bool PayUnlock(int id);
    void OpenPaidBi();
    bool HasPaidBi() const { return paidBiId != 0; }

    // The looks of the customers who come to this map; more with each few businesses.
    const std::vector<std::string>& UnlockCustomerIds() const { return unlockCustomerIds; }

private:
    class Floor;

    const BusinessDataModel& RowOf(int id, int level) const;
    float Helped(Effect effect, int id) const;
    template <class Filter> BigNumber SumOfProfits(Filter isCounted) const;
    void LoadLevels();
    void SaveLevels() const;
    bool RefreshCustomerIds();
    void ReportUnlock(int id) const;

    const SceneId map;
    std::vector<std::unique_ptr<Floor>> floors; // of business 1 first
    const std::map<int, BusinessUnlockModel>& unlockCosts;
    const std::vector<CustomerUnlockConfig>& customerUnlockRows;
    PlaceNumbers levels;
    int lastUnlockBiId = 0;
    int paidBiId = 0; // paid for, and not open yet
    std::vector<std::string> unlockCustomerIds{"1"};
};

} // namespace game
