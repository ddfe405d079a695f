// The event map: whose business and look each floor has, and the player's choice.
#include "game/events/EventDataManager.h"

#include "game/building/Effects.h"
#include "game/Game.h"
#include "ui/look/ThemedBusiness.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

using enum BusinessType;

// The references are used on after Reload(), so the managers have to read their save again in
// place; new objects would leave these two dangling.
class EventDataManagerTest : public GameTest
{
protected:
    EventDataManager& events = EventDataManager::Instance();
    EventBusinessManager& chosen = events.EventBusinessManager();
};

TEST_F(EventDataManagerTest, SaysWhatAFloorShows)
{
    // The arguments are the business's country, its number and the floor: business 17 of the main
    // map goes to floor 3.
    chosen.AddBusiness(SceneId::Main, 17, 3);
    struct Case
    {
        SceneId map;
        BusinessType floor;
        SceneId theme;
        BusinessType business;
    };
    // The first case is the chosen floor. The next three have no choice and fall back to the
    // country that lends the event its look: Scene2 for Event2, Scene3 for Event3. The last shows
    // that a choice for floor 3 does not touch floor 3 of an ordinary map.
    for (const auto& [map, floor, theme, business] : {Case{SceneId::Event2, Bi_3, SceneId::Main, Bi_17},
                                                      {SceneId::Event2, Bi_4, SceneId::Scene2, Bi_4},
                                                      {SceneId::Event2, Hall, SceneId::Scene2, Hall},
                                                      {SceneId::Event3, Elevator, SceneId::Scene3, Elevator},
                                                      {SceneId::Scene4, Bi_3, SceneId::Scene4, Bi_3}})
    {
        // ThemedBusiness is given only the floor and takes the map from where the player is, so
        // the map has to be entered first.
        Enter(map);
        EXPECT_EQ(ThemedBusiness(floor).Theme, theme);
        EXPECT_EQ(ThemedBusiness(floor).Type, business);
    }
}

TEST_F(EventDataManagerTest, KeepsTheChoice)
{
    chosen.AddBusiness(SceneId::Scene2, 7, 5);
    chosen.AddBusiness(SceneId::Main, 5, 3);
    // Floor 5 is taken by Scene2's business 7, which gives way. The entry is replaced where it
    // stands, which is why floor 5 comes before floor 3 in the text.
    chosen.AddBusiness(SceneId::Main, 6, 5);
    const auto* text = R"({"5":{"BiId":6,"BiSceneId":1,"Pos":5},"3":{"BiId":5,"BiSceneId":1,"Pos":3}})";
    EXPECT_EQ(saved.EventBusinessSaveDic.Get(), text);
    // Business 5 is on the map, but the main map's. The number alone does not make it the same
    // business.
    EXPECT_FALSE(chosen.ContainsBusiness(SceneId::Scene2, 5));
    Reload();

    Announcements announced(
        {MessageName::MoveBusiness, MessageName::RemoveBusiness, MessageName::SameThemeBusinessNumChange});
    // A move to a taken floor does nothing and announces nothing, so only the next call accounts
    // for the one message.
    chosen.MoveBusiness(3, 5); // taken
    chosen.MoveBusiness(3, 7);
    EXPECT_EQ(announced.Take(), std::vector{MessageName::MoveBusiness});
    EXPECT_TRUE(!chosen.EventBusinessModel(3) && chosen.EventBusinessModel(7)->BiId == 5);
    // Found by country and number, wherever it stands: it is on floor 7 by now. Only a removal
    // changes how many of a country there are, so the move before did not announce the second
    // message.
    chosen.RemoveBusiness(SceneId::Main, 5);
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::RemoveBusiness, MessageName::SameThemeBusinessNumChange}));
    events.ResetData();
    EXPECT_EQ(saved.EventBusinessSaveDic.Get(), "{}");
}

TEST_F(EventDataManagerTest, LeavesFreeWhatOnlyAnotherVersionHas)
{
    // Each entry has one odd value, the business 31 or the country 5, and is otherwise ordinary.
    // Either alone is enough to leave its floor free.
    saved.EventBusinessSaveDic.Set(R"({"1":{"BiId":31,"BiSceneId":1,"Pos":1},"2":{"BiId":1,"BiSceneId":5,"Pos":2}})");
    Reload();
    EXPECT_FALSE(chosen.EventBusinessModel(1) || chosen.EventBusinessModel(2));
}

TEST_F(EventDataManagerTest, FillsTheFreeFloorsWithTheHighestBusinesses)
{
    // Reads through the pointer of each floor without asking, so it may be called only after
    // SelectedAll has filled them.
    const auto shown = [&]
    {
        std::vector<int> floors;
        for (int floor = 1; floor <= EventBusinessManager::MaxEventBi; ++floor)
            floors.push_back(chosen.EventBusinessModel(floor)->BiId);
        return floors;
    };
    OpenUpTo(6);
    events.SelectedAll();
    // With so few open, floor n gets business n, even for 7 to 10, which are not open yet.
    EXPECT_EQ(shown(), (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));

    OpenUpTo(23);
    events.ResetData();
    chosen.AddBusiness(SceneId::Scene2, 22, 1);
    chosen.AddBusiness(SceneId::Main, 21, 4);
    chosen.AddBusiness(SceneId::Main, 5, 10);
    EXPECT_FALSE(chosen.SelectedAllBI());
    events.SelectedAll();
    // Seven floors are free, and 23, 22, 20, 19, 18, 17 and 16 are the highest left; they are put
    // in rising order from below. 21 is skipped as it is placed already. 22 may come again,
    // because the one on floor 1 is of another country.
    EXPECT_EQ(shown(), (std::vector{22, 16, 17, 21, 18, 19, 20, 22, 23, 5})) << "the player's own stay";
    EXPECT_EQ(chosen.EventBusinessModel(1)->BiSceneId, SceneId::Scene2);
    EXPECT_TRUE(chosen.SelectedAllBI());
    EXPECT_EQ(chosen.EventProfitModels().size(), 3u);
}

TEST_F(EventDataManagerTest, BusinessesOfItsOwnCountryRaiseTheProfit)
{
    const auto& effects = Effects::Instance();
    const auto profit = [&](SceneId map) { return effects.Factor(Effect::FoodPrice, map, Bi_1); };
    Announcements announced({MessageName::SameThemeBusinessNumChange});
    // Stands on floor 10 from the beginning and does not count, being Scene2's. The last pass
    // below puts the main map's business 10 in its place.
    chosen.AddBusiness(SceneId::Scene2, 1, 10);
    EXPECT_TRUE(announced.Take().empty());
    Enter(SceneId::Event1);
    for (int count = 0; count <= 10; ++count)
    {
        // Checked before the next one is added, so count is the number of the main map's
        // businesses in place: 0 to 2 give nothing, 3 to 5 give 1.1, 6 to 9 give 1.2, and only the
        // full ten give 1.3.
        EXPECT_FLOAT_EQ(profit(SceneId::Event1), count < 3 ? 1 : count < 6 ? 1.1f : count < 10 ? 1.2f : 1.3f) << count;
        EXPECT_EQ(announced.Take().size(), count > 0 ? 1u : 0u);
        if (count < 10)
            chosen.AddBusiness(SceneId::Main, count + 1, count + 1);
    }
    // The raise belongs to the event's map. The main map lends the businesses but earns no more by
    // them.
    EXPECT_FLOAT_EQ(profit(SceneId::Main), 1);
}

} // namespace

} // namespace game
