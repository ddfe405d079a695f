/*
 * Tests the rules for the game's tables and the way the tables are written to files. The shipped
 * tables are made once from their sources and must pass the check without a problem. The tests
 * then spoil copies of them and compare the problems that the check names. Writing is tried with a
 * small table of its own in a fresh folder.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/Folder.h"
#include "tables/Check.h"
#include "tables/Sources.h"

namespace tables
{

namespace
{

const std::filesystem::path sources = TABLE_SOURCES;

// Made at the first call and then shared by the tests, so it is handed out as const; whoever wants
// to change something takes a copy.
const TableSet& Shipped()
{
    static const auto all = MakeTables(sources);
    return all;
}

// One change to the shipped tables and what must come of it.
struct Slip
{
    std::string place;
    int line; // of the written file
    std::string column;
    std::string value;
    std::string problem;
};

// Makes all changes in one copy and checks it once. The problem of a slip is not looked at here;
// that is left to the caller.
std::vector<std::string> CheckWith(const std::vector<Slip>& slips)
{
    auto all = Shipped();
    for (const auto& slip : slips)
    {
        auto& table = all.at(slip.place);
        // An unknown column gives the number of columns, at which at() throws, as it does for an
        // unknown table or line. A slip that no longer fits the tables thus fails loudly instead
        // of changing nothing.
        const auto column = std::ranges::find(table.columns, slip.column) - table.columns.begin();
        table.rows.at(static_cast<std::size_t>(slip.line - 3)).at(static_cast<std::size_t>(column)) = slip.value;
    }
    return Check(all);
}

TEST(Tables, NameTheRuleThatAChangeBreaks)
{
    // The shipped tables must be faultless first, or a problem found below might not come from its
    // slip.
    EXPECT_EQ(Check(Shipped()), std::vector<std::string>{});

    // These are all made together, so none may hide another: they must break rules that are still
    // checked when the others are broken.
    const std::vector<Slip> slips{
        {"Common/Shop_Box", 4, "box_info", "4:2|4:20", "box_info is kinds:least|most:cards"},
        {"Common/Shop_Skip_Prop", 4, "price", "-40", "the first prop is free, the others are not"},
        {"Common/Gold_spin_data", 3, "spin_info", "1:3:1", "this wheel turns free of charge"},
        {"Common/Daily_Bonus", 5, "subscribe_bonus_info", "4:30004:1", "subscribe_bonus_info: the shop has no such"},
        {"Common/Order_Takeout", 3, "order", "[1#1]", "with best food 1 this asks for food 0"},
        {"2/Business_Quality/Business7", 11, "decoration_level", "2", "decoration rises by 1, and only on a milestone"},
        {"2/Business_Quality/Business7", 542, "milestone_state", "0", "the last level must be a milestone"},
        {"3/Elevator_Data", 9, "elevator_level", "8", "levels count from 1 without gaps"},
        {"1/Business_Unlock", 6, "units1", "0", "must cost more than the floor below"},
        {"4/Customer_Unlock", 4, "customer", "1;2;4;5", "begins with floor 1 and look 1"},
        {"2/Food_Data", 10, "units3", "9", "buying, merging and selling must not make coins"},
        {"1/kitchen_Data", 8, "container_id", "13", "places open one by one"},
        {"2/Manager_basic_Data", 5, "manager_id", "401", "a director must serve the same place on the main map"},
        {"1/New_Theme_Task", 3, "rewardID", "99", "1/New_Theme_Task_Reward has no reward 99"},
        {"102/Rank_Reward", 4, "rank_min", "3", "ranks follow on each other without gaps"},
    };
    const auto problems = CheckWith(slips);
    for (const auto& slip : slips)
    {
        const auto expected = fmt::format("{}, line {}: {}", slip.place, slip.line, slip.problem);
        EXPECT_TRUE(std::ranges::any_of(problems, [&](const auto& line) { return line.starts_with(expected); }))
            << expected << "\nis not among " << testing::PrintToString(problems);
    }

    // Cells and settings come first: the other rules rely on them.
    EXPECT_EQ(CheckWith({{"Common/Shop_Box", 4, "card_num", "", ""}, {"1/Business_Unlock", 6, "units1", "0", ""}}),
              std::vector<std::string>{"Common/Shop_Box, line 4: card_num must be a whole number"});
    EXPECT_EQ(CheckWith({{"Common/Main_Parameter", 3, "config_name", "speed_cost", ""},
                         {"Common/Main_Parameter", 46, "value", "99", ""}}),
              (std::vector<std::string>{"Common/Main_Parameter, line 3: no feature reads this name",
                                        "Common/Main_Parameter, line 46: this value does not fit the name",
                                        "Common/Main_Parameter: speedup_cost is missing"}));

    // A table that is missing is named once, without a line, and brings no further problems from
    // rules that would have read it.
    auto all = Shipped();
    all.erase("103/Business_Quality/Business10");
    EXPECT_EQ(Check(all), std::vector<std::string>{"103/Business_Quality/Business10: the table is missing"});
}

// The first price of such a floor is a million of something, which the game would show as "1000.0K".
TEST(Tables, HoldAmountsThatReadWell)
{
    for (const int floor : {5, 8, 11})
        EXPECT_EQ(Shipped().at(fmt::format("1/Business_Quality/Business{}", floor)).Text(0, "food_price"), "1.001");
}

TEST(Tables, AreWrittenForEveryGroupAsTheGameReadsThem)
{
    const Folder output;
    // Left from an earlier run: no table below makes Drinks.csv, so it must vanish from the main
    // folder and from the group. Texts.csv is equally unknown but has to stay.
    for (const auto* former : {"2/Drinks.csv", "AB/Group1/2/Drinks.csv", "2/Texts.csv"})
        output.Write(former, "of an earlier time");
    WriteTables(
        {{"2/Food", {.columns = {"id", "name"}, .remark = "not read, ever", .rows = {{"1", "soup"}, {"2", ""}}}}},
        output.path);
    // The main folder and both groups get the same text. The remark is written as it is, comma and
    // all, and an empty cell leaves nothing after its comma.
    for (const std::string group : {"", "AB/Group1/", "AB/Group2/"})
        EXPECT_EQ(output.Read(group + "2/Food.csv"), "id,name\nnot read, ever\n1,soup\n2,\n");
    for (const auto* gone : {"2/Drinks.csv", "AB/Group1/2/Drinks.csv"})
        EXPECT_FALSE(std::filesystem::exists(output.path / gone));
    EXPECT_TRUE(std::filesystem::exists(output.path / "2/Texts.csv")) << "others write there, too";
}

} // namespace

} // namespace tables
