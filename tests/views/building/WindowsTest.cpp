// What players read in the windows of the building, and how they leave them.
#include "game/building/BusinessDataManager.h"
#include "game/building/HallManager.h"
#include "game/collections/CardManager.h"
#include "game/money/CurrencyManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Raises a business or the hall through the managers, then opens the shipped windows and compares
// their texts and visible nodes with what a player should find there. Taps go through the same
// finger input as in play, and announcements are counted to see that a window reports its closing
// once. The money given in the constructor has to come first, because both raising helpers pay for
// real steps.
class BuildingWindowsTest : public ViewTest
{
protected:
    BuildingWindowsTest() { managers.CurrencyManager().CashChange(BigNumber(500'000, 30), true); }

    // Climbs one step at a time and does nothing if the level is already reached. NextStep is
    // dereferenced unchecked, so the level asked for must be attainable. All windows are closed at
    // the end, so a caller has to Open again.
    void RaiseBusiness(int level)
    {
        auto& businesses = managers.BiDataManager();
        while (businesses.GetBiLevel(1) < level)
            businesses.Business(1).LevelUp(*businesses.Business(1).NextStep(PlusLevelState::One));
        WindowControlUtil::CloseAllWindows();
    }
    // Unlike RaiseBusiness this leaves windows open, and the decoration test lives on those.
    void RaiseHall(int level)
    {
        auto& hall = managers.HallManager();
        while (hall.Level() < level)
            hall.LevelUp(*hall.NextStep(PlusLevelState::One));
    }

    static bool IsShown(WindowID window, std::string_view name) { return Find(window, name).ActiveInHierarchy(); }

    static constexpr auto firstFloor = BusinessType::Bi_1;
};

TEST_F(BuildingWindowsTest, TheWayToTheNextMilestone)
{
    RaiseBusiness(20);
    Open(BusinessInfoView, firstFloor);
    EXPECT_EQ(Text(BusinessInfoView, "Title"), "Burger");
    EXPECT_EQ(Text(BusinessInfoView, "Milestone"), "Next milestone:\nlevel 25");
    // The bar counts from the milestone before: 10 of 15 done leaves 5, just the way from level 20
    // to 25.
    EXPECT_EQ(Text(BusinessInfoView, "Bar"), "10/15");
    EXPECT_EQ(Text(BusinessInfoView, "PaceOld"), "3.00 s");
    EXPECT_EQ(Text(BusinessInfoView, "PaceNew"), "2.80 s");
    EXPECT_TRUE(IsShown(BusinessInfoView, "Brush"));

    // The next one changes nothing.
    RaiseBusiness(25);
    Open(BusinessInfoView, firstFloor);
    EXPECT_EQ(Text(BusinessInfoView, "PaceOld"), "2.80 s");
    EXPECT_EQ(Text(BusinessInfoView, "PaceNew"), "2.80 s");
    EXPECT_FALSE(IsShown(BusinessInfoView, "Brush"));

    RaiseBusiness(900);
    Open(BusinessInfoView, firstFloor);
    EXPECT_EQ(Text(BusinessInfoView, "Milestone"), "All milestones reached!");
    EXPECT_EQ(Text(BusinessInfoView, "Bar"), "");
    EXPECT_FALSE(IsShown(BusinessInfoView, "Old"));
}

TEST_F(BuildingWindowsTest, TheDirectorOfThePlace)
{
    Open(BusinessInfoView, firstFloor);
    EXPECT_TRUE(IsShown(BusinessInfoView, "NoDirector"));
    EXPECT_FALSE(IsShown(BusinessInfoView, "Director"));

    auto& directors = managers.CardManager().DirectorController(SceneId::Main);
    directors.AddCard("301", 1);
    Open(BusinessInfoView, firstFloor);
    EXPECT_FALSE(IsShown(BusinessInfoView, "NoDirector"));
    EXPECT_EQ(Text(BusinessInfoView, "Director"), "Anna");
    // Compared with the controller's own texts, so what is tested is which level each label shows:
    // the present one, and level 2 as the next.
    EXPECT_EQ(Text(BusinessInfoView, "BuffOld"), directors.GetDisplayEffectInfo(BusinessType::Bi_1));
    EXPECT_EQ(Text(BusinessInfoView, "BuffNew"), directors.GetDisplayEffectInfo(BusinessType::Bi_1, 2));
}

TEST_F(BuildingWindowsTest, ClosedByCrossAndByTapBeside)
{
    for (const auto window : {BusinessInfoView, HallInfoView, ElevatorInfoView})
    {
        Open(window, firstFloor);
        Tap(window, "Close");
        EXPECT_FALSE(WindowControlUtil::HasShowWindow(window));
        Open(window, firstFloor);
        Tap({0, 0, 0});
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(window));
        // With a screen 2 high and its middle at 0, the top edge lies at 1, so 0.9 is beside the
        // window while the middle is on it.
        Tap({0, 0.9f, 0});
        EXPECT_FALSE(WindowControlUtil::HasShowWindow(window));
    }
    Open(CustomerUnlockView);
    Tap(CustomerUnlockView, "Ok");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(CustomerUnlockView));
}

// The floor puts its new piece up when it hears that the window is gone.
TEST_F(BuildingWindowsTest, EachNewDecorationIsAnnouncedOnce)
{
    // Has to listen before the hall rises. Take hands over only what came since the last call,
    // hence 1 each time and no growing sum.
    Announcements closed({MessageName::CloseDecorationView});
    RaiseHall(10);
    Frames(5, 0.05f); // it listens at once
    EXPECT_EQ(Text(DecorationView, "Name"), "New walls for the hall");
    EXPECT_EQ(Text(DecorationView, "Old"), "8.00 s");
    EXPECT_EQ(Text(DecorationView, "New"), "7.00 s");
    EXPECT_EQ(closed.Take().size(), 0u);
    Tap(DecorationView, "Claim");
    EXPECT_EQ(closed.Take().size(), 1u);

    // The next one takes the place of a window that is still open.
    RaiseHall(30);
    RaiseHall(50);
    Frames(11, 0.05f);
    // This one belongs to the window of level 30, pushed out by that of level 50, which is still
    // open until the tap below.
    EXPECT_EQ(closed.Take().size(), 1u);
    Tap(DecorationView, "Close");
    EXPECT_EQ(closed.Take().size(), 1u);
}

} // namespace

} // namespace game
