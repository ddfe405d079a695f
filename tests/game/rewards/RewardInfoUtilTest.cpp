// Rewards: what they are worth, and where they end up.
#include "game/rewards/RewardInfoUtil.h"

#include "game/boosts/HeldProps.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"

namespace game
{

namespace
{

// Sends rewards written as text through RewardInfoUtil and looks for them in the accounts, props,
// cards and mascots. With animation, cash and diamonds are only on their way until CurrencyGrants
// books them, so these tests call BookAll before reading the purse. Promised rewards are stored in
// the save and pass through PromisedRewards before they reach the same grants. Damaged or older
// promises are planted in the save and read with Reload.
class RewardInfoUtilTest : public GameTest
{
protected:
    void Earn(std::string_view rewards, RewardPlace place = RewardPlace::TaskReward)
    {
        RewardInfoUtil::EarnRewardsWithAnim(RewardInfoUtil::GetRewardModelList(rewards), place);
    }
    int Cards(SceneId map, BusinessType floor)
    {
        return managers.CardManager().DirectorController(map).GetCollectionSaveModel(floor).Num;
    }
};

TEST_F(RewardInfoUtilTest, GrantsEachKindInItsPlace)
{
    auto& accounts = managers.CurrencyManager();
    const auto cash = accounts.CurrentCash();
    // Each entry is type, id and number: 1:3:5 and 1:3:7 make 12 diamonds, 3:302:3 gives three
    // cards on Main and 3:2302:4 four on Scene2. The entry of zeros and the closing semicolon
    // cause no error.
    Earn("1:1:60;1:3:5;1:3:7;4:30002:2;4:30009:1;4:20001:1;4:40002:3;3:302:3;3:2302:4;5:501:1;5:500:2;0:0:0;");
    EXPECT_EQ(accounts.CurrentCash(), cash); // still flying
    CurrencyGrants::Instance().BookAll();
    // The second call finds nothing left to book, so cash grows by 60 and not by 120.
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(accounts.CurrentCash(), cash + 60);
    EXPECT_EQ(accounts.CurrentDiamondNum(), 12);
    Earn("1:3:5", RewardPlace::Order);
    // Diamonds are summed by the place they came from: 5 + 7 = 12 for tasks, 5 for the order, 17
    // in all.
    EXPECT_EQ(saved.AddDiamondSumString.Get(), R"({"TaskReward":12,"Add_Total":17,"Order":5})");
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum("30002"), 2);
    EXPECT_EQ(HeldBoxes::Instance().PropNum("20001"), 1);
    EXPECT_EQ(HeldSkipProps::Instance().PropNum("40002"), 3);
    EXPECT_EQ(Cards(SceneId::Main, BusinessType::Bi_2), 3);
    EXPECT_EQ(Cards(SceneId::Scene2, BusinessType::Bi_2), 4);
    EXPECT_TRUE(MascotManager::Instance().IsUnlock("501"));
    EXPECT_EQ(MascotManager::Instance().UniversalMascotNum(), 2);
    EXPECT_TRUE(errors.empty()) << errors.front();
}

TEST_F(RewardInfoUtilTest, ADamagedPromiseKeepsWithinBounds)
{
    saved.PromisedRewards.Set(R"([{"Id":2147483647,"Rewards":[{"Type":1,"Id":3,"Num":1e300}]}])");
    Reload();
    auto& promises = PromisedRewards::Instance();
    // The stored id is the largest int, so counting on from it would overflow; numbering begins at
    // 1 again.
    EXPECT_EQ(promises.Keep({}, RewardPlace::Indival).Id, 1);
    promises.Take(promises.All().front().Id);
    CurrencyGrants::Instance().BookAll();
    // The stored 1e300 is cut down to 1e8.
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), 1e8);
}

TEST_F(RewardInfoUtilTest, APromiseOfAnOlderVersionIsOfferedWhereItCanBeTaken)
{
    saved.PromisedRewards.Set(R"([{"Id":1,"Rewards":[{"Type":1,"Id":3,"Num":5}],"Window":12}])");
    Reload();
    EXPECT_EQ(PromisedRewards::Instance().All().front().Window, rewardWindow);
}

TEST_F(RewardInfoUtilTest, SaysWhenNobodyGivesAKind)
{
    Earn("2:1:1;1:3:5");
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("BiCard"), std::string::npos) << errors[0];
    CurrencyGrants::Instance().BookAll();
    // The kind that nobody gives is reported, and the rest of the list is still granted.
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), 5);
}

TEST_F(RewardInfoUtilTest, GivesAllAtOnceWithoutAnimation)
{
    auto& accounts = managers.CurrencyManager();
    const auto cash = accounts.CurrentCash();
    RewardInfoUtil::EarnRewardsWithOutAnim(RewardInfoUtil::GetRewardModelList("1:1:60;1:3:5;3:302:3"));
    // No BookAll here: this way the money is in the purse when the call returns.
    EXPECT_EQ(accounts.CurrentCash(), cash + 60);
    EXPECT_EQ(accounts.CurrentDiamondNum(), 5);
    EXPECT_EQ(Cards(SceneId::Main, BusinessType::Bi_2), 3);
}

TEST_F(RewardInfoUtilTest, BooksToTheMapWhereItWasEarned)
{
    auto& main = managers.CurrencyManager();
    const auto cash = main.CurrentCash();
    Earn("1:1:60");
    Enter(SceneId::Scene2);
    CurrencyGrants::Instance().BookAll();
    // The grant remembers its map. The reference still means the account of Main after Enter,
    // where managers would give that of Scene2.
    EXPECT_EQ(main.CurrentCash(), cash + 60);
}

TEST_F(RewardInfoUtilTest, WorksOutTimesOfIncome)
{
    const auto income = managers.BiDataManager().GetTotalProfitPerSec();
    // The fourth number chooses the meaning: with 0 the 60 are seconds of income, with 1 a plain
    // amount.
    EXPECT_EQ(RewardInfoUtil::GetNumber(RewardInfoUtil::GetRewardModel("1:1:60:0")), income * 60);
    EXPECT_EQ(RewardInfoUtil::GetNumber(RewardInfoUtil::GetRewardModel("1:1:60:1")), 60);
    // A Number that is set goes before Num.
    EXPECT_EQ(RewardInfoUtil::GetNumber({.Num = 5, .Number = 7}), 7);
    Enter(SceneId::Event1);
    EXPECT_EQ(RewardInfoUtil::GetNumber(RewardInfoUtil::GetRewardModel("1:2:60:0")), 0); // there is no kitchen
}

TEST_F(RewardInfoUtilTest, DrawsDirectorsWhomThePlayerMayMeet)
{
    managers.BiDataManager().UnlockBi(2);
    std::set<int> drawn;
    // Id 0 asks for a draw. Comparing the whole set finds both a director who never comes and one
    // who should not; 200 draws make it very unlikely that one of four is missed by chance.
    for (int i = 0; i < 200; ++i)
        drawn.insert(RewardInfoUtil::GetRewardModel("3:0:1").Id);
    EXPECT_EQ(drawn, (std::set{1101, 1201, 1301, 1302}));
}

} // namespace

} // namespace game
