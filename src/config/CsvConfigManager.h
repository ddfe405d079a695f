// All tables of the game, where its features get them:
//
//     for (const auto& prop : CsvConfigManager::Instance().ShopSkipPropConfigList())
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/BuildingRecords.h"
#include "config/CollectionRecords.h"
#include "config/CommonConfig.h"
#include "config/ConfigTable.h"
#include "config/KitchenRecords.h"
#include "config/MapRecords.h"
#include "config/ShopRecords.h"
#include "config/TaskRecords.h"
#include "foundation/Singleton.h"

namespace game
{

// Each table is a member that is called like a function: GetRankRewardDic() gives the contents,
// read at the first call and then kept, so creating the manager reads none of them. A CommonTable
// is given its whole place, a MapTable just a name that gets the map's number in front:
// "Food_Data" on map 2 becomes "2/Food_Data". The references handed out stay valid as long as the
// manager.
class CsvConfigManager : public Singleton<CsvConfigManager, outlivesGames>
{
    template <class Record> using List = std::vector<Record>;
    template <class Record> using ById = Dictionary<std::string, Record>;

public:
    // Defined in the .cpp file, which includes ReadTable.h: building the members needs the tables'
    // constructors, which ConfigTable.h merely declares.
    CsvConfigManager();
    ~CsvConfigManager();

    // Settings
    CommonTable<game::CommonConfig> CommonConfig{"Common/Main_Parameter"};
    // The game:: is needed where a member has the name of its record type, as the member hides the
    // type within the class.
    MapTable<game::SceneConfigModel> SceneConfigModel{"Theme_Parameter"};
    CommonTable<std::map<int, SeasonBiConfig>> SeasonMileStoneConfig{"Common/Season_Business"};

    // The building
    MapTable<ById<FoodResourceConfig>> BiFoodResourceConfig{"Business_To_Food"}; // of a country
    CommonTable<std::map<int, RealCustomerNumModel>> RealCustomerNumDic{"Common/Real_Customer_Num"};
    MapTable<std::map<int, BusinessUnlockModel>> BiUnlockCostModelDic{"Business_Unlock"};
    MapTable<List<CustomerUnlockConfig>> CustomerUnlockConfigList{"Customer_Unlock"};
    MapTable<List<ElevatorConfigModel>> ElevatorDataConfigList{"Elevator_Data"};
    MapTable<List<HallDataModel>> HallDataConfigModelList{"Receptionist_Data"};

    // Unlike the tables around it, this one is read again at each call, so keep the result instead
    // of asking in a loop. The map has to be given: SceneId{} is not replaced by the map in play
    // here.
    List<BusinessDataModel> BiDataInfoConfigList(SceneId map, int business) const; // its levels

    // The kitchen and its orders
    MapTable<List<FoodConfigModel>> FoodConfigModelList{"Food_Data"};
    MapTable<List<KitchenData>> KitchenFoodDataList{"kitchen_Data"};
    MapTable<List<DropFoodConfig>> DropFoodConfigList{"Kitchen_Drop_Food"};
    MapTable<List<KitchenTaskModel>> KitchenTaskConfigList{"Kitchen_Task"};
    // KitchenTaskModel::RewardIds holds keys of this table, to be looked up on the task's own map.
    MapTable<ById<RewardInfoModel>> KitchenTaskRewardInfoDic{"Kitchen_Task_Reward"};
    CommonTable<List<OrderInfoModel>> OrderConfigList{"Common/Order_Takeout"};
    CommonTable<List<OrderRewardConfig>> OrderRewardList{"Common/Order_Reward"};

    // The shop, spins and boxes
    CommonTable<std::map<BoxType, List<ShopBoxConfigModel>>> ShopBoxConfigDic{"Common/Shop_Box"};
    CommonTable<List<ShopIncomePropConfigModel>> ShopIncomePropConfigList{"Common/Shop_Income_Prop"};
    CommonTable<List<ShopSkipPropConfigModel>> ShopSkipPropConfigList{"Common/Shop_Skip_Prop"};
    CommonTable<List<LimitOfferModel>> LimitOfferList{"Common/Limit_Offer"}; // the first one comes only once
    CommonTable<List<RewardPoolModel>> RewardPoolConfigList{"Common/Reward_Pool"};
    CommonTable<List<SpinConfigModel>> FreeSpinConfigModelList{"Common/Spin_data"};
    CommonTable<List<SpinConfigModel>> GoldSpinConfigModelList{"Common/Gold_spin_data"};
    CommonTable<List<RandomBoxModel>> RandomBoxModelList{"Common/Random_Reward"};

    // Tasks, daily rewards and leaderboards
    MapTable<List<TaskConfigModel>> TaskConfigDic{"New_Theme_Task"};
    MapTable<ById<RewardInfoModel>> TaskRewardInfoDic{"New_Theme_Task_Reward"};
    CommonTable<List<DailyBonusConfig>> DailyBonusConfigList{"Common/Daily_Bonus"};
    CommonTable<ById<DailyTaskConfig>> DailyTaskConfigDic{"Common/active_task"};
    CommonTable<List<DailyActivityConfig>> DailyActivityList{"Common/active_score_daily"};
    CommonTable<List<WeeklyActivityConfig>> WeeklyActivityList{"Common/active_score_week"};
    CommonTable<std::map<int, RankRewardModel>> GetRankRewardDic{"Common/Rank_Reward"};
    MapTable<List<EventRankRewardModel>> EventRankRewardModelList{"Rank_Reward"};
    MapTable<ById<EventTaskConfigModel>> GetEventTaskConfigDic{"Stage_Goal"};
    MapTable<List<EventProfitModel>> GetEventProfitList{"Food_Add_Profit"};

    // Directors and mascots
    MapTable<ById<List<CollectionDataModel>>> DirectorDataConfigDic{"Manager_Quality"};
    // One record for each id, while the table above keeps a list for each, because every level of
    // a director is a record of its own.
    MapTable<ById<CollectionInfoModel>> DirectorInfoConfigDic{"Manager_basic_Data"};
    // Mascots are the same on every map; directors have tables per map, so their lookups depend on
    // the map asked for.
    CommonTable<ById<List<CollectionDataModel>>> MascotDataConfigDic{"Common/Wonder_Quality"};
    CommonTable<ById<MascotInfoModel>> MascotInfoConfigDic{"Common/Wonder_basic_data"};

    // The texts behind big amounts: that of the thousands first.
    const std::vector<std::string>& UnitsList() const;

private:
    // Mutable because UnitsList() is const and fills it at first use. Empty means not read yet.
    mutable std::vector<std::string> unitsList;
};

} // namespace game
