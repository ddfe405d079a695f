// The businesses of a map: which are open, at what level, and what they earn. Their ids are 1, 2, 3... from the hall
// upwards.
//
//     auto& businesses = SingletonManager::Instance().BiDataManager();
//     if (const auto step = businesses.GetBiLevelUpModel(3); step && step->CurrencyEnough())
//         businesses.LevelUpBi(3, *step);
//
// A closed business has level 0 and answers with the values of level 1.
#pragma once

#include <ranges>
#include <string>
#include <vector>

#include "config/BuildingRecords.h"
#include "game/economy/LevelTable.h"
#include "game/economy/PlaceNumbers.h"

namespace game
{

struct SceneBusinessModel;

class BusinessDataManager
{
public:
    explicit BusinessDataManager(SceneId map);

    // Reads what the levels are like, which takes a moment, unless that has happened. Maps that are only asked what is
    // open there need none of it.
    void ReadLevels() const;

    // The levels of the open businesses, as they are saved.
    const PlaceNumbers& UnlockBiLevelDic() const { return levels; }
    int GetBiLevel(int id) const { return levels[id]; }
    int GetBiLevel(BusinessType business) const { return levels[business]; }
    bool BiUnlocked(int id) const { return levels[id] > 0; }

    std::ranges::iota_view<int, int> TotalBiIds() const { return {1, MaxBiId(map) + 1}; }
    bool UnlockedAllBusiness() const { return levels.Count() >= MaxBiId(map); }
    int MaxUnlockBiId() const;                            // at least 1
    int LastUnlockBiId() const { return lastUnlockBiId; } // since the program started; 0 before

    // What a business is like at a level, with everything that acts on it now. The price of the level is the table's.
    BusinessDataModel GetBiDataInfo(int id, int level) const;
    BusinessDataModel GetCurBiDataInfo(int id) const { return GetBiDataInfo(id, levels[id]); }
    int GetMaxlib(int id) const; // places on the floor; none while it is closed
    int GetDecorationLevel(int id, int level = -1) const;
    int CustomersPerFigure(int id) const { return game::CustomersPerFigure(levels[id]); }

    // Cash a second.
    BigNumber GetTotalProfitPerSec() const;
    BigNumber GetOngoingTotalProfitPerSec() const; // only of businesses with customers
    void AddCash(const BigNumber& amount) const;   // what a customer has paid

    bool IsMilestoneLevel(int id, int level) const { return Table(id).IsMilestone(level); }
    bool BiReachMaxLevel(int id) const { return levels[id] >= Table(id).Top(); }
    bool BiReachMaxMilestoneLevel(int id) const { return BiUnlocked(id) && !Table(id).Span(levels[id]); }
    std::optional<MilestoneModel> GetMilestoneModel(int id) const;

    // Percent of the milestones.
    float RatingScore(int id) const { return Table(id).RatingScore(levels[id]); }
    float TotalProfitRatingScore() const;

    std::optional<LevelUpModel> GetBiLevelUpModel(int id, PlusLevelState size) const;
    std::optional<LevelUpModel> GetBiLevelUpModel(int id) const; // of the size that the player has chosen
    // The step comes by value: the payment is announced at once, and who hears of it may ask for a new one.
    void LevelUpBi(int id, LevelUpModel step);

    const BigNumber& GetBiUnlockNeedCurrency(int id) const { return unlockCosts.at(id).CostNumber; }
    void UnlockBi(int id);
    // Takes the price of a business that UnlockBi opens a moment later. From now on it is saved as open, so that the
    // payment is never lost; who has left the map meanwhile finds it open on coming back, by OpenPaidBi.
    void PayUnlock(int id);
    void OpenPaidBi();

    // The looks of the customers who come to this map; more with each few businesses.
    const std::vector<std::string>& UnlockCustomerIds() const { return unlockCustomerIds; }

    // The directors of this map whom the player has and who can still rise.
    std::vector<SceneBusinessModel> GetDirectorCanExchangeSceneBiModels() const;

private:
    const LevelTable<BusinessDataModel>& Table(int id) const;
    template <class Filter> BigNumber SumOfProfits(Filter isCounted) const;
    void LoadLevels();
    void SaveLevels() const;
    bool RefreshCustomerIds();
    void ReportUnlock(int id) const;

    const SceneId map;
    mutable std::vector<LevelTable<BusinessDataModel>> tables; // business 1 first
    const std::map<int, BusinessUnlockModel> unlockCosts;
    const std::vector<CustomerUnlockConfig> customerUnlockRows;
    PlaceNumbers levels;
    int lastUnlockBiId = 0;
    int paidBiId = 0; // paid for, and not open yet
    std::vector<std::string> unlockCustomerIds{"1"};
};

} // namespace game
