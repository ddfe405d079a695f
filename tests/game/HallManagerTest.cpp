// The levels of hall and elevator, which follow the same rules.
#include "game/economy/HallManager.h"

#include "game/currency/CurrencyManager.h"
#include "game/economy/ElevatorController.h"
#include "game/economy/ElevatorManager.h"
#include "game/Windows.h"

namespace game
{

namespace
{

// Hall and elevator each keep one level in the save of the map. A test earns cash, asks for the
// offered step and buys it; the purchase announces CashChange first, then the new level. Reload
// builds the managers anew from what was saved.
class HallManagerTest : public WindowsTest
{
protected:
    void Earn(const BigNumber& cash) { managers.CurrencyManager().CashChange(cash, true); }
    HallManager& Hall() { return managers.HallManager(); }
    ElevatorManager& Elevator() { return managers.ElevatorManager(); }
};

TEST_F(HallManagerTest, RisesForCash)
{
    Announcements announced({MessageName::CashChange, MessageName::LevelUpHall, MessageName::LevelUpElevator});
    Hall().LevelUpOrMilestoneHallInMain();
    EXPECT_EQ(Hall().HallLevel(), 1); // nothing to pay with
    EXPECT_TRUE(announced.Take().empty());

    const auto price = Hall().HallLevelUpModelInMain()->CostNumber;
    Earn(price);
    // Drops the message from earning, so the next Take holds what the purchase alone has sent.
    announced.Take();
    Hall().LevelUpOrMilestoneHallInMain();
    EXPECT_EQ(Hall().HallLevel(), 2);
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), 0);
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::CashChange, MessageName::LevelUpHall}));

    Earn(Elevator().ElLevelUpModel()->CostNumber);
    Elevator().LevelUpOrMilestoneElInMain();
    EXPECT_EQ(Elevator().CurElevatorLevel(), 2);
    Reload();
    EXPECT_EQ(Hall().HallLevel(), 2);
    EXPECT_EQ(Elevator().CurElevatorLevel(), 2);
    EXPECT_EQ(Elevator().GetMaxlib(), Elevator().GetElDataModel(2).MaxLib);
}

// The payment is announced at once, and the floor then asks for the next step.
struct Floor : MessageListener
{
    explicit Floor(HallManager& hall) : hall(hall) { RegisterMessages(); }
    std::vector<MessageName> AddMessage() override { return {MessageName::CashChange}; }
    // Runs while LevelUpOrMilestoneHallInMain is still paying and renews the offer it is buying
    // from, so the purchase has to go by the step as it was before.
    void HandleMessage(const MessageBody&) override { hall.UpdateHallLevelUpModelInMain(); }
    HallManager& hall;
};

TEST_F(HallManagerTest, PaysWhatWasOfferedWhileTheOfferChanges)
{
    // Size Max is the one whose step depends on the cash, so with it a payment can change the
    // offer. The turn goes One, Ten, Fifty, Max: three exchanges from a new game.
    while (managers.PlusLevelManager().MainPlusLevelState() != PlusLevelState::Max)
        managers.PlusLevelManager().ExchangeMainState();
    Floor floor(Hall());
    Earn({1, 5});
    int expected = 1;
    while (Hall().HallLevelUpModelInMain() && Hall().HallLevelUpModelInMain()->CurrencyEnough())
    {
        // Read before the purchase, since afterwards the hall offers another step.
        expected += Hall().HallLevelUpModelInMain()->PlusLevel;
        Hall().LevelUpOrMilestoneHallInMain();
        ASSERT_EQ(Hall().HallLevel(), expected);
    }
    // Guards against a loop that never bought anything, which would otherwise pass.
    EXPECT_GT(Hall().HallLevel(), 10);
}

TEST_F(HallManagerTest, MilestonesBringDecorations)
{
    Earn({1, 200});
    while (const auto span = Hall().GetMilestoneModel())
    {
        // A step is cut at the next milestone, so the level lands on MaxLevel exactly; a span of
        // more than 50 levels takes several rounds.
        while (Hall().HallLevel() < span->MaxLevel)
            Hall().LevelUpOrMilestoneHall(*Hall().GetLevelUpModel(PlusLevelState::Fifty));
        EXPECT_EQ(Hall().HallLevel(), span->MaxLevel);
        // The window opens just for milestones that change the look.
        EXPECT_EQ(WasOpened(WindowID::DecorationView), span->CanDecorate) << span->MaxLevel;
    }
    EXPECT_EQ(Hall().RatingScore(), 100);
    EXPECT_EQ(Hall().GetDecorationLevel(), Hall().GetDecorationLevel(100000));
}

TEST_F(HallManagerTest, UsesTheLastRowForWhatIsAboveTheTable)
{
    for (const int level : {100000, -3})
    {
        managers.SceneDataHandle().HallLevel.Set(level);
        managers.SceneDataHandle().ElevatorLevel.Set(level);
        Reload();
        // A level of -3 is read as row 1 and still has a step to buy; 100000 takes the figures of
        // the last row and has none.
        const int row = std::max(level, 1);
        EXPECT_EQ(Hall().GetMaxLib(), Hall().GetHallDataModel(row).MaxLib);
        EXPECT_EQ(Elevator().GetMaxlib(), Elevator().GetElDataModel(row).MaxLib);
        EXPECT_EQ(Hall().GetLevelUpModel(PlusLevelState::One).has_value(), level < 0);
    }
}

TEST_F(HallManagerTest, TheStepSizeIsEachMapsOwn)
{
    using enum PlusLevelState;
    for (const auto next : {Ten, Fifty, Max, One, Ten})
    {
        managers.PlusLevelManager().ExchangeMainState();
        EXPECT_EQ(managers.PlusLevelManager().MainPlusLevelState(), next);
        EXPECT_EQ(managers.PlusLevelManager().IsMaxState(), next == Max);
    }
    Enter(SceneId::Scene2);
    EXPECT_EQ(managers.PlusLevelManager().MainPlusLevelState(), One);
    Enter(SceneId::Main);
    // "TEN" shows that the case of the letters does not matter, and a name that is unknown falls
    // back to One.
    for (const auto& [saved, read] : {std::pair("TEN", Ten), std::pair("Many", One)})
    {
        managers.SceneDataHandle().MainPlusLevelState.Set(saved);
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
    // A new controller after Reload, so the trip can come from nowhere but the save.
    const auto read = ElevatorController().ElMoveSaveModel();
    EXPECT_EQ(read.StartPosY, 820);
    EXPECT_EQ(read.ElState, ElevatorState::Unloading);
    EXPECT_FALSE(read.IsUp());
}

} // namespace

} // namespace game
