// Mascots: their cards and levels, the maps on which they stand, and what they do there.
#include "game/collections/MascotManager.h"

#include "config/CsvConfigManager.h"
#include "game/building/ElevatorManager.h"
#include "game/collections/DirectorController.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// As the table has them: the first three work on the businesses, the hall and the elevator.
constexpr auto cat = "501", dog = "502", rabbit = "503", fox = "504", unicorn = "507", dragon = "509";

// Follows mascots from their first card to the top level, and from map to map. A new mascot takes
// an open map that is still free, later ones have to be equipped, and the equipped one changes the
// values of its place. The manager is a single instance that the tests reach directly, while the
// elevator's speed shows the effect from outside. Cards and universal cards are turned into each
// other at the rates of a mascot's rarity.
class MascotManagerTest : public GameTest
{
protected:
    MascotManager& mascots = MascotManager::Instance();
};

TEST_F(MascotManagerTest, StandOnTheFirstFreeMap)
{
    // With no mascot owned, the order runs from the highest id down.
    EXPECT_EQ(mascots.GetSortedMascotIds(),
              (std::vector<std::string>{"509", "508", "507", "506", "505", "504", "503", "502", "501"}));
    Announcements announced({MessageName::UnlockMascot, MessageName::MascotEquipStateChange, MessageName::AddMascot});
    mascots.AddMascot(cat, 1);
    // The new mascot is put on the map before its unlocking is announced, so a listener already
    // finds it equipped.
    EXPECT_EQ(announced.Take(),
              (std::vector{MessageName::MascotEquipStateChange, MessageName::UnlockMascot, MessageName::AddMascot}));
    EXPECT_TRUE(mascots.GetMascotSaveModel(cat).IsEquipped(SceneId::Main));
    EXPECT_FALSE(mascots.ShowReddot(""));
    mascots.AddMascot(dog, 1);
    EXPECT_FALSE(mascots.ShowReddot(cat)) << "he helps elsewhere";

    mascots.AddMascot(unicorn, 1); // no other map is open
    // Main is taken by the cat, so the unicorn waits to be equipped.
    EXPECT_FALSE(mascots.GetMascotSaveModel(unicorn).IsEquipped());
    EXPECT_TRUE(mascots.ShowReddot("") && mascots.ShowReddot(cat)); // it is the better one
    // The equipped mascot goes first, and after it the owned ones.
    EXPECT_EQ(mascots.GetSortedMascotIds()[0], cat);
    EXPECT_EQ(mascots.GetSortedMascotIds()[1], unicorn);

    mascots.EquipMascot(unicorn);
    // Equipping a mascot that is not owned changes nothing, so the unicorn must still be there
    // after the reload.
    mascots.EquipMascot(rabbit); // whom the player does not have
    Reload();
    EXPECT_EQ(mascots.EquippedMascotModel()->Id, unicorn);
    EXPECT_FALSE(mascots.GetMascotSaveModel(cat).IsEquipped());
    // A mascot stands on one map at a time, so moving it leaves Main empty.
    mascots.EquipMascot(unicorn, SceneId::Scene2);
    EXPECT_FALSE(mascots.EquippedMascotModel());
    mascots.UnequipMascot(unicorn);
    EXPECT_FALSE(mascots.EquippedMascotModel(SceneId::Scene2));
}

TEST_F(MascotManagerTest, WorkOnTheirPlaceOfTheMap)
{
    using enum BusinessType;
    const auto effects = [&]
    {
        return std::array{mascots.GetEffectValue(SceneId::Main, Bi_7), mascots.GetEffectValue(SceneId::Main, Hall),
                          mascots.GetEffectValue(SceneId::Main, Elevator)};
    };
    // Without a mascot a business gets the factor 1, and hall and elevator get 0 because their
    // effect is added.
    EXPECT_EQ(effects(), (std::array{1.0f, 0.0f, 0.0f}));
    int place = 0;
    for (const auto* id : {cat, dog, rabbit})
    {
        mascots.AddMascot(id, 1);
        // The map is occupied from the second round on, so each mascot has to replace the one
        // before.
        mascots.EquipMascot(id, SceneId::Main);
        std::array expected{1.0f, 0.0f, 0.0f};
        // The expected values start afresh in every round, and place picks the one that changes: 0
        // for the cat, 1 for the dog, 2 for the rabbit. An effect left behind by the mascot before
        // would be noticed.
        expected.at(static_cast<std::size_t>(place++)) += mascots.GetConfigDataModel(id, 1).EffectValue;
        EXPECT_EQ(effects(), expected) << id;
    }
    EXPECT_EQ(mascots.GetEffectValue(SceneId::Scene2, Bi_7), 1);
    EXPECT_EQ(mascots.GetEffectString(fox, 0), mascots.GetEffectString(fox)); // the first level, before there is one
}

// The director's help grows, and with it what a mascot is added to.
TEST_F(MascotManagerTest, TheElevatorsPromisesWhatItBrings)
{
    const auto speed = [this] { return managers.ElevatorManager().LoadingSpeed(); };
    managers.CurrencyManager().DiamondChange(1'000'000, true, DiamondPlace::Debug);
    mascots.AddMascot(dragon, 1);
    for (const auto* promise : {"+33%", "+12%"})
    {
        // The promise is the mascot's effect in relation to the director's. With a director of 1.5
        // and a mascot of 0.5, the speed grows by 2.0 / 1.5, which is shown as +33%. A stronger
        // director makes the same addition count for less.
        EXPECT_EQ(mascots.GetEffectString(dragon), promise);
        const float with = speed();
        mascots.UnequipMascot(dragon);
        // Compares the speed with and without the dragon, so text and real gain are held against
        // each other.
        EXPECT_EQ(fmt::format("+{:.0f}%", 100 * (with / speed() - 1)), promise);
        // The dragon must be back before the next round, which measures the speed with it first.
        mascots.EquipMascot(dragon);
        // LevelUp returns false at the top and so ends the loop. The diamonds pay for the missing
        // cards on the way.
        while (managers.MainDirector().LevelUp(BusinessType::Elevator))
            ;
    }
}

// Each rarity has prices of its own.
TEST_F(MascotManagerTest, TurnCardsIntoUniversalOnesAtTheTopAndBack)
{
    const auto& rates = CsvConfigManager::Instance().CommonConfig().MascotExchangeConfig;
    for (const auto& [id, value, price] : {std::tuple(cat, rates.NormalMaToUniversalNum, rates.ToNormalMascotNeed),
                                           std::tuple(fox, rates.RareMaToUniversalNum, rates.ToRareMascotNeed),
                                           std::tuple(unicorn, rates.EpicMaToUniversalNum, rates.ToEpicMascotNeed)})
    {
        // Empties the stock by adding its negative, so that the sums below start from 0.
        mascots.AddUniversalCard(-mascots.UniversalMascotNum());
        mascots.AddMascot(id, 10'000);
        int spare = 10'000;
        while (!mascots.LevelReachMax(id))
        {
            EXPECT_TRUE(mascots.CanLevelUp(id));
            mascots.LevelUp(id);
            // The level is read after LevelUp, so this is the row of the level just reached, whose
            // cards were spent.
            spare -= mascots.GetConfigDataModel(id, mascots.GetMascotSaveModel(id).Level).CostCoNum;
        }
        EXPECT_EQ(mascots.GetMascotSaveModel(id).Level, 5);
        EXPECT_EQ(mascots.GetMascotSaveModel(id).Num, 0);
        // The leftover cards are converted as soon as the top is reached, without waiting for
        // another card.
        EXPECT_EQ(mascots.UniversalMascotNum(), spare * value) << id;
        mascots.AddMascot(id, 1);
        EXPECT_EQ(mascots.UniversalMascotNum(), (spare + 1) * value) << id;

        mascots.AddUniversalCard(price - 1 - mascots.UniversalMascotNum());
        EXPECT_FALSE(mascots.UniversalCardEnough(id)) << id;
        // From price - 1 the stock goes to 2 * price, which is exactly what two cards cost.
        mascots.AddUniversalCard(price + 1);
        mascots.ExchangeUniversalCardToSingle(id, 2);
        EXPECT_EQ(mascots.UniversalMascotNum(), 0) << id;
    }
}

TEST_F(MascotManagerTest, AnswerForNobody)
{
    // Calls with an unknown id must come back without effect.
    mascots.AddMascot("7", 1);
    mascots.LevelUp("7");
    mascots.EquipMascot("7");
    mascots.UnequipMascot("7");
    // An unknown mascot counts as being at the top, so a loop that levels until then, like the one
    // above, would end at once.
    EXPECT_TRUE(!mascots.IsUnlock("7") && mascots.LevelReachMax("7") && !mascots.CanLevelUp("7"));
    // The text for no effect, and below it a price of 0, stand in for values that no table row
    // gives.
    EXPECT_EQ(mascots.GetEffectString("7"), "x1");
    EXPECT_EQ(mascots.GetUniversalToSingleNeed("7", 3), 0);
}

} // namespace

} // namespace game
