// The rules that businesses, hall and elevator share: milestones, and how many levels are bought at once.
#include "game/economy/LevelTable.h"

#include "config/BuildingRecords.h"
#include "game/currency/CurrencyManager.h"
#include "game/Game.h"

namespace game
{

namespace
{

// A small table of 80 levels, with milestones at 10, 15 and 20, makes each offer simple to add up
// by hand. The cash in the currency manager decides how far a Max step goes and whether a step can
// be paid, so the test sets it before asking.
class LevelTableTest : public GameTest
{
protected:
    // Level n costs n; the decoration changes at level 15.
    static std::vector<BusinessDataModel> Rows(int count, const std::vector<int>& milestones)
    {
        std::vector<BusinessDataModel> rows(static_cast<std::size_t>(count));
        for (int level = 1; auto& row : rows)
        {
            row.CostNumber = level;
            row.DecorationLevel = level < 15 ? 1 : 2;
            row.IsMileStone = std::ranges::count(milestones, level) > 0;
            ++level;
        }
        return rows;
    }

    const LevelTable<BusinessDataModel> table{Rows(80, {10, 15, 20})};
};

TEST_F(LevelTableTest, OffersLevelsUpToAMilestone)
{
    struct Case
    {
        int level;
        PlusLevelState size;
        double cash;
        int plus, cost;
        bool toMilestone;
    };
    using enum PlusLevelState;
    // A level is paid with the cost of its own row: from 8 with size Ten the milestone at 10 stops
    // the step after two levels, for 9 + 10 = 19. With size Max and cash 13.5, levels 2, 3 and 4
    // cost 9, and level 5 would bring it to 14.
    const Case cases[] = {
        {1, One, 0, 1, 2, false},        {9, One, 0, 1, 10, true},     {8, Ten, 0, 2, 19, true},
        {10, Ten, 0, 5, 65, true},       {20, Ten, 0, 10, 255, false}, {20, Fifty, 0, 50, 2275, false},
        {78, Fifty, 0, 2, 159, false}, // the top is no milestone
        {1, Max, 1, 1, 2, false},      // one level is always offered
        {1, Max, 9, 3, 9, false},        {1, Max, 13.5, 3, 9, false},  {12, Max, 1e9, 3, 42, true},
        {20, Max, 1e9, 60, 3030, false},
    };
    auto& accounts = managers.CurrencyManager();
    for (const auto& [level, size, cash, plus, cost, toMilestone] : cases)
    {
        // Takes away what the case before has left, so that each case has its own cash and no
        // more.
        accounts.CashChange(accounts.CurrentCash(), false);
        accounts.CashChange(cash, true);
        const auto step = table.Step(level, size);
        ASSERT_TRUE(step);
        const auto place = fmt::format("level {}, size {}, cash {}", level, engine::NameOf(size), cash);
        EXPECT_EQ(step->PlusLevel, plus) << place;
        EXPECT_EQ(step->CostNumber, cost) << place;
        EXPECT_EQ(step->ToMilestone, toMilestone) << place;
        EXPECT_EQ(step->CurrencyEnough(), cash >= cost) << place;
    }
    EXPECT_FALSE(table.Step(80, One));
    EXPECT_FALSE(table.Step(100, Max)); // saved with a longer table
}

TEST_F(LevelTableTest, KnowsItsMilestones)
{
    const auto span = [&](int level)
    {
        const auto found = table.Span(level);
        return found ? fmt::format("{}-{}{}", found->MinLevel, found->MaxLevel, found->CanDecorate ? "*" : "") : "";
    };
    EXPECT_EQ(span(1), "1-10");
    // A span begins on its milestone: level 10 belongs to 10-15 already. The star marks 15, where
    // the decoration changes.
    EXPECT_EQ(span(10), "10-15*");
    EXPECT_EQ(span(19), "15-20");
    EXPECT_EQ(span(20), "");
    EXPECT_EQ(table.RatingScore(9), 0);
    // Two of the three milestones are reached.
    EXPECT_FLOAT_EQ(table.RatingScore(15), 200.0f / 3);
    EXPECT_EQ(table.RatingScore(100), 100);
    EXPECT_EQ(table.At(100).CostNumber, 80);

    const LevelTable<BusinessDataModel> plain(Rows(3, {}));
    EXPECT_FALSE(plain.Span(1));
    // With no milestones there is nothing to divide by, and the score is 0.
    EXPECT_EQ(plain.RatingScore(1), 0);
}

} // namespace

} // namespace game
