// Directors: their cards, levels and effects, and what is saved of them.
#include "game/collections/DirectorController.h"

#include "config/CsvConfigManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Takes directors from their first card to the top level and checks cards, diamonds, announcements
// and the saved text on the way. Cards unlock a director and pay for levels, diamonds pay for
// levels and for missing cards, and cards left over at the top become universal ones. Directors,
// currencies and universal cards are shared state within a test, so the steps set exact amounts
// before they compare. Most tests use Bi_1, whose director has the id 301.
constexpr auto business = BusinessType::Bi_1;

class DirectorControllerTest : public GameTest
{
protected:
    DirectorController& Directors(SceneId map = SceneId::Main)
    {
        return managers.CardManager().DirectorController(map);
    }
    const CollectionSaveModel& Saved(BusinessType type = business) { return Directors().GetCollectionSaveModel(type); }
    Slot<std::string>& Slot() { return MapSaves().BiDirectorSaveStr; }

    // Sets the number of diamonds instead of adding to it: what is there is taken away first. That
    // lets a test be exactly one diamond short.
    void HaveDiamonds(int diamonds)
    {
        auto& accounts = managers.CurrencyManager();
        accounts.DiamondChange(accounts.CurrentDiamondNum(), false, DiamondPlace::Debug);
        accounts.DiamondChange(diamonds, true, DiamondPlace::Debug);
    }
    double Diamonds() { return managers.CurrencyManager().CurrentDiamondNum(); }

    const int cardPrice = CsvConfigManager::Instance().CommonConfig().DirectorCardPrice;
    const CardExchangeConfig& rates = CsvConfigManager::Instance().CommonConfig().CardExchangeConfig;
    UniversalCardManager& universal = UniversalCardManager::Instance();
};

TEST_F(DirectorControllerTest, HallAndElevatorHaveDirectorsFromTheStart)
{
    for (const auto type : {BusinessType::Hall, BusinessType::Elevator})
        EXPECT_TRUE(Directors().IsUnlock(type) && Saved(type).Level == 1);
    EXPECT_FALSE(Directors().IsUnlock(business));
    // The effect is a factor, so 1 stands for no help.
    EXPECT_EQ(Directors().GetEffectValue(business), 1);
    EXPECT_EQ(Directors().GetDisplayEffectInfo(business), "x1");
    // The directors of the start are already written to the save before any card is added.
    EXPECT_TRUE(Slot().Get().starts_with(R"({"101":{"Id":"101","Level":1,"Num":0,"IsUnlock":true},"201":)"));
}

TEST_F(DirectorControllerTest, ComeWithTheirFirstCard)
{
    Announcements announced(
        {MessageName::UnlockNewDirector, MessageName::DirectorNumChange, MessageName::AddDirectorNum});
    Directors().AddCard("301", 3);
    // The unlocking is announced first, then the new number of cards.
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::UnlockNewDirector, MessageName::DirectorNumChange,
                                             MessageName::AddDirectorNum}));
    EXPECT_TRUE(Directors().CanShowNewUnlock(business));
    Directors().ShowedNewUnlock(business);
    EXPECT_FALSE(Directors().CanShowNewUnlock(business));
    // Every map has directors of its own, so the card for Main unlocks nobody on Scene2.
    EXPECT_FALSE(Directors(SceneId::Scene2).IsUnlock(business));

    Reload();
    // Unlocking uses up no card: all three are still there at level 1.
    EXPECT_TRUE(Directors().IsUnlock(business) && Saved().Level == 1 && Saved().Num == 3);
    const float effect = Directors().GetConfigDataModel(business, 1).EffectValue;
    // The table holds the gain alone. A value of 0.5 would make the factor 1.5.
    EXPECT_EQ(Directors().GetEffectValue(business), 1 + effect);
    EXPECT_EQ(Directors().GetDisplayEffectInfo(business, 1), fmt::format("x{}", 1 + effect));

    // An id that no director has is reported as an error and does not throw.
    Directors().AddCard("999", 1);
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(DirectorControllerTest, RiseForCardsAndDiamonds)
{
    const auto& second = Directors().GetConfigDataModel(business, 2);
    const auto& third = Directors().GetConfigDataModel(business, 3);
    // Two cards more than needed are given, so that they are left over and count towards level 3.
    Directors().AddCard("301", second.CostCoNum + 2);
    HaveDiamonds(second.CostDiamond);
    EXPECT_TRUE(Directors().CardAndDiamondEnough(business));
    EXPECT_TRUE(Directors().LevelUp(business));
    EXPECT_TRUE(Saved().Level == 2 && Saved().Num == 2);
    EXPECT_EQ(Diamonds(), 0);

    // Diamonds pay for missing cards.
    const int missing = third.CostCoNum - 2;
    // If level 3 cost 10 cards and 100 diamonds, and a card 5 diamonds, the two cards left would
    // mean 8 missing and a price of 100 + 8 * 5 = 140.
    const int price = third.CostDiamond + missing * cardPrice;
    EXPECT_EQ(Directors().GetMissingCardNum(business), missing);
    HaveDiamonds(price - 1);
    EXPECT_FALSE(Directors().DiamondEnough(business) || Directors().LevelUp(business));
    HaveDiamonds(price);
    // DiamondEnough includes the price of the missing cards, while CardEnough looks at the cards
    // alone. It can therefore be false for a director who is able to rise.
    EXPECT_TRUE(Directors().DiamondEnough(business) && !Directors().CardEnough(business));
    EXPECT_TRUE(Directors().LevelUp(business));
    EXPECT_TRUE(Saved().Level == 3 && Saved().Num == 0);
    EXPECT_EQ(Diamonds(), 0);
    const auto sums = Json::parse(saved.CostDiamondSumString.Get());
    EXPECT_EQ(sums.at("BuyMissing_Sum"), missing * cardPrice);
    // The diamonds for missing cards are counted twice, in their own sum and again within the sum
    // for upgrades, because price contains them.
    EXPECT_EQ(sums.at("UpgradeBusinessManager_Sum"), second.CostDiamond + price);
}

TEST_F(DirectorControllerTest, CannotRiseBeforeThePlayerHasThem)
{
    HaveDiamonds(1'000'000);
    EXPECT_FALSE(Directors().CanLevelUp(business) || Directors().LevelUp(business));
    // A refused level-up must not take diamonds.
    EXPECT_EQ(Diamonds(), 1'000'000);
}

TEST_F(DirectorControllerTest, TurnCardsIntoUniversalOnesAtTheTop)
{
    // Businesses on one side and hall and elevator on the other have different rates, so one of
    // each kind is tried.
    for (const auto& [type, rate] :
         {std::pair(business, rates.BiCardToUniversalNum), std::pair(BusinessType::Hall, rates.HECardToUniversalNum)})
    {
        HaveDiamonds(1'000'000);
        const int before = universal.UniversalCardNum();
        const auto& id = Directors().GetCoIdFromBiType(type);
        Directors().AddCard(id, 10'000);
        int spare = 10'000;
        for (int level = 2; level <= 5; ++level)
        {
            // Checked before each of the four level-ups: spare cards are not converted while the
            // director can still rise.
            EXPECT_EQ(universal.UniversalCardNum(), before);
            spare -= Directors().GetConfigDataModel(type, level).CostCoNum;
            EXPECT_TRUE(Directors().LevelUp(type));
        }
        EXPECT_FALSE(Directors().LevelUp(type));
        Directors().AddCard(id, 1);
        EXPECT_EQ(Saved(type).Num, 0);
        // If the four levels took 1000 cards, 9000 would be spare, and with the card added at the
        // top 9001 are converted at the rate.
        EXPECT_EQ(universal.UniversalCardNum(), before + (spare + 1) * rate) << id;
        Reload();
        EXPECT_EQ(Saved(type).Level, 5);
    }
}

TEST_F(DirectorControllerTest, SellCardsForUniversalOnes)
{
    for (const auto& [type, price] :
         {std::pair(business, rates.ToSingleBiCardNeed), std::pair(BusinessType::Hall, rates.ToSingleHECardNeed)})
    {
        // Brings the stock to one below the price, whatever the round before left. The amount
        // added may be negative.
        universal.AddUniversalCard(price - 1 - universal.UniversalCardNum());
        EXPECT_FALSE(universal.UniversalCardEnough(type));
        universal.AddUniversalCard(1);
        EXPECT_TRUE(universal.UniversalCardEnough(type));
        // The stock is now 3 * price + 1, so three cards can be bought and one universal card
        // remains.
        universal.AddUniversalCard(2 * price + 1);
        universal.ExchangeUniversalCardToSingle(type, SceneId::Scene2, 3);
        EXPECT_EQ(universal.UniversalCardNum(), 1);
    }
    // The exchange has to throw before it pays, as the unchanged stock below shows.
    EXPECT_THROW(universal.ExchangeUniversalCardToSingle(BusinessType{}, SceneId::Main, 1), std::invalid_argument);
    EXPECT_EQ(universal.UniversalCardNum(), 1) << "nobody to pay for";
}

TEST_F(DirectorControllerTest, KeepASaveThatOtherTablesWrote)
{
    // One record has an unknown id, one is at the top with cards left over, and one holds values
    // that no director can have. None of them may spoil the others.
    Slot().Set(R"({"999":{"Id":"999","Level":2,"Num":1,"IsUnlock":true},)"
               R"("302":{"Id":"302","Level":5,"Num":4,"IsUnlock":true},)"
               R"("101":{"Id":"101","Level":0,"Num":-2147483648,"IsUnlock":false}})");
    Reload();
    EXPECT_TRUE(Saved(BusinessType::Bi_2).Level == 5 && Saved(BusinessType::Bi_2).Num == 0);
    // Cards saved at the top level are converted on loading, just as in play.
    EXPECT_EQ(universal.UniversalCardNum(), universal.GetUniversalNumFromSingle(BusinessType::Bi_2, 4));
    // The hall's director is put back to level 1 without cards, and is unlocked again by that.
    EXPECT_TRUE(Saved(BusinessType::Hall).Level == 1 && Saved(BusinessType::Hall).Num == 0);
    // Adding a card writes the save anew, which shows what became of the foreign record.
    Directors().AddCard("301", 1); // was missing
    const auto records = Json::parse(Slot().Get());
    // The unknown record was first in the text and has moved behind 302, but it keeps its level.
    EXPECT_EQ(records.begin().key(), "302");
    EXPECT_EQ(records.at("999").at("Level"), 2);

    Slot().Set(R"([1, 2)");
    Reload();
    // Text that cannot be parsed counts as an empty save and is reported once.
    EXPECT_FALSE(Directors().IsUnlock(business));
    EXPECT_EQ(errors.size(), 1u);
}

} // namespace

} // namespace game
