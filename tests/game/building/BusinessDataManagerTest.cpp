// The businesses of a map: what they earn, how they open and rise, and what is saved of them.
#include "game/building/BusinessDataManager.h"

#include "config/CsvConfigManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/CustomerManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopManager.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Opens and raises businesses through BusinessDataManager and compares the levels it reports with
// the text it saves. Cash, customers, speed-up and income boost are set through their own
// managers, since profit and payment depend on them. Listeners catch the moments in the middle of
// a payment, and Reload shows what the save alone brings back. WasOpened reads the log for windows
// that were to appear.
class BusinessDataManagerTest : public WindowsTest
{
protected:
    BusinessDataManager& Businesses() { return managers.BiDataManager(); }
    // The raw text of the present map's save, so the checks below also fix the order of its
    // entries.
    std::string Saved() { return MapSaves().UnlockBusinessLevelDic.Get(); }
};

TEST_F(BusinessDataManagerTest, BeginsWithOneBusiness)
{
    EXPECT_EQ(Businesses().GetBiLevel(1), 1);
    EXPECT_EQ(Saved(), R"({"1":1})");
    EXPECT_TRUE(MapSaves().LogFirstBusiness.Get());
    EXPECT_FALSE(Businesses().BiUnlocked(2));
    EXPECT_EQ(Businesses().TotalBiIds().size(), 1u * TownOf(SceneId::Main).Floors);
    // Counts only what was opened since loading: it is 0 at the start and again after a reload,
    // even with business 2 open.
    EXPECT_EQ(Businesses().LastUnlockBiId(), 0);

    // Closed ones answer as well.
    EXPECT_EQ(Businesses().Business(2).Capacity(), 0);
    EXPECT_EQ(Businesses().Business(2).DecorationLevel(), 1);
    EXPECT_EQ(Businesses().GetCurBiDataInfo(2).Level, 1);
    EXPECT_FALSE(Businesses().Business(2).NextMilestone() || Businesses().Business(2).NextStep());
    EXPECT_FALSE(Businesses().BiUnlocked(99));
}

TEST_F(BusinessDataManagerTest, OpensBusinessesOnce)
{
    Announcements announced({MessageName::UnlockAction, MessageName::UnlockNewBusiness});
    Businesses().UnlockBi(2);
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::UnlockAction, MessageName::UnlockNewBusiness}));
    EXPECT_EQ(Businesses().LastUnlockBiId(), 2);
    managers.CurrencyManager().CashChange({1, 9}, true);
    Businesses().Business(2).LevelUp(*Businesses().Business(2).NextStep(PlusLevelState::One));
    // Opening an open business again announces nothing and must not put its level back from 2 to
    // 1.
    Businesses().UnlockBi(2);
    EXPECT_TRUE(announced.Take().size() == 0 && Businesses().GetBiLevel(2) == 2);
    EXPECT_EQ(Saved(), R"({"1":1,"2":2})");
    Reload();
    EXPECT_EQ(Businesses().MaxUnlockBiId(), 2);
    EXPECT_EQ(Businesses().LastUnlockBiId(), 0);
    EXPECT_FALSE(Businesses().UnlockedAllBusiness());
    OpenUpTo(TownOf(SceneId::Main).Floors);
    EXPECT_TRUE(Businesses().UnlockedAllBusiness());
}

TEST_F(BusinessDataManagerTest, MoreBusinessesBringNewPeople)
{
    const auto rows = CsvConfigManager::Instance().CustomerUnlockConfigList();
    // The first row that belongs to a later business than the first; up to the business before it
    // the customers must stay the same.
    const auto& next = *std::ranges::find_if(rows, [](const auto& row) { return row.BusinessId > 1; });
    const auto before = Businesses().UnlockCustomerIds();
    OpenUpTo(next.BusinessId - 1);
    EXPECT_EQ(Businesses().UnlockCustomerIds(), before);
    EXPECT_FALSE(WasOpened(WindowID::CustomerUnlockView));
    Businesses().UnlockBi(next.BusinessId);
    EXPECT_EQ(Businesses().UnlockCustomerIds(), next.UnlockCustomerIds);
    // Each question empties the log, so the one after the reload is about the reload alone: the
    // new people are back, but are not presented a second time.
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
    // The total counts both open businesses whether or not anybody is there; the ongoing profit
    // counts only those with customers. With five people in business 1 it is therefore that
    // business's profit alone.
    EXPECT_EQ(Businesses().GetOngoingTotalProfitPerSec(managers.CustomerManager()), 0); // nobody is there
    managers.CustomerManager().AddBiCustomer(BusinessType::Bi_1, 1, 5);
    EXPECT_EQ(Businesses().GetOngoingTotalProfitPerSec(managers.CustomerManager()), plain.FoodPricePerSeconds());
    EXPECT_GT(both, plain.FoodPricePerSeconds());

    managers.SpeedUpManager().AddSpeedUpTime(false);
    const auto& prop = CsvConfigManager::Instance().ShopIncomePropConfigList().front();
    auto& boosts = managers.ShopManager().ShopIncomePropController();
    boosts.GetReward(prop, true);
    const auto helped = Businesses().GetCurBiDataInfo(1);
    const float rate = managers.SpeedUpManager().SpeedUpConfig().CustomerPayTimeBuff;
    // The speed-up shortens the time to pay and the income boost raises the price, so each can be
    // checked by itself against the plain values.
    EXPECT_FLOAT_EQ(helped.PayTime, plain.PayTime / rate);
    EXPECT_EQ(helped.FoodPrice, plain.FoodPrice * boosts.CashBonus());
    // With a bonus of 1 the comparison of prices above would prove nothing.
    EXPECT_GT(boosts.CashBonus(), 1);
    EXPECT_EQ(Businesses().GetCurBiDataInfo(1).FoodPrice, helped.FoodPrice); // not once more with each question
}

TEST_F(BusinessDataManagerTest, RisesForCash)
{
    const auto step = Businesses().Business(1).NextStep(PlusLevelState::Ten);
    // There is no cash yet, so this step is refused, as is the one for the closed business 2; the
    // save stays at level 1.
    Businesses().Business(1).LevelUp(*step);
    Businesses().Business(2).LevelUp({}); // closed
    EXPECT_EQ(Saved(), R"({"1":1})");

    // Exactly the price of the step, so that nothing may be left after paying.
    managers.CurrencyManager().CashChange(step->CostNumber, true);
    Announcements announced({MessageName::LevelUpBusiness});
    const int badges = MapSaves().GoldBadgeNum.Get();
    Businesses().Business(1).LevelUp(*step);
    EXPECT_EQ(announced.Take().size(), 1u);
    EXPECT_EQ(Businesses().GetBiLevel(1), 1 + step->PlusLevel);
    EXPECT_TRUE(step->ToMilestone);
    EXPECT_EQ(MapSaves().GoldBadgeNum.Get(), badges + 1);
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), 0);

    // Adds up the milestones of all businesses, closed ones too. One has been reached, so the
    // score is one share of 100: with 50 milestones it would be 2.
    int milestones = 0;
    for (const int id : Businesses().TotalBiIds())
        milestones += Businesses().Business(id).MilestoneCount();
    EXPECT_FLOAT_EQ(Businesses().TotalProfitRatingScore(), 100.0f / static_cast<float>(milestones));
}

// Whoever hears of a payment may save the game, and then has what was paid for.
TEST_F(BusinessDataManagerTest, PaymentsAreSavedWithWhatTheyBring)
{
    struct Saver : MessageListener
    {
        explicit Saver(const std::function<void()>& save)
        {
            On(MessageName::CashChange, [save] { save(); });
        }
    };
    // Cash and food are given before the listener exists, so that it records only the two
    // payments.
    managers.CurrencyManager().CashChange({1, 9}, true);
    managers.FoodDataManager().AddDebugFood(2);
    std::vector<std::string> seen;
    // Runs inside the payment, while LevelUp or PayUnlock is still at work, and notes what a save
    // made at that moment would hold.
    const Saver saver([&] { seen.push_back(Saved()); });
    Businesses().Business(1).LevelUp(*Businesses().Business(1).NextStep(PlusLevelState::One));
    EXPECT_TRUE(Businesses().PayUnlock(2));
    // The new level, and then the new business, must already be in the text when the cash changes.
    // If they were written only afterwards, a game ended in between would have lost the money for
    // nothing.
    EXPECT_EQ(seen, (std::vector<std::string>{R"({"1":2})", R"({"1":2,"2":1})"}));

    // An unknown business throws, and nothing may remain of it for OpenPaidBi to open afterwards.
    EXPECT_THROW(Businesses().PayUnlock(99), std::out_of_range);
    Businesses().OpenPaidBi();
    EXPECT_EQ(Saved(), R"({"1":2,"2":1})") << "only what was paid for";
}

// The payment is announced at once, and the floor then asks for the next step.
TEST_F(BusinessDataManagerTest, PaysWhatWasOfferedWhileTheOfferChanges)
{
    // Steps through the states until the one for the most levels is set.
    while (!managers.PlusLevelManager().IsMaxState())
        managers.PlusLevelManager().ExchangeMainState();
    auto& place = Businesses().Business(1);
    struct Floor : MessageListener
    {
        explicit Floor(Place& place)
        {
            // The payment inside LevelUp replaces the very offer that LevelUp was given.
            On(MessageName::CashChange, [this, &place] { offer = place.NextStep(); });
        }
        std::optional<LevelUpModel> offer;
    };
    // Has to listen before the cash arrives, because that change brings the first offer.
    Floor floor(place);
    managers.CurrencyManager().CashChange({1, 5}, true);
    int expected = 1;
    while (floor.offer && floor.offer->CurrencyEnough())
    {
        // Taken before the call, as the offer afterwards is already the next one.
        expected += floor.offer->PlusLevel;
        place.LevelUp(*floor.offer);
        // Stops the test at the first difference, so a level that does not rise cannot keep the
        // loop going.
        ASSERT_EQ(place.Level(), expected);
    }
    // Shows that the loop did run and brought more than a few levels.
    EXPECT_GT(place.Level(), 10);
}

TEST_F(BusinessDataManagerTest, LivesWithDamagedSaves)
{
    // Broken text, the wrong kind of value and an empty object all lead to a fresh start with
    // business 1 at level 1, which is written back at once.
    for (const auto* text : {"{", "[]", "{}"})
    {
        MapSaves().UnlockBusinessLevelDic.Set(text);
        MapSaves().CustomerSaveStr.Set(text);
        Reload();
        EXPECT_EQ(Businesses().MaxUnlockBiId(), 1);
        EXPECT_EQ(Saved(), R"({"1":1})") << text;
        EXPECT_TRUE(managers.CustomerManager().IsEmpty(BusinessType::Bi_1));
    }
    // One wrong level costs no other, and closes no floor.
    for (const auto* wrong : {"-5", "0", "1e30", "null", "\"x\"", "[]"})
    {
        // The wrong value stands for businesses 2 and 5; 3 is missing altogether.
        MapSaves().UnlockBusinessLevelDic.Set(fmt::format(R"({{"1":7,"2":{0},"4":3,"5":{0}}})", wrong));
        Reload();
        const auto levels =
            std::views::iota(1, 7) | std::views::transform([this](int id) { return Businesses().GetBiLevel(id); });
        // The sound levels 7 and 3 stay, the wrong ones become 1, and 3 is open at level 1 because
        // later floors are. Business 6 lies beyond the last entry and stays closed at 0.
        EXPECT_EQ(std::vector(levels.begin(), levels.end()), (std::vector{7, 1, 1, 3, 1, 0})) << wrong;
    }
    MapSaves().UnlockBusinessLevelDic.Set(R"({"1":2,"77":5,"roof":6})"); // of a later version
    Reload();
    Businesses().UnlockBi(2);
    // Entries this game does not know are kept and written before its own, so the later version
    // finds them again.
    EXPECT_EQ(Saved(), R"({"77":5,"roof":6,"1":2,"2":1})");

    // Far above the highest level: the business counts as fully raised, has the capacity of its
    // present data and offers no further step.
    MapSaves().UnlockBusinessLevelDic.Set(R"({"1":100000})");
    Reload();
    EXPECT_TRUE(Businesses().Business(1).ReachHighestLevel());
    EXPECT_EQ(Businesses().Business(1).Capacity(), Businesses().GetCurBiDataInfo(1).Capacity);
    EXPECT_FALSE(Businesses().Business(1).NextStep(PlusLevelState::Max));
}

TEST_F(BusinessDataManagerTest, EveryMapHasItsOwnPeople)
{
    Enter(SceneId::Scene2);
    const auto own = Businesses().UnlockCustomerIds();
    Reload();
    Enter(SceneId::Main);
    // Asked from the main map after a reload, the other map must name the same people as when it
    // was entered.
    EXPECT_EQ(managers.BiDataManager(SceneId::Scene2).UnlockCustomerIds(), own);
    EXPECT_EQ(managers.BiDataManager(SceneId::Event1).TotalBiIds().size(), 10u);
}

} // namespace

} // namespace game
