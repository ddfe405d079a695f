// How tables are written, where they lie, and what is kept of them.
#include "config/Tables.h"

namespace game
{

namespace
{

TEST(CSVTableTest, HasNoQuotesAndNoTrimming)
{
    // Blank lines are skipped wherever they stand, and the first line after the columns is dropped
    // as remarks. A quote is an ordinary character, so the comma inside "Cake, big" splits the
    // cell. That gives four cells for three columns, and surplus cells are accepted.
    const CSVTable table("t", "\r\nid, name,id\r\n\r\nremarks, short\r\n1,\"Cake, big\",5\r\n2,,3,more\r\n");
    EXPECT_EQ(table.Headers(), (std::vector<std::string_view>{"id", " name", "id"}));
    ASSERT_EQ(table.RecordCount(), 2u);
    EXPECT_EQ(table.GetRecord(0).GetField(" name"), "\"Cake");
    EXPECT_EQ(table.GetRecord(0).GetField("name"), std::nullopt);
    EXPECT_EQ(table.GetRecord(1).GetField(" name"), "");
    // Two columns are called "id"; the first one answers, so this is 2 and not 3.
    EXPECT_EQ(table.GetRecord(1).GetField("id"), "2");
    EXPECT_THROW(table.GetRecord(2), std::out_of_range);
    EXPECT_EQ(CSVTable("t", "id\nremarks").RecordCount(), 0u);
}

TEST(CSVTableTest, SaysWhereItIsDamaged)
{
    EXPECT_EQ(FaultOf([] { CSVTable("CSV/1/X", "a,b\nremarks\n1,2\n\n3\n"); }),
              "CSV/1/X, line 5: has 1 cells for 2 columns");
    EXPECT_NE(FaultOf([] { CSVTable("CSV/1/X", "a,b\n"); }), "");
    EXPECT_NE(FaultOf([] { CSVTable("CSV/1/X", ""); }), "");

    CommonConfig settings;
    EXPECT_EQ(FaultOf([&] { ReadTable(CSVTable("CSV/X", "config_name,amount\nremarks\nspeedup_cost,5\n"), settings); }),
              "CSV/X, line 1: has no column \"config_name\" or \"value\"");
    const CSVTable wrong("CSV/X", "config_name,value\nremarks\nspin_cost,5\norder_duration,long\nmax_season,1\n");
    // In a table of settings the fault names the setting, not the "value" column that it was read
    // from.
    EXPECT_EQ(FaultOf([&] { ReadTable(wrong, settings); }),
              "CSV/X, line 4: column order_duration: 'long' is no number");

    const CSVTable table("CSV/1/X", "level,cost\nremarks\n 7 ,\n1.5,0\n");
    int level = 0;
    float cost = 0;
    // Spaces around a number are allowed. A column that the table lacks leaves the variable as it
    // was, while an empty cell in an existing column is a fault.
    table.GetRecord(0)("level", level)("missing", cost);
    EXPECT_EQ(level, 7);
    EXPECT_EQ(FaultOf([&] { table.GetRecord(0)("cost", cost); }), "CSV/1/X, line 3: column cost: '' is no number");
    EXPECT_EQ(FaultOf([&] { table.GetRecord(1)("level", level); }),
              "CSV/1/X, line 4: column level: '1.5' is no number");
    EXPECT_EQ(FaultOf([&] { table.GetRecord(1).Positive("cost", cost); }),
              "CSV/1/X, line 4: column cost: must be above 0");
}

using TablePlaces = Tables;

TEST_F(TablePlaces, TablesAreKeptAndThoseOfAMapFollowIt)
{
    // Each version writes names that tell the map and the version apart: "food21" is map 2 in
    // version 1.
    const auto write = [this](int version)
    {
        Write("Common/Units", "units_mean", fmt::format("k{}\nm", version));
        for (int map : {1, 2})
            Write(fmt::format("{}/Food_Data", map), "food_ID,time", fmt::format("food{}{},1", map, version));
    };
    write(1);
    EXPECT_EQ(config.UnitsList(), (std::vector<std::string>{"k1", "m"}));
    EXPECT_EQ(config.FoodConfigModelList().at(0).FoodID, "food11");

    write(2);
    LiveGame::Instance().CurrentSceneId = [] { return SceneId::Scene2; };
    // The units were read before the second version was written, so the kept "k1" is returned.
    EXPECT_EQ(config.UnitsList().at(0), "k1");
    // Without a map the current scene is meant. The table of scene 2 is read here for the first
    // time and shows version 2, while the main map's is still the kept one.
    EXPECT_EQ(config.FoodConfigModelList().at(0).FoodID, "food22");
    EXPECT_EQ(config.FoodConfigModelList(SceneId::Main).at(0).FoodID, "food11");
}

TEST_F(TablePlaces, AFailedReadIsTriedAgain)
{
    EXPECT_EQ(FaultOf([this] { config.FreeSpinConfigModelList(); }), "CSV/Common/Spin_data: there is no such table");
    Write("Common/Spin_data", "ID", "none");
    // Neither a missing file nor a bad one is kept as a result, so the same manager reads the
    // corrected table in the end.
    EXPECT_THROW(config.FreeSpinConfigModelList(), std::runtime_error);
    Write("Common/Spin_data", "ID", "4");
    EXPECT_EQ(config.FreeSpinConfigModelList().at(0).SpinId, 4);
}

TEST_F(TablePlaces, TestGroupsHaveTheirOwn)
{
    Write("Common/Spin_data", "ID", "0");
    for (int group : {1, 3})
        Write("Common/Spin_data", "ID", std::to_string(group), fmt::format("CSV/AB/Group{}/", group));
    const auto groupRead = [this](int group)
    {
        saved.ABTestGroup.Set(group);
        // The new manager makes each call read from disk again; a kept table would hide the change
        // of group.
        return CsvConfigManager().FreeSpinConfigModelList().at(0).SpinId;
    };
    // The group counts only for test users; before the flag is set, group 3 still gets the common
    // table.
    EXPECT_EQ(groupRead(3), 0);
    saved.IsAbTestUser.Set(true);
    EXPECT_EQ(groupRead(3), 3);
    EXPECT_EQ(groupRead(2), 1); // no longer shipped
    // A group without a folder falls back to group 1, and so does a negative one.
    EXPECT_EQ(groupRead(-1), 1);
}

TEST_F(TablePlaces, EachBusinessOfAMapHasItsLevels)
{
    Write("102/Business_Quality/Business10", "business_level,max_lib", "1,7\n2,10");
    const auto levels = config.BiDataInfoConfigList(SceneId::Event2, 10);
    ASSERT_EQ(levels.size(), 2u);
    EXPECT_EQ(levels[1].Capacity, 10);
    // The map is part of the path, so the file written for the event is no help to the main map.
    EXPECT_THROW(config.BiDataInfoConfigList(SceneId::Main, 10), std::runtime_error);
}

TEST_F(TablePlaces, AmountsShowTheUnitsOfTheTable)
{
    Write("Common/Units", "units_mean", "K\nM\nnever");
    // 45.6e6 is 45.6 * 1000 * 1000, so the second row of the table names its unit.
    EXPECT_EQ(BigNumber(45.6e6).ToString(), "45.60M");
}

} // namespace

} // namespace game
