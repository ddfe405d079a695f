// The levels of hall and elevator, which follow the same rules.
#include "game/building/HallManager.h"

#include "game/building/ElevatorController.h"
#include "game/building/ElevatorManager.h"
#include "game/money/CurrencyManager.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Drives hall and elevator through payments, milestones and reloads, and checks what is left of
// the level, the step size and the position of the car. Levels are bought by handing the result of
// NextStep to LevelUp, which takes the cash and then announces the level. Reload stands between
// writing and checking wherever a value has to come from the save.
class HallManagerTest : public WindowsTest
{
protected:
    void Earn(const BigNumber& cash) { managers.CurrencyManager().CashChange(cash, true); }
    HallManager& Hall() { return managers.HallManager(); }
    ElevatorManager& Elevator() { return managers.ElevatorManager(); }

    // A lesson may begin when a new level is announced, but not over a window that comes with it.
    struct LevelNews : MessageListener
    {
        explicit LevelNews(HallManagerTest& test)
        {
            // The window is looked up while the announcement is being handled, so this notices a
            // decoration that opens too late. Each level-up overwrites the answer, which leaves
            // that of the latest one.
            On(MessageName::LevelUpHall, [&] { showsDecoration = test.WasOpened(WindowID::DecorationView); });
        }
        bool showsDecoration = false;
    };
};

TEST_F(HallManagerTest, RisesForCash)
{
    Announcements announced({MessageName::CashChange, MessageName::LevelUpHall, MessageName::LevelUpElevator});
    const auto step = *Hall().NextStep();
    Hall().LevelUp(step);
    EXPECT_EQ(Hall().Level(), 1); // nothing to pay with
    EXPECT_TRUE(announced.Take().empty());

    Earn(step.CostNumber);
    // Drops what earning the cash announced, so that the comparison below sees what LevelUp alone
    // sends.
    announced.Take();
    Hall().LevelUp(step);
    EXPECT_EQ(Hall().Level(), 2);
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), 0);
    // The payment is announced before the level.
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::CashChange, MessageName::LevelUpHall}));

    Earn(Elevator().NextStep()->CostNumber);
    Elevator().LevelUp(*Elevator().NextStep());
    EXPECT_EQ(Elevator().Level(), 2);
    Reload();
    EXPECT_EQ(Hall().Level(), 2);
    EXPECT_EQ(Elevator().Level(), 2);
    EXPECT_EQ(Elevator().Capacity(), Elevator().Capacity(2));
}

TEST_F(HallManagerTest, MilestonesBringDecorations)
{
    // The cash must last to the final milestone: an unpaid LevelUp changes nothing, and the inner
    // loop would not end.
    Earn({1, 200});
    const LevelNews news(*this);
    while (const auto span = Hall().NextMilestone())
    {
        // Steps of fifty are cut at a milestone, so the loop lands on MaxLevel exactly and the
        // last announcement is the one for the milestone.
        while (Hall().Level() < span->MaxLevel)
            Hall().LevelUp(*Hall().NextStep(PlusLevelState::Fifty));
        EXPECT_EQ(Hall().Level(), span->MaxLevel);
        EXPECT_EQ(news.showsDecoration, span->CanDecorate) << span->MaxLevel;
    }
    EXPECT_EQ(Hall().RatingScore(), 100);
}

TEST_F(HallManagerTest, UsesTheLastRowForWhatIsAboveTheTable)
{
    for (const int level : {100000, -3})
    {
        MapSaves().HallLevel.Set(level);
        MapSaves().ElevatorLevel.Set(level);
        Reload();
        EXPECT_EQ(Hall().Capacity(), Hall().Capacity(std::max(level, 1)));
        EXPECT_EQ(Elevator().Capacity(), Elevator().Capacity(std::max(level, 1)));
        // A level of -3 is treated as 1, which still has a next step. A level of 100000 lies
        // beyond the last row and has none.
        EXPECT_EQ(Hall().NextStep(PlusLevelState::One).has_value(), level < 0);
    }
}

TEST_F(HallManagerTest, TheStepSizeIsEachMapsOwn)
{
    using enum PlusLevelState;
    // The sizes go round in a circle that starts at One. The extra Ten at the end leaves Main on
    // something other than the default, so that the One found on Scene2 shows a separate state.
    for (const auto next : {Ten, Fifty, Max, One, Ten})
    {
        managers.PlusLevelManager().ExchangeMainState();
        EXPECT_EQ(managers.PlusLevelManager().MainPlusLevelState(), next);
        EXPECT_EQ(managers.PlusLevelManager().IsMaxState(), next == Max);
    }
    Enter(SceneId::Scene2);
    EXPECT_EQ(managers.PlusLevelManager().MainPlusLevelState(), One);
    Enter(SceneId::Main);
    // Capitals do not matter when the name is read, and a name that no size has gives One.
    for (const auto& [saved, read] : {std::pair("TEN", Ten), std::pair("Many", One)})
    {
        MapSaves().MainPlusLevelState.Set(saved);
        Reload();
        EXPECT_EQ(managers.PlusLevelManager().MainPlusLevelState(), read);
    }
}

TEST_F(HallManagerTest, TheCarGoesOnWhereItLastArrived)
{
    EXPECT_EQ(ElevatorController().ElMoveSaveModel().EndPosY, ElevatorController::ONE_FLOOR_POS_Y);
    EXPECT_EQ(ElevatorController().ElMoveSaveModel().ElState, ElevatorState::Loading);
    ElevatorController car;
    car.SetElMoveSaveModel({820, 410, ElevatorState::Unloading});
    Reload();
    // A new controller is asked, so the answer comes from the save and not from the car above. The
    // way from 820 to 410 counts as down.
    const auto read = ElevatorController().ElMoveSaveModel();
    EXPECT_EQ(read.StartPosY, 820);
    EXPECT_EQ(read.ElState, ElevatorState::Unloading);
    EXPECT_FALSE(read.IsUp());

    // An end position below or above the shaft is replaced by that of the first floor.
    for (const double beyond : {-410.0, 1e9})
    {
        car.SetElMoveSaveModel({0, beyond, ElevatorState::Moving});
        Reload();
        EXPECT_EQ(ElevatorController().ElMoveSaveModel().EndPosY, ElevatorController::ONE_FLOOR_POS_Y);
    }
}

} // namespace

} // namespace game
