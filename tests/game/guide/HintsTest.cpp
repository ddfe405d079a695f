/*
 * Checks which buttons the hints propose, in what order, and when a hint is held back. The fixture
 * starts a saved town with nine floors and plenty of cash. Each test then changes the state
 * through the managers, or only sends the message that a feature would send. After that it asks
 * for the list anew, since a list fetched earlier is a plain copy of its moment. OnBuilding serves
 * the main screen, and InSight is asked while the kitchen is open.
 */
#include "game/guide/Hints.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/Workload.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorController.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/StartedGame.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

class HintsTest : public StartedGame
{
protected:
    HintsTest()
    {
        SaveFloors(9);
        Start(morning);
        Managers().CurrencyManager().CashChange({1, 60}, true);
        Workload::Instance().NoteCashier(9, false, 30); // nobody comes to the newest floor
    }

    static void Send(MessageName message, auto... values)
    {
        MessageManager::Instance().SendMessage(message, values...);
    }

    // The buttons on the main screen, the best first.
    static std::vector<std::string> Shown()
    {
        // Only the first button of each way is kept. A way of PlusState, PlusState,
        // Elevator/LevelUp would appear here as PlusState alone.
        std::vector<std::string> buttons;
        for (const auto& hint : Hints::Instance().OnBuilding())
            buttons.push_back(hint.Way.front());
        return buttons;
    }
    using Buttons = std::vector<std::string>;
};

TEST_F(HintsTest, TheBestComesFirst)
{
    EXPECT_EQ(Shown(), (Buttons{"Elevator/LevelUp", "BiLevelUpBtn9", "Column/Daily", "Column/SpeedUp", "Bottom/Shop"}));
    Managers().Place(BusinessType::Bi_8).LevelUp({60, 0, false}); // most of the income comes from there
    Managers().FoodDataManager().AddDebugFood(10);
    Send(MessageName::LevelUpHall, BusinessType::Hall, 1, true);
    Send(MessageName::PlayerDid, DailyTaskType::MergeFoodTimes, BigNumber(60));
    Managers().CurrencyManager().DiamondChange(10'000, true, DiamondPlace::Reward);
    auto& directors = Managers().MainDirector();
    directors.AddCard(directors.GetCoIdFromBiType(BusinessType::Bi_2), 500);
    // Against the first list four buttons are new: BusinessItem/Unlock, TaskClaimBtn, Column/Tasks
    // and Bottom/Staff. The others keep their order among themselves. Just one floor is proposed,
    // so BiLevelUpBtn8 takes the place of BiLevelUpBtn9.
    EXPECT_EQ(Shown(), (Buttons{"BusinessItem/Unlock", "TaskClaimBtn", "Column/Tasks", "Elevator/LevelUp",
                                "BiLevelUpBtn8", "Bottom/Staff", "Column/Daily", "Column/SpeedUp", "Bottom/Shop"}));
}

// It may pay for the food that the player saves for.
TEST_F(HintsTest, TheKitchensGiftComesBeforeItsWork)
{
    KitchenViewUtil::ShowKitchen();
    auto& kitchen = Managers().FoodDataManager();
    const auto shown = [] { return Hints::Instance().InSight().front().Way.front(); };
    // The gift must be waiting at the start, or the loop below would have nothing to collect and
    // the test would prove little.
    EXPECT_TRUE(kitchen.KitchenTaskComplete());
    EXPECT_EQ(shown(), "KitchenPage/Task");
    // One reward may leave the next task complete as well, so all of them are collected before the
    // front hint is compared again.
    while (kitchen.KitchenTaskComplete())
        kitchen.GetKitchenFoodReward();
    EXPECT_NE(shown(), "KitchenPage/Task");
    KitchenViewUtil::CloseKitchen();
}

TEST_F(HintsTest, AsksForAsManyLevelsAsCanBePaid)
{
    auto& accounts = Managers().CurrencyManager();
    // The cash is emptied first, so that it then equals the price of exactly one elevator level
    // and ten can't be paid.
    accounts.CashChange(accounts.CurrentCash(), false);
    accounts.CashChange(Managers().Place(BusinessType::Elevator).NextStep(PlusLevelState::One)->CostNumber, true);
    Managers().PlusLevelManager().ExchangeMainState(); // ten, and the next choice is fifty
    const auto hints = Hints::Instance().OnBuilding();
    const auto level = std::ranges::find_if(hints, [](const auto& hint) { return hint.Purchase.has_value(); });
    ASSERT_NE(level, hints.end());
    // Two presses lead from ten over fifty back to one, the amount that the cash covers; only then
    // comes the purchase itself.
    EXPECT_EQ(level->Way, (Buttons{"PlusState", "PlusState", "Elevator/LevelUp"}));
}

TEST_F(HintsTest, HallAndElevatorAreNotShownTwiceRunning)
{
    const auto find = []
    {
        const auto hints = Hints::Instance().OnBuilding();
        const auto found =
            std::ranges::find(hints, "Elevator/LevelUp", [](const auto& hint) { return hint.Way.front(); });
        // The hint is copied out, because the list it was found in ends with the lambda.
        return found == hints.end() ? std::nullopt : std::optional(*found);
    };
    const auto elevator = find();
    ASSERT_TRUE(elevator);
    Hints::Instance().Remember(*elevator);
    EXPECT_FALSE(find());
    // Any other hint in between is enough to bring the elevator back; an empty one serves here.
    Hints::Instance().Remember(Hint{});
    EXPECT_TRUE(find());
}

TEST_F(HintsTest, AFilmIsOfferedOnceInTenMinutes)
{
    const auto films = []
    {
        const auto shown = Shown();
        // The films stand at the end of the list. This needs at least two buttons, and once one
        // film is missing another button moves into the pair, which makes it differ.
        return Buttons(shown.end() - 2, shown.end());
    };
    const Buttons both{"Column/SpeedUp", "Bottom/Shop"};
    EXPECT_EQ(films(), both);
    EXPECT_TRUE(Features::Instance().IsReady(Feature::SpeedUp));
    // The message alone counts as the offer; no window is opened.
    Send(MessageName::OnWindowShow, WindowID::SpeedUpView);
    EXPECT_NE(films(), both);
    EXPECT_FALSE(Features::Instance().IsReady(Feature::SpeedUp)) << "its button begs no longer, either";
    // 590 seconds are still within the ten minutes, and the 11 after them make 601, just past the
    // 600.
    Play(590);
    EXPECT_NE(films(), both);
    Play(11);
    EXPECT_EQ(films(), both);
}

TEST_F(HintsTest, AFinishedTownNeedsNoFilms)
{
    auto& businesses = Managers().BiDataManager();
    for (const int id : businesses.TotalBiIds())
    {
        businesses.UnlockBi(id);
        businesses.Business(id).LevelUp({899, 0, false});
    }
    EXPECT_EQ(Shown().back(), "Bottom/Shop") << "its staff still needs cards";
    Managers().CurrencyManager().DiamondChange(100'000, true, DiamondPlace::Reward);
    auto& directors = Managers().MainDirector();
    for (const auto type : CardManager::TotalBiIds(SceneId::Main))
    {
        directors.AddCard(directors.GetCoIdFromBiType(type), 500);
        // LevelUp does the work in the condition and returns false when no further level is
        // possible, so the body stays empty.
        while (directors.LevelUp(type))
        {
        }
    }
    for (const auto& button : Shown())
        EXPECT_TRUE(button != "Column/SpeedUp" && button != "Bottom/Shop") << button;
}

} // namespace

} // namespace game
