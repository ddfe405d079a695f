// The rules that businesses, hall and elevator share: milestones, and how many levels are bought at once.
#include "game/building/Place.h"

#include "game/building/LevelTable.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Level n costs n; the decoration changes at level 15.
class TestPlace final : public Place
{
public:
    // Gives the shared rules of Place a small table with costs that can be added up by hand. The
    // milestones are moved into the function that builds the rows, so the caller's list need not
    // outlive the constructor.
    TestPlace(int top, std::vector<int> milestones)
        : Place(BusinessType::Hall, MessageName::LevelUpHall, GuideTrigger::ClickUpgradeHall),
          levels(
              [top, milestones = std::move(milestones)]
              {
                  std::vector<PlaceLevel> rows;
                  // With the milestones used below, row 15 becomes {15, 15, true, 2, 0}: it costs
                  // 15, is a milestone and has the second decoration.
                  for (int level = 1; level <= top; ++level)
                      rows.push_back({level, level, std::ranges::count(milestones, level) > 0, level < 15 ? 1 : 2, 0});
                  return rows;
              })
    {
    }

    int Level() const override { return level; }
    double Pace(int) const override { return 0; }
    BigNumber Worth(int) const override { return 0; }

    // Public, so that a test can jump to a level without paying for the way there.
    int level = 1;

private:
    int Top() const override { return levels.Top(); }
    const PlaceLevel& At(int atLevel) const override { return levels.At(atLevel); }
    void SetLevel(int newLevel) override { level = newLevel; }

    LevelTable<PlaceLevel> levels;
};

class PlaceTest : public GameTest
{
protected:
    // The top, 80, is deliberately not among the milestones, so steps above level 20 are limited
    // by size, cash or the end of the table.
    TestPlace place{80, {10, 15, 20}};
};

TEST_F(PlaceTest, OffersLevelsUpToAMilestone)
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
    // A cost is the sum of the levels entered. Ten from level 8 stops at milestone 10 and costs 9
    // + 10 = 19, while Ten from 20 buys 21 to 30 for 255. Max with 9 in cash buys 2 + 3 + 4 = 9,
    // but with 8.9 it ends at 2 + 3 = 5.
    const Case cases[] = {
        {1, One, 0, 1, 2, false},      {9, One, 0, 1, 10, true},     {8, Ten, 0, 2, 19, true},
        {10, Ten, 0, 5, 65, true},     {20, Ten, 0, 10, 255, false}, {20, Fifty, 0, 50, 2275, false},
        {78, Fifty, 0, 2, 159, false},                             // the top is no milestone
        {1, Max, 1, 1, 2, false},                                  // one level is always offered
        {1, Max, 9, 3, 9, false},      {1, Max, 8.9, 2, 5, false}, // to the last coin
        {1, Max, 13.5, 3, 9, false},   {12, Max, 1e9, 3, 42, true},  {20, Max, 1e9, 60, 3030, false},
    };
    auto& accounts = managers.CurrencyManager();
    for (const auto& [level, size, cash, plus, cost, toMilestone] : cases)
    {
        // The cash of the case before is taken away first, so that Max reckons with exactly the
        // amount in the row.
        accounts.CashChange(accounts.CurrentCash(), false);
        accounts.CashChange(cash, true);
        place.level = level;
        const auto step = place.NextStep(size);
        ASSERT_TRUE(step);
        const auto where = fmt::format("level {}, size {}, cash {}", level, engine::NameOf(size), cash);
        EXPECT_EQ(step->PlusLevel, plus) << where;
        EXPECT_EQ(step->CostNumber, cost) << where;
        EXPECT_EQ(step->ToMilestone, toMilestone) << where;
        // A step may be offered that cannot be paid: from level 1 with 1 in cash, the single level
        // costs 2.
        EXPECT_EQ(step->CurrencyEnough(), cash >= cost) << where;
    }
    for (const int level : {0, 80, 100}) // closed, at the top, and saved with a longer table
    {
        place.level = level;
        EXPECT_FALSE(place.NextStep(Max));
    }
}

TEST_F(PlaceTest, KnowsItsMilestones)
{
    // Writes a span as its two ends, with a star where the decoration changes, so that a failure
    // is easy to read.
    const auto span = [&](int level)
    {
        place.level = level;
        const auto found = place.NextMilestone();
        return found ? fmt::format("{}-{}{}", found->MinLevel, found->MaxLevel, found->CanDecorate ? "*" : "") : "";
    };
    EXPECT_EQ(span(0), "");
    EXPECT_EQ(span(1), "1-10");
    // A place standing on a milestone is already in the next span. The star comes from level 15,
    // where the decoration goes from 1 to 2.
    EXPECT_EQ(span(10), "10-15*");
    EXPECT_EQ(span(19), "15-20");
    EXPECT_EQ(span(20), "");
    const auto score = [&](int level)
    {
        place.level = level;
        return place.RatingScore();
    };
    EXPECT_EQ(score(9), 0);
    // The score is the share of milestones reached: at level 15 these are 10 and 15, two of three,
    // so 66.7 of 100.
    EXPECT_FLOAT_EQ(score(15), 200.0f / 3);
    EXPECT_EQ(score(100), 100);

    // Without milestones there is no share to work out, and the score is 0.
    const TestPlace plain(3, {});
    EXPECT_FALSE(plain.NextMilestone());
    EXPECT_EQ(plain.RatingScore(), 0);
}

} // namespace

} // namespace game
