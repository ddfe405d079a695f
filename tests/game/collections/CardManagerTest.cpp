// The lists of directors: those of the map in play, and those who can still take cards.
#include "game/collections/CardManager.h"

#include "game/building/BusinessDataManager.h"
#include "game/events/EventDataManager.h"
#include "game/features/Features.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"

namespace game
{

namespace
{

using enum BusinessType;

// Gives cards and diamonds to directors and checks which of them CardManager lists, and in which
// order. One list puts those who can rise first, another names those unlocked on the map in play,
// and a third gathers across open maps those who can take cards. The same directors serve all the
// lists, so a change of cards, diamonds or level shows at the next call. On an event map the lists
// follow the businesses that the floors borrow.
class CardManagerTest : public GameTest
{
protected:
    CardManager& Cards() { return managers.CardManager(); }
    int CardsForLevel2() { return managers.MainDirector().GetConfigDataModel(Bi_1, 2).CostCoNum; }
    void OpenMap(SceneId map)
    {
        // A map opens with a certain business of Main, so the businesses up to that one are
        // unlocked there. The loop begins at 2 because the first needs no unlocking.
        const int opening = GameStateManager::Instance().MapUnlockBi(map).BiId;
        for (int business = 2; business <= opening; ++business)
            managers.BiDataManager(SceneId::Main).UnlockBi(business);
    }
};

TEST_F(CardManagerTest, ListsFirstWhoCanRise)
{
    auto& directors = managers.MainDirector();
    directors.AddCard("305", CardsForLevel2());
    directors.AddCard("303", 1);
    auto sorted = Cards().GetSortedBiIdList();
    // Hall and elevator are listed besides the floors, and places without a director are listed
    // too.
    EXPECT_EQ(sorted.size(), 2u + TownOf(SceneId::Main).Floors);
    sorted.resize(6);
    // Bi_5 has the cards for level 2 and leads even without diamonds. Then come those who have a
    // director but too few cards, and last the floors without one. Equals keep the order of the
    // building.
    EXPECT_EQ(sorted, (std::vector{Bi_5, Hall, Elevator, Bi_3, Bi_1, Bi_2})); // only cards; nothing; nobody

    auto& accounts = managers.CurrencyManager();
    accounts.DiamondChange(1'000'000, true, DiamondPlace::Debug);
    directors.AddCard("304", 1);
    sorted = Cards().GetSortedBiIdList();
    sorted.resize(6);
    EXPECT_EQ(sorted, (std::vector{Bi_5, Hall, Elevator, Bi_3, Bi_4, Bi_1}));
    // This list leaves out places without a director and keeps the order of the building, whoever
    // can rise.
    EXPECT_EQ(Cards().GetUnlockedBiIds(), (std::vector{Hall, Elevator, Bi_3, Bi_4, Bi_5}));

    // Diamonds buy missing cards, but cards no missing diamonds.
    directors.LevelUp(Bi_3);
    directors.AddCard("303", directors.GetConfigDataModel(Bi_3, 3).CostCoNum);
    const int enoughForTheOthers = directors.GetNextLevelPrice(Hall);
    // The next step needs this gap: a sum that pays for the hall must be too small for Bi_3.
    EXPECT_GT(directors.GetNextLevelPrice(Bi_3), enoughForTheOthers);
    accounts.DiamondChange(accounts.CurrentDiamondNum() - enoughForTheOthers, false, DiamondPlace::Debug);
    sorted = Cards().GetSortedBiIdList();
    sorted.resize(6);
    // Bi_3 has all its cards but not the diamonds, so it falls behind Bi_4, whose missing cards
    // can be bought. It still stays before Bi_1, who has no director.
    EXPECT_EQ(sorted, (std::vector{Bi_5, Hall, Elevator, Bi_4, Bi_3, Bi_1}));
}

TEST_F(CardManagerTest, PointsOutWhoCanRise)
{
    managers.CurrencyManager().DiamondChange(1'000'000, true, DiamondPlace::Debug);
    managers.MainDirector().AddCard("301", 1);
    // The collection has to be open, or the missing red dot would say nothing about the cards.
    OpenUpTo(Features::Instance().OpeningBusiness(Feature::Collection));
    EXPECT_FALSE(Cards().ShowRedDot()); // not for missing cards, though they could be bought
    managers.MainDirector().AddCard("301", CardsForLevel2());
    EXPECT_TRUE(Cards().ShowRedDot());
}

TEST_F(CardManagerTest, ListsWhoCanTakeCards)
{
    const auto list = [](const std::vector<SceneBusinessModel>& models)
    {
        std::vector<std::pair<SceneId, BusinessType>> found;
        for (const auto& model : models)
            found.emplace_back(model.SceneId, model.BusinessType);
        return found;
    };
    using List = std::vector<std::pair<SceneId, BusinessType>>;
    Cards().DirectorController(SceneId::Main).AddCard("301", 1);
    Cards().DirectorController(SceneId::Main).AddCard("330", 1); // whose business is closed
    // Director 330 has a card but is left out, because its business is not open.
    EXPECT_EQ(list(Cards().GetCanExchangeDirTotalBusinessModels()),
              (List{{SceneId::Main, Elevator}, {SceneId::Main, Hall}, {SceneId::Main, Bi_1}}));
    // Scene2 is still closed, so even its hall and elevator are not offered.
    EXPECT_TRUE(Cards().CanExchangeDirSceneBusinessModels(SceneId::Scene2).empty());

    OpenMap(SceneId::Scene2);
    EXPECT_EQ(list(Cards().CanExchangeDirSceneBusinessModels(SceneId::Scene2)),
              (List{{SceneId::Scene2, Elevator}, {SceneId::Scene2, Hall}}));
    // The three of Main and the two of Scene2.
    EXPECT_EQ(Cards().GetCanExchangeDirTotalBusinessModels().size(), 5u);

    Cards().DirectorController(SceneId::Main).AddCard("301", CardsForLevel2());
    managers.CurrencyManager().DiamondChange(1'000'000, true, DiamondPlace::Debug);
    ASSERT_TRUE(Cards().DirectorController(SceneId::Main).LevelUp(Bi_1));
    // Bi_1 is at level 2 and goes first. The others share level 1, where Main comes before Scene2
    // and, unlike in the default order, the hall before the elevator.
    EXPECT_EQ(list(Cards().GetCanExchangeDirTotalBusinessModels(EventBiSortType::DirectorLevel)),
              (List{{SceneId::Main, Bi_1},
                    {SceneId::Main, Hall},
                    {SceneId::Main, Elevator},
                    {SceneId::Scene2, Hall},
                    {SceneId::Scene2, Elevator}}));
}

TEST_F(CardManagerTest, ShowsOnAnEventMapWhoseBusinessesItBorrows)
{
    Enter(SceneId::Event2);
    // Floor 3 now shows business 17 of Main, so director 317 answers for Bi_3. Floor 4 still shows
    // one of Scene2, which is why its 304 counts as Bi_4.
    EventDataManager::Instance().EventBusinessManager().AddBusiness(SceneId::Main, 17, 3);
    Cards().DirectorController(SceneId::Main).AddCard("317", 1);
    Cards().DirectorController(SceneId::Scene2).AddCard("303", 1); // whose floor shows another business
    Cards().DirectorController(SceneId::Scene2).AddCard("304", 1);
    EXPECT_EQ(Cards().TotalDirectorNum(), 12);
    EXPECT_EQ(Cards().GetUnlockedBiIds(), (std::vector{Hall, Elevator, Bi_3, Bi_4}));
}

} // namespace

} // namespace game
