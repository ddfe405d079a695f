/*
 * Lets time pass second by second and checks when a box appears, how long it stays and what it
 * gives. A controller made in each test follows the clock, while the count of rewards taken in a
 * day limits further boxes. Draws are compared with the weights of the configured rows.
 */
#include "game/shop/RandomBoxController.h"

#include "config/CsvConfigManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/Shares.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

class RandomBoxControllerTest : public WindowsTest
{
protected:
    RandomBoxControllerTest() { OpenUpTo(6); }

    void Pass(int seconds) { SetTime(TimeManager::CurrentUtcSeconds() + seconds); }
    // Until the next box is there, or longer than it ever takes.
    bool Wait(const RandomBoxController& boxes)
    {
        // A box already there costs no time. Otherwise the clock moves in single seconds, so the
        // caller knows the second in which the box came.
        for (int i = 0; i < 420 && !boxes.ShowingBox(); ++i)
            Pass(1);
        return boxes.ShowingBox();
    }

    const RandomBoxConfig& config = CsvConfigManager::Instance().CommonConfig().RandomBoxConfig;
};

TEST_F(RandomBoxControllerTest, ComesAndGoes)
{
    RandomBoxController boxes;
    Announcements heard({MessageName::RandomBoxStateChange});
    const auto begin = TimeManager::CurrentUtcSeconds();
    ASSERT_TRUE(Wait(boxes));
    const auto waited = TimeManager::CurrentUtcSeconds() - begin;
    // Wait can also succeed on its last step, which gives 420 and fails here.
    EXPECT_TRUE(waited >= 240 && waited < 420) << waited;
    Pass(config.Duration - 1);
    EXPECT_TRUE(boxes.ShowingBox());
    EXPECT_EQ(heard.Take().size(), 1);
    Pass(1);
    EXPECT_FALSE(boxes.ShowingBox());
    EXPECT_EQ(heard.Take().size(), 1);
}

TEST_F(RandomBoxControllerTest, PaysSoManyADayAndWhatItHasShown)
{
    // Without this the first draw would be the fixed one that EachRewardHasItsShare looks at.
    saved.FirstEnterRandomBox.Set(true);
    RandomBoxController boxes;
    for (int taken = 0; taken < config.MaxNumOneDay; ++taken)
    {
        ASSERT_TRUE(Wait(boxes)) << taken;
        // The reward is made here instead of drawn, so the sum is known: 7 diamonds for each box
        // taken.
        boxes.GetReward({{.Type = RewardType::Currency, .Id = static_cast<int>(CurrencyType::Diamond), .Num = 7}, 1});
        EXPECT_FALSE(boxes.ShowingBox());
    }
    // Rewards reach the balance by being booked, so this has to come before it is read.
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), 7 * config.MaxNumOneDay);
    // One draw could miss diamonds by chance, hence a hundred.
    for (int i = 0; i < 100; ++i)
        EXPECT_NE(boxes.GetRewardModel().Currency(), CurrencyType::Diamond);
    EXPECT_FALSE(Wait(boxes));
    Pass(24 * 3600);
    EXPECT_TRUE(Wait(boxes));
}

TEST_F(RandomBoxControllerTest, EachRewardHasItsShare)
{
    RandomBoxController boxes;
    const auto& rows = CsvConfigManager::Instance().RandomBoxModelList();
    const auto first = boxes.GetRewardModel(); // always the last row
    EXPECT_TRUE(first.Currency() == CurrencyType::Diamond && !first.IsMoneyType());

    saved.FirstEnterRandomBox.Set(true);
    std::vector<int> weights;
    std::map<std::pair<int, int>, std::size_t> place; // by currency and how it is paid
    for (const auto& row : rows)
    {
        // Each pair of currency and box type leads to the index of its row, the same index as its
        // weight. A second row with the same pair would not be added, which the comparison of
        // sizes below reveals.
        place.emplace(std::pair(RewardInfoUtil::RewardCurrencyType(row.BoxInfo), row.RandomBoxType), weights.size());
        weights.push_back(row.Weight);
    }
    ASSERT_EQ(place.size(), rows.size());
    ExpectShares(weights,
                 [&]
                 {
                     const auto reward = boxes.GetRewardModel();
                     return place.at({reward.Id, reward.RandomBoxType});
                 });
}

} // namespace

} // namespace game
