/*
 * Draws the contents of card boxes many times and checks numbers that must hold for each draw,
 * then the odds between directors, the window that opens and the records kept when a box is bought
 * or free. Contents are given as short texts, which the draw turns into rewards of one director
 * and a number of cards each. Which directors can be drawn depends on the floors opened before.
 */
#include "game/shop/ShopBoxRewardUtil.h"

#include <set>

#include "config/CsvConfigManager.h"
#include "game/collections/CardManager.h"
#include "game/events/EventDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopBoxController.h"
#include "game/Windows.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

class ShopBoxRewardUtilTest : public WindowsTest
{
protected:
    static std::vector<RewardModel> Draw(std::string contents)
    {
        return ShopBoxRewardUtil::GetShopBoxRewardList(
            {.BoxType = BoxType::DirectorBox, .BoxInfo = std::move(contents)});
    }
};

TEST_F(ShopBoxRewardUtilTest, KeepsToTheContents)
{
    OpenUpTo(8);
    struct Case
    {
        const char* contents;
        std::size_t kinds;
        int least, most, total;
    };
    // The first text reads as kinds:least|most:total, so "4:2|8:20" gives four directors 2 to 8
    // cards each, 20 together. The bounds win over the total: 2 kinds of at least 4 make 8
    // although 3 are asked for, and 2 of at most 3 make 6 instead of 50. Two equal halves around
    // '#' yield one half's 12 cards, not 24.
    for (const auto& [contents, kinds, least, most, total] : {Case{"4:2|8:20", 4, 2, 8, 20},
                                                              {"[4:5:20]", 4, 5, 5, 20},
                                                              {"2:4|9:3", 2, 4, 4, 8},
                                                              {"2:1|3:50", 2, 3, 3, 6}, // can't hold as many
                                                              {"10:1|2:12#10:1|2:12", 10, 1, 2, 12}})
    {
        for (int i = 0; i < 50; ++i)
        {
            std::set<int> directors;
            double cards = 0;
            for (const auto& reward : Draw(contents))
            {
                EXPECT_EQ(reward.Type, RewardType::Director);
                EXPECT_TRUE(reward.Num >= least && reward.Num <= most) << contents;
                // A director handed out twice would count once here and leave the set too small.
                directors.insert(reward.Id);
                cards += reward.Num;
            }
            EXPECT_EQ(directors.size(), kinds) << contents;
            EXPECT_EQ(cards, total) << contents;
        }
    }
    EXPECT_THROW(Draw("4:5"), std::out_of_range);
}

TEST_F(ShopBoxRewardUtilTest, TheBoxesOfTheShopHoldWhatTheySay)
{
    // Few floors mean few directors to share the cards, yet the sum must still be the promised
    // one.
    for (const int floors : {1, 4, 30})
    {
        OpenUpTo(floors);
        for (const auto& box : CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox))
        {
            for (int i = 0; i < 200; ++i)
            {
                double cards = 0;
                for (const auto& reward : ShopBoxRewardUtil::GetShopBoxRewardList(box))
                    cards += reward.Num;
                ASSERT_EQ(cards, box.CardNum) << box.BoxId << " with " << floors << " floors";
            }
        }
    }
}

TEST_F(ShopBoxRewardUtilTest, AllShareWhileTheyAreFew)
{
    std::vector<std::pair<int, double>> cards;
    for (const auto& reward : Draw("4:2|8:20"))
        cards.emplace_back(reward.Id, reward.Num);
    // Four kinds are asked for but three directors are there. 20 cards make 6 for each, and the 2
    // left over go to the last, who thereby reaches the limit of 8.
    EXPECT_EQ(cards, (std::vector<std::pair<int, double>>{{1101, 6}, {1201, 6}, {1301, 8}}));
}

TEST_F(ShopBoxRewardUtilTest, FavoursThoseWhoHaveCome)
{
    EventDataManager::Instance().EventBusinessManager().AddBusiness(SceneId::Scene3, 10, 2);
    managers.CardManager().DirectorController(SceneId::Scene3).AddCard("310", 1);
    Enter(SceneId::Event2);
    OpenUpTo(2);
    std::map<int, int> drawn;
    for (int i = 0; i < 8000; ++i)
        ++drawn[Draw("1:1:1").front().Id];
    // This comes before the lookups, as operator[] would add an absent id with a count of zero.
    ASSERT_EQ(drawn.size(), 4u);
    // The expected counts stand in the ratio 1:1:2:4, so of 8000 draws an eighth is 1000 and a
    // half is 4000. The margins are about five standard deviations wide, which makes a failure by
    // chance very rare.
    EXPECT_NEAR(drawn[2101], 1000, 150);
    EXPECT_NEAR(drawn[2201], 1000, 150);
    EXPECT_NEAR(drawn[2301], 2000, 200);
    EXPECT_NEAR(drawn[3310], 4000, 250);
}

TEST_F(ShopBoxRewardUtilTest, OpensTheWindow)
{
    ShopBoxRewardUtil::GetShopBoxReward({});
    EXPECT_FALSE(WasOpened(WindowID::OpenBoxView));
    EXPECT_FALSE(ShopBoxController::UseProp({.BoxId = "20001", .BoxInfo = "1:1:1"}));
    EXPECT_FALSE(WasOpened(WindowID::OpenBoxView)) << "he has none";
    ShopBoxRewardUtil::GetShopBoxReward({.BoxInfo = "1:1:1"});
    EXPECT_TRUE(WasOpened(WindowID::OpenBoxView));
    ShopBoxRewardUtil::GetShopBoxGuideReward();
    EXPECT_TRUE(WasOpened(WindowID::OpenBoxView));
}

TEST_F(ShopBoxRewardUtilTest, BoxesOfFloorsCountForThemselves)
{
    managers.CurrencyManager().DiamondChange(100, true, DiamondPlace::Reward);
    EXPECT_TRUE(
        ShopBoxController::GetBoxReward({.BoxType = BoxType::BiCardBox, .Price = 30, .BoxInfo = "1:1:1"}, false));
    // A free box needs no diamonds: the sums below stay at the 30 of the paid one, and the count
    // of free boxes rises for this type alone.
    EXPECT_TRUE(ShopBoxController::GetBoxReward({.BoxType = BoxType::BiCardBox, .BoxInfo = "1:1:1"}, true));
    EXPECT_EQ(saved.CostDiamondSumString.Get(), R"({"Use_Total":30,"ShopRecipesBox_Sum":30})");
    EXPECT_EQ(saved.FreeRewardBiCardBoxNum.Get(), 1);
    EXPECT_EQ(saved.FreeRewardDirectorBoxNum.Get(), 0);
}

} // namespace

} // namespace game
