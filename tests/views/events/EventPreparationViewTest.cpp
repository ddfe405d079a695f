// The market of an event, in the hands of a player.
#include "game/events/EventDataManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// The market is open when a test begins, with the businesses of twelve floors to pick from. Tests
// act on nodes by name and read the result from the manager through Stalls, so they check the
// choice itself and not just its picture.
class EventPreparationViewTest : public ViewTest
{
protected:
    EventPreparationViewTest()
    {
        SaveFloors(12);
        Reload();
        Open(EventPreparationView);
    }

    // Hides the Tap of ViewTest and adds about half a second of waiting. A test that needs two
    // quick taps calls ViewTest::Tap itself.
    void Tap(std::string_view name)
    {
        ViewTest::Tap(EventPreparationView, name);
        Frames(11, 0.05f);
    }
    void Drag(std::string_view from, std::string_view to)
    {
        ViewTest::Drag(Find(EventPreparationView, from), Find(EventPreparationView, to));
    }

    // The businesses on the places, 0 for a free one.
    std::vector<int> Stalls() const
    {
        // Places count from 1 and the vector from 0, so Place3 is the third entry, at index 2.
        std::vector<int> stalls;
        for (int pos = 1; pos <= EventBusinessManager::MaxEventBi; ++pos)
            stalls.push_back(chosen.EventBusinessModel(pos) ? chosen.EventBusinessModel(pos)->BiId : 0);
        return stalls;
    }
    static std::string FirstCard() { return Find(EventPreparationView, "Picks").Children().front()->Name(); }

    // Bound before the constructor's body calls Reload, so it relies on the manager staying the
    // same object through that.
    const EventBusinessManager& chosen = EventDataManager::Instance().EventBusinessManager();
};

} // namespace

TEST_F(EventPreparationViewTest, ThePlayerChoosesTenAndTheirOrder)
{
    // A tapped card goes to the first free place. Dragging a stall to a free place moves it, and
    // dragging it onto a taken one swaps the two.
    Tap("Main-12");
    Tap("Main-9");
    EXPECT_EQ(Stalls(), (std::vector{12, 9, 0, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(Text(EventPreparationView, "Count"), "2/10");
    Drag("Place1", "Place3");
    EXPECT_EQ(Stalls(), (std::vector{0, 9, 12, 0, 0, 0, 0, 0, 0, 0}));
    const auto food = [](std::string_view place)
    { return Find(EventPreparationView, place).FindDeep("Food")->Get<engine::Sprite>()->SpriteName(); };
    const auto left = food("Place2"), right = food("Place3");
    Drag("Place2", "Place3");
    EXPECT_EQ(Stalls(), (std::vector{0, 12, 9, 0, 0, 0, 0, 0, 0, 0}));
    // Both sprites are compared in one go, in swapped order: the picture has to follow the data.
    EXPECT_EQ(food("Place2") + food("Place3"), right + left);
    // Dropped on something that is not a place, a stall stays where it was.
    Drag("Place2", "ByCountry");
    EXPECT_EQ(Stalls(), (std::vector{0, 12, 9, 0, 0, 0, 0, 0, 0, 0}));

    Tap("All");
    EXPECT_EQ(Stalls(), (std::vector{3, 12, 9, 4, 5, 6, 7, 8, 10, 11})) << "only the free places";
    EXPECT_EQ(FirstCard(), "Main-2") << "free ones first";
    // Places share the name Remove for their buttons, so this one gets its own name for Tap to
    // find.
    Find(EventPreparationView, "Place10").FindDeep("Remove")->SetName("Remove10");
    Tap("Remove10");
    EXPECT_EQ(Text(EventPreparationView, "Count"), "9/10");
    Find(EventPreparationView, "Place1").FindDeep("Remove")->SetName("Remove1");
    Tap("Remove1");
    Tap("Unfold");
    Tap("ByLevel");
    EXPECT_EQ(FirstCard(), "Main-11");
    // Places 1 and 10 are free here. Sorted by level, the pick goes to place 10 and leaves place 1
    // empty, unlike the first picks above.
    Tap("Main-11");
    EXPECT_EQ(Stalls(), (std::vector{0, 12, 9, 4, 5, 6, 7, 8, 10, 11})) << "the best staff come to the top floors";
    EXPECT_FALSE(Find(EventPreparationView, "ByCountry").ActiveSelf());
    Tap("Unfold");
    Tap("ByCountry");
    EXPECT_FALSE(Find(EventPreparationView, "ByLevel").ActiveSelf());
}

TEST_F(EventPreparationViewTest, TheWayOutLeadsBackToTheFestivalsPage)
{
    Tap("All");
    for (const auto* way : {"Enter", "Close"}) // before the event has begun
    {
        // Either way out closes the market, so the second round has to open it again.
        Open(EventPreparationView);
        Tap(way);
        EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), std::vector{EventView}) << way;
        WindowControlUtil::CloseWindow(EventView);
    }
}

TEST_F(EventPreparationViewTest, ATapTooManyDoesNotSettleTheChoice)
{
    // The base class's Tap does not wait here, so the second tap comes right after Enter has taken
    // the place of All. It must be ignored until some frames have passed.
    ViewTest::Tap(EventPreparationView, "All");
    ViewTest::Tap(EventPreparationView, "Enter"); // has come in its place
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(EventPreparationView));
    Frames(8);
    Tap("Enter");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(EventPreparationView));
}

TEST_F(EventPreparationViewTest, TheMarketClosesWhileAStallIsHeld)
{
    Tap("Main-12");
    // Carry does not let go, so the window closes in the middle of a drag. The stall must still be
    // on its old place afterwards.
    Carry(Find(EventPreparationView, "Place1"), Find(EventPreparationView, "Place3"));
    WindowControlUtil::CloseWindow(EventPreparationView);
    Frames(10);
    EXPECT_EQ(Stalls().front(), 12);
}

TEST_F(EventPreparationViewTest, TheMarketClosesWithItsEvent)
{
    MessageManager::Instance().SendMessage(MessageName::EventStateChange); // it has begun
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(EventPreparationView));
    // The first message left the market open because the event was still the same. With another id
    // the same message closes it.
    saved.EventId.Set("another");
    MessageManager::Instance().SendMessage(MessageName::EventStateChange);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(EventPreparationView));
}

} // namespace game
