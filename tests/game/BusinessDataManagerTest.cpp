// The businesses of a map: what they earn, how they open and rise, and what is saved of them.
#include "game/economy/BusinessDataManager.h"

#include "config/CsvConfigManager.h"
#include "game/currency/CurrencyManager.h"
#include "game/economy/CustomerManger.h"
#include "game/shop/ShopManager.h"
#include "game/state/SpeedUpManager.h"
#include "game/Windows.h"

namespace game
{

namespace
{

// Tests open and raise businesses, then compare the manager's answers with the saved JSON text.
// UnlockBi opens without payment, while LevelUpBi and PayUnlock go through the currency manager
// and its CashChange message. Reload writes the save and builds the managers anew, so what still
// holds after it was read back.
class BusinessDataManagerTest : public WindowsTest
{
protected:
    BusinessDataManager& Businesses() { return managers.BiDataManager(); }
    // Starts at 2 because business 1 is open from the beginning; businesses that are open already
    // stay as they are.
    void OpenUpTo(int business)
    {
        for (int next = 2; next <= business; ++next)
            Businesses().UnlockBi(next);
    }
    // The raw text from business id to level. Tests compare it whole, so the order of the keys
    // counts too.
    std::string Saved() { return managers.SceneDataHandle().UnlockBusinessLevelDic.Get(); }
};

TEST_F(BusinessDataManagerTest, BeginsWithOneBusiness)
{
    EXPECT_EQ(Businesses().GetBiLevel(1), 1);
    EXPECT_EQ(Saved(), R"({"1":1})");
    EXPECT_TRUE(managers.SceneDataHandle().LogFirstBusiness.Get());
    EXPECT_FALSE(Businesses().BiUnlocked(2));
    EXPECT_EQ(Businesses().TotalBiIds().size(), 30u);
    // Zero although business 1 is open: this answers for openings since the start of the run, and
    // the first business comes with the map.
    EXPECT_EQ(Businesses().LastUnlockBiId(), 0);

    // Closed ones answer as well.
    EXPECT_EQ(Businesses().GetMaxlib(2), 0);
    EXPECT_EQ(Businesses().GetDecorationLevel(2), 1);
    EXPECT_EQ(Businesses().GetCurBiDataInfo(2).BiLevel, 1);
    EXPECT_FALSE(Businesses().GetMilestoneModel(2) || Businesses().GetBiLevelUpModel(2));
    EXPECT_FALSE(Businesses().BiUnlocked(99));
}

TEST_F(BusinessDataManagerTest, OpensBusinessesOnce)
{
    Announcements announced({MessageName::UnlockAction, MessageName::UnlockNewBusiness});
    Businesses().UnlockBi(2);
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::UnlockAction, MessageName::UnlockNewBusiness}));
    EXPECT_EQ(Businesses().LastUnlockBiId(), 2);
    managers.CurrencyManager().CashChange({1, 9}, true);
    Businesses().LevelUpBi(2, *Businesses().GetBiLevelUpModel(2, PlusLevelState::One));
    // Opening an open business must change nothing: its level stays 2 instead of going back to 1,
    // and neither message comes again.
    Businesses().UnlockBi(2);
    EXPECT_TRUE(announced.Take().size() == 0 && Businesses().GetBiLevel(2) == 2);
    EXPECT_EQ(Saved(), R"({"1":1,"2":2})");
    Reload();
    EXPECT_EQ(Businesses().MaxUnlockBiId(), 2);
    // The opened business came back from the save, but the last opening did not, as it belongs to
    // the run before.
    EXPECT_EQ(Businesses().LastUnlockBiId(), 0);
    EXPECT_FALSE(Businesses().UnlockedAllBusiness());
    OpenUpTo(30);
    EXPECT_TRUE(Businesses().UnlockedAllBusiness());
}

TEST_F(BusinessDataManagerTest, MoreBusinessesBringNewPeople)
{
    const auto rows = CsvConfigManager::Instance().CustomerUnlockConfigList();
    const auto& next = *std::ranges::find_if(rows, [](const auto& row) { return row.BusinessId > 1; });
    const auto before = Businesses().UnlockCustomerIds();
    // Stops one short of the row, to show that the people change with exactly that business and
    // not earlier.
    OpenUpTo(next.BusinessId - 1);
    EXPECT_EQ(Businesses().UnlockCustomerIds(), before);
    EXPECT_FALSE(WasOpened(WindowID::CustomerUnlockView));
    Businesses().UnlockBi(next.BusinessId);
    EXPECT_EQ(Businesses().UnlockCustomerIds(), next.UnlockCustomerIds);
    EXPECT_TRUE(WasOpened(WindowID::CustomerUnlockView));
    Reload();
    EXPECT_EQ(Businesses().UnlockCustomerIds(), next.UnlockCustomerIds);
    EXPECT_FALSE(WasOpened(WindowID::CustomerUnlockView));
}

TEST_F(BusinessDataManagerTest, EarnsWithEverythingThatHelps)
{
    OpenUpTo(2);
    const auto plain = Businesses().GetCurBiDataInfo(1);
    const auto both = Businesses().GetTotalProfitPerSec();
    EXPECT_EQ(Businesses().GetOngoingTotalProfitPerSec(), 0); // nobody is there
    managers.CustomerManger().AddBiCustomer(BusinessType::Bi_1, 1, 5);
    // One customer at business 1 makes that business alone count, while the total taken above
    // covers both open ones, with or without customers.
    EXPECT_EQ(Businesses().GetOngoingTotalProfitPerSec(), plain.FoodPricePerSeconds());
    EXPECT_GT(both, plain.FoodPricePerSeconds());

    managers.SpeedUpManager().AddSpeedUpTime(false);
    const auto& prop = CsvConfigManager::Instance().ShopIncomePropConfigList().front();
    auto& boosts = managers.ShopManager().ShopIncomePropController();
    boosts.GetReward(prop, true);
    const auto helped = Businesses().GetCurBiDataInfo(1);
    EXPECT_EQ(helped.PayTime, plain.PayTime * managers.SpeedUpManager().CustomerPayTimeBuff());
    EXPECT_EQ(helped.ConfigPayTime, plain.ConfigPayTime);
    EXPECT_EQ(helped.FoodPrice, plain.FoodPrice * boosts.CashBonus());
    // Without this the comparison of prices would also pass with a bonus of 1, that is with no
    // boost at all.
    EXPECT_GT(boosts.CashBonus(), 1);
    EXPECT_EQ(Businesses().GetCurBiDataInfo(1).FoodPrice, helped.FoodPrice); // not once more with each question
}

TEST_F(BusinessDataManagerTest, RisesForCash)
{
    // Asked for with no cash at hand: the offer exists anyway, and the purchase is what fails for
    // lack of money, leaving the saved level at 1.
    const auto step = Businesses().GetBiLevelUpModel(1, PlusLevelState::Ten);
    Businesses().LevelUpBi(1, *step);
    Businesses().LevelUpBi(2, {}); // closed
    EXPECT_EQ(Saved(), R"({"1":1})");

    managers.CurrencyManager().CashChange(step->CostNumber, true);
    Announcements announced({MessageName::LevelUpBusiness});
    const int badges = managers.SceneDataHandle().GoldBadgeNum.Get();
    Businesses().LevelUpBi(1, *step);
    EXPECT_EQ(announced.Take().size(), 1u);
    // All levels of the step come in one purchase with one message. Size Ten is cut at the next
    // milestone, so the level reached is one, and it brings a gold badge.
    EXPECT_EQ(Businesses().GetBiLevel(1), 1 + step->PlusLevel);
    EXPECT_TRUE(Businesses().IsMilestoneLevel(1, Businesses().GetBiLevel(1)));
    EXPECT_EQ(managers.SceneDataHandle().GoldBadgeNum.Get(), badges + 1);
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), 0);

    int milestones = 0;
    for (const auto& [id, rows] : CsvConfigManager::Instance().BiDataInfoConfigDic(SceneId::Main))
        milestones += static_cast<int>(std::ranges::count(rows, true, &BusinessDataModel::IsMileStone));
    // One milestone reached out of all those in the tables of the main map: with 200 of them the
    // score would be 100 / 200 = 0.5.
    EXPECT_FLOAT_EQ(Businesses().TotalProfitRatingScore(), 100.0f / static_cast<float>(milestones));
}

// Whoever hears of a payment may save the game, and then has what was paid for.
TEST_F(BusinessDataManagerTest, PaymentsAreSavedWithWhatTheyBring)
{
    class Saver : public MessageListener
    {
    public:
        // The function is in place before the listener registers, so no message can meet an empty
        // one.
        explicit Saver(std::function<void()> save) : save(std::move(save)) { RegisterMessages(); }
        void HandleMessage(const MessageBody&) override { save(); }

    private:
        std::vector<MessageName> AddMessage() override { return {MessageName::CashChange}; }
        std::function<void()> save;
    };
    managers.CurrencyManager().CashChange({1, 9}, true);
    std::vector<std::string> seen;
    // Made after the cash was earned, so the two purchases are the first payments it hears. The
    // list is declared earlier and thus outlives it.
    const Saver saver([&] { seen.push_back(Saved()); });
    Businesses().LevelUpBi(1, *Businesses().GetBiLevelUpModel(1, PlusLevelState::One));
    Businesses().PayUnlock(2);
    EXPECT_EQ(seen, (std::vector<std::string>{R"({"1":2})", R"({"1":2,"2":1})"}));

    EXPECT_THROW(Businesses().PayUnlock(99), std::out_of_range);
    Businesses().OpenPaidBi();
    EXPECT_EQ(Saved(), R"({"1":2,"2":1})") << "only what was paid for";
}

TEST_F(BusinessDataManagerTest, LivesWithDamagedSaves)
{
    // Broken JSON, a list, a negative level, a text as level and an empty object all end alike:
    // business 1 on level 1, written back in good form.
    for (const auto* text : {"{", "[]", R"({"1":-5})", R"({"1":"x"})", "{}"})
    {
        managers.SceneDataHandle().UnlockBusinessLevelDic.Set(text);
        managers.SceneDataHandle().CustomerSaveStr.Set(text);
        Reload();
        EXPECT_EQ(Businesses().MaxUnlockBiId(), 1);
        EXPECT_EQ(Saved(), R"({"1":1})") << text;
        EXPECT_TRUE(managers.CustomerManger().IsEmpty(BusinessType::Bi_1));
    }
    managers.SceneDataHandle().UnlockBusinessLevelDic.Set(R"({"1":2,"77":5,"roof":6})"); // of a later version
    Reload();
    Businesses().UnlockBi(2);
    // Entries that this program does not know are kept and stand before its own, so saving again
    // does not lose them.
    EXPECT_EQ(Saved(), R"({"77":5,"roof":6,"1":2,"2":1})");

    managers.SceneDataHandle().UnlockBusinessLevelDic.Set(R"({"1":100000})");
    Reload();
    // A level beyond the table counts as the highest: figures come from its last row, and even
    // size Max offers nothing more.
    EXPECT_TRUE(Businesses().BiReachMaxLevel(1));
    EXPECT_EQ(Businesses().GetMaxlib(1), Businesses().GetCurBiDataInfo(1).MaxLib);
    EXPECT_FALSE(Businesses().GetBiLevelUpModel(1, PlusLevelState::Max));
}

TEST_F(BusinessDataManagerTest, EveryMapHasItsOwnPeople)
{
    Enter(SceneId::Scene2);
    const auto own = Businesses().UnlockCustomerIds();
    Reload();
    Enter(SceneId::Main);
    // Scene2 is read while the main map is in play and after a new start, so its people do not
    // depend on the current map.
    EXPECT_EQ(managers.BiDataManager(SceneId::Scene2).UnlockCustomerIds(), own);
    EXPECT_EQ(managers.BiDataManager(SceneId::Event1).TotalBiIds().size(), 10u);
}

} // namespace

} // namespace game
