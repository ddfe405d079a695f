#include "game/guide/BestChoice.h"

#include "game/building/BusinessDataManager.h"
#include "game/Game.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyManager.h"

namespace game
{

namespace
{

class BestChoiceTest : public GameTest
{
protected:
    BestChoiceTest()
    {
        MapWork::Instance().Begin(0);
        Managers().CurrencyManager().CashChange(1e7, true);
    }

    static void Raise(BusinessType place, int levels) { Managers().Place(place).LevelUp({levels, 0, false}); }
};

// The oldest floor is always the cheapest one, and soon pays back least.
TEST_F(BestChoiceTest, LevelsAreBoughtWhereTheyHelpMost)
{
    Managers().BiDataManager().UnlockBi(2);
    Raise(BusinessType::Bi_1, 60);
    EXPECT_EQ(BestChoice()->place, BusinessType::Bi_2);
    Raise(BusinessType::Bi_2, 110);
    Raise(BusinessType::Bi_1, 13); // a milestone is near
    EXPECT_EQ(BestChoice()->place, BusinessType::Bi_1);
}

// Levels of old floors pay back at once, but nobody who is rich feels them.
TEST_F(BestChoiceTest, WhoIsRichIsShownWhatBringsMuch)
{
    for (int floor = 2; floor <= 5; ++floor)
        Managers().BiDataManager().UnlockBi(floor);
    Raise(BusinessType::Bi_5, 20);
    Managers().CurrencyManager().CashChange(1e12, true);
    EXPECT_EQ(BestChoice()->place, BusinessType::Bi_5);
}

TEST_F(BestChoiceTest, TheNextFloorIsWorthSavingForOnceItHasItsFood)
{
    Raise(BusinessType::Bi_1, 80);
    auto& accounts = Managers().CurrencyManager();
    const auto& price = Managers().BiDataManager().GetBiUnlockNeedCurrency(2);
    accounts.CashChange(accounts.CurrentCash() - price * 0.9, false);
    EXPECT_EQ(BestChoice()->place, BusinessType::Bi_1);
    Managers().FoodDataManager().AddDebugFood(2);
    const auto best = BestChoice();
    EXPECT_EQ(best->place, BusinessType::Bi_2);
    EXPECT_FALSE(best->step.CurrencyEnough());
}

} // namespace

} // namespace game
