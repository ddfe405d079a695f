// The tables that the game is built with can be read, for every map and every group of players.
#include <filesystem>

#include <gtest/gtest.h>

#include "config/CsvConfigManager.h"
#include "engine/services/Content.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game
{

namespace
{

// The fold is true only when each table has at least one row. A failure doesn't say which one was
// empty, only where the call was made.
template <class... Content> void ExpectFilled(const Content&... tables)
{
    EXPECT_TRUE((!tables.empty() && ...));
}

void ReadCommonTables()
{
    // A manager keeps what it has read, so each pass needs a new one to see the tables of the
    // group set at that time.
    const CsvConfigManager config;
    const auto& common = config.CommonConfig();
    EXPECT_GT(common.SpinCost, 0);
    // Time away: diamonds bring more than a film.
    EXPECT_GT(common.OfflineConfig.DiamondRate, common.OfflineConfig.VideoRate);
    EXPECT_GT(common.MemberShipConfig.DiaOfflineRate, common.MemberShipConfig.AdOfflineRate);
    ExpectFilled(config.UnitsList(), config.BiFoodResourceConfig(), config.RealCustomerNumDic(),
                 config.OrderConfigList(), config.OrderRewardList(), config.ShopBoxConfigDic(),
                 config.ShopIncomePropConfigList(), config.ShopSkipPropConfigList(), config.FreeSpinConfigModelList(),
                 config.GoldSpinConfigModelList(), config.RandomBoxModelList(), config.DailyBonusConfigList(),
                 config.DailyTaskConfigDic(), config.DailyActivityList(), config.WeeklyActivityList(),
                 config.MascotDataConfigDic(), config.MascotInfoConfigDic());
    // These tables may be empty; they are read so that a damaged row throws and fails the test.
    config.SeasonMileStoneConfig();
    config.RewardPoolConfigList();
    config.GetRankRewardDic();
}

void ReadMapTables(SceneId map)
{
    const CsvConfigManager config;
    for (int business = 1; business <= TownOf(map).Floors; ++business)
    {
        const auto levels = config.BiDataInfoConfigList(map, business);
        // Levels must run from 1 without a gap, so row 0 holds level 1. The assertion leaves only
        // this function, and the next map is still read.
        for (std::size_t row = 0; row < levels.size(); ++row)
            ASSERT_EQ(levels[row].Level, static_cast<int>(row) + 1) << "business " << business;
    }
    // One unlock cost for each floor, no more and no fewer.
    EXPECT_EQ(std::ssize(config.BiUnlockCostModelDic(map)), TownOf(map).Floors);
    ExpectFilled(config.CustomerUnlockConfigList(map), config.ElevatorDataConfigList(map),
                 config.HallDataConfigModelList(map));
    config.SceneConfigModel(map);
    // Event maps have rankings, goals and profits of their own, and are done here. The other maps
    // need the kitchen, task and director tables below.
    if (IsEventSceneId(map))
        return ExpectFilled(config.EventRankRewardModelList(map), config.GetEventTaskConfigDic(map),
                            config.GetEventProfitList(map));
    ExpectFilled(config.FoodConfigModelList(map), config.KitchenFoodDataList(map), config.DropFoodConfigList(map),
                 config.KitchenTaskConfigList(map), config.KitchenTaskRewardInfoDic(map), config.TaskConfigDic(map),
                 config.TaskRewardInfoDic(map), config.DirectorDataConfigDic(map), config.DirectorInfoConfigDic(map));
}

TEST(ShippedTables, CanAllBeRead)
{
    const auto groups = engine::Content::Instance().Root() / "CSV/AB";
    // Without the folder, the directory iterator below would throw instead of giving a clear
    // failure.
    ASSERT_TRUE(std::filesystem::exists(groups));

    auto& saved = CommonDataHandle::Instance();
    const auto readAll = []
    {
        ReadCommonTables();
        for (const auto& map : NamesOf(SceneId{}).Members())
        {
            SCOPED_TRACE(map.name);
            ReadMapTables(static_cast<SceneId>(map.value));
        }
    };
    // The first pass reads the tables of players in no test group.
    readAll();
    saved.IsAbTestUser.Set(true);
    for (const auto& folder : std::filesystem::directory_iterator(groups))
    {
        const auto name = folder.path().filename().string();
        SCOPED_TRACE(name);
        // "Group3" gives 3. A folder name without a number after those five letters makes stoi
        // throw.
        saved.ABTestGroup.Set(std::stoi(name.substr(std::string_view("Group").size())));
        readAll();
    }
    // The saved data is shared by the whole process, so the flag is put back for the tests that
    // follow.
    saved.IsAbTestUser.Set(false);
}

} // namespace

} // namespace game
