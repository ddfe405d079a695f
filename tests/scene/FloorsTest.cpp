// What goes on in the building by itself, and what becomes of a payment that something interrupts.
#include <set>

#include <glm/geometric.hpp>

#include "engine/draw/Screen.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/PressArea.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/CustomerFlow.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/building/Workload.h"
#include "game/kitchen/FoodDataManager.h"
#include "scene/Building.h"
#include "scene/CustomerItem.h"
#include "scene/Decoration.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalLanguageSelection.h"

namespace game
{

namespace
{

using FloorsTest = BuildingTest;

// The frames end 0.1 s short of the pay time or 0.1 s past it, so a payment that comes too early
// or too late shows as a wrong count.
TEST_F(FloorsTest, TheCashierTakesOneCustomerAtATime)
{
    Open();
    Place(BusinessType::Bi_1, 5);
    const auto pay = managers.BiDataManager().GetCurBiDataInfo(1);
    // The purse is read once, when the lambda is made, so each call tells how many meals were paid
    // since then: at a price of 10, a purse that grew by 20 gives 2.
    const auto paid = [&, before = Cash()] { return (Cash() - before) / pay.FoodPrice; };
    Frames(1);
    Frames(1, pay.PayTime - 0.1f);
    EXPECT_EQ(paid(), 0);
    Frames(1, 0.2f);
    EXPECT_EQ(paid(), 1);
    Frames(1, 3 * pay.PayTime); // a long frame is not made up for
    EXPECT_EQ(paid(), 2);
    // What was left over of the long frame has to be gone. Were it carried over, these PayTime -
    // 0.1 s would already finish a third payment.
    Frames(1, pay.PayTime - 0.1f);
    EXPECT_EQ(paid(), 2);
    // The third guest still has 0.1 s to go, so a frame of 0.01 s can finish his payment only if
    // the speed-up shortens a wait that has already begun.
    managers.SpeedUpManager().AddSpeedUpTime(false); // also hurries who is paying
    Frames(1, 0.01f);
    EXPECT_EQ(paid(), 3);
}

// With a single guest the queue is empty as soon as he has paid, so the clip must not depend on
// somebody still standing there.
TEST_F(FloorsTest, TheMoneyOfTheLastGuestIsSeen)
{
    Open();
    Place(BusinessType::Bi_1, 1);
    const auto& money = *Floor(1).FindDeep("Pay")->Get<engine::ClipPlayer>();
    Frames(1, 0.01f);
    // Counted from the first frame, this ends 0.09 s short of the pay time, and the next frame
    // 0.11 s past it.
    Frames(1, managers.BiDataManager().PayTime(1) - 0.1f);
    EXPECT_FALSE(money.IsPlaying());
    Frames(1, 0.2f);
    EXPECT_TRUE(money.IsPlaying());
}

TEST_F(FloorsTest, AHintTapsAtTheButtonOfItsFloor)
{
    Open();
    // Gives the name of the button that the hint of a floor lies on, or "none" if the glove is off
    // or lies elsewhere.
    const auto pointed = [this](int floor)
    {
        const auto& hint = *Floor(floor).FindDeep("Hint");
        for (const auto& button : {fmt::format("BiLevelUpBtn{}", floor), std::string("Unlock")})
        {
            // The position alone would not tell a hint that is shown from one that is switched
            // off. World positions are compared, so it doesn't matter which nodes the two hang
            // from.
            if (hint.FindDeep("Glove")->ActiveSelf() &&
                glm::distance(hint.WorldPosition(), Floor(floor).FindDeep(button)->WorldPosition()) < 0.001f)
                return button;
        }
        return std::string("none");
    };
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::WeakGuideBusiness, BusinessType::Bi_1, false);
    // Both floors are read into one string, so a hint that also came up on the wrong floor would
    // fail here.
    EXPECT_EQ(pointed(1) + ' ' + pointed(2), "BiLevelUpBtn1 none");
    // The flag chooses the button: false led to the level-up button, true leads to Unlock on a
    // floor that is still closed.
    messages.SendMessage(MessageName::WeakGuideBusiness, BusinessType::Bi_2, true);
    EXPECT_EQ(pointed(2), "Unlock");
    // This message names no floor, so it has to clear the hints wherever they are.
    messages.SendMessage(MessageName::CloseWeakGuide);
    EXPECT_EQ(pointed(1) + ' ' + pointed(2), "none none");
}

// For those who tap on and on, and so never see a hint.
TEST_F(FloorsTest, WhatHoldsThePeopleUpBeats)
{
    Open();
    // Tells whether the face of a level-up button swells by more than 5% within one second. Each
    // call lets 2.1 s of play pass, so the order of the calls below is part of the test.
    const auto beats = [this](std::string_view place)
    {
        const auto& face = *building->FindDeep(place)->FindDeep("LevelUp")->Find("Face");
        Frames(11, 0.1f); // the last beat ends
        // The largest of ten samples counts, because a beat may be at any point of its swing when
        // the sampling starts.
        float most = 0;
        for (int i = 0; i < 10; ++i)
        {
            Frames(1, 0.1f);
            most = std::max(most, face.Scale().x);
        }
        return most > 1.05f;
    };
    // Reports 60 s in which the cashier of floor 1 had nothing to do. This stands in for a minute
    // of play without guests.
    const auto nobodyComes = [] { Workload::Instance().NoteCashier(1, false, 60); };
    managers.CurrencyManager().CashChange({1, 6}, true);
    // Money alone is no reason to beat; somebody must also be held up.
    EXPECT_FALSE(beats("Elevator"));
    nobodyComes();
    EXPECT_EQ(CustomerFlow::Bottleneck(), BusinessType::Elevator);
    EXPECT_TRUE(beats("Elevator"));
    // One place at a time is the bottleneck, so the hall keeps still while the elevator beats.
    EXPECT_FALSE(beats("Hall"));

    // One busy second does not outweigh the idle minute noted before, while the busy minute that
    // follows does.
    Workload::Instance().NoteCashier(1, true, 1); // a single guest
    EXPECT_TRUE(beats("Elevator"));
    Workload::Instance().NoteCashier(1, true, 60);
    EXPECT_FALSE(beats("Elevator"));
    nobodyComes();
    // Takes the whole purse away. The elevator is the bottleneck again, but a button that cannot
    // be paid for must not beat.
    managers.CurrencyManager().CashChange(Cash(), false);
    EXPECT_FALSE(beats("Elevator"));

    managers.CurrencyManager().CashChange({1, 6}, true);
    // Now the cashier is busy with real guests for 6 s instead of being reported busy, so the
    // game's own bookkeeping is tested as well.
    Place(BusinessType::Bi_1, 20); // they keep coming
    Frames(60, 0.1f);
    EXPECT_FALSE(beats("Elevator"));
}

TEST_F(FloorsTest, TheWayDownCallsAsLongAsTheHallCanRise)
{
    OpenUpTo(6);
    Open();
    managers.CurrencyManager().CashChange({1, 60}, true);
    // Brings the view up to floor 6, from where the way down is of use.
    MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter, BusinessType::Bi_6);
    // Buys single levels until the place reports its highest, so the test does not depend on how
    // many levels there are.
    const auto raise = [this](BusinessType type)
    {
        while (!managers.Place(type).ReachHighestLevel())
            managers.Place(type).LevelUp({1, 0, false});
    };
    const auto calls = [this]
    {
        // The idle minute is noted anew on each call, this time for floor 6, the topmost open one.
        Workload::Instance().NoteCashier(6, false, 60);
        Frames(11, 0.1f);
        // Holds in both calls: with the elevator at its highest level the hall stays the
        // bottleneck even when it cannot rise any more. Only the dot tells the two cases apart.
        EXPECT_EQ(CustomerFlow::Bottleneck(), BusinessType::Hall);
        return building->FindDeep("DownDot")->ActiveInHierarchy();
    };
    // The elevator has to come first, as it would otherwise be the one to hold people up, and the
    // hall would not be named.
    raise(BusinessType::Elevator);
    EXPECT_TRUE(calls());
    raise(BusinessType::Hall);
    EXPECT_FALSE(calls());
}

TEST_F(FloorsTest, PeopleComeAsLongAsThereIsRoom)
{
    Open();
    const auto& hall = managers.HallManager();
    const auto coolTime = static_cast<float>(hall.CoolTime());
    // A full car keeps the hall's count from shrinking, so what is counted below is exactly who
    // came in.
    Place(BusinessType::Elevator, managers.ElevatorManager().Capacity()); // it takes nobody along
    Frames(1, coolTime - 0.3f);
    EXPECT_EQ(Customers(BusinessType::Hall), 0);
    EXPECT_GT(building->FindDeep("Hall")->FindDeep("Walkers")->ChildCount(), 0); // they are on their way
    // This goes 0.1 s past the cool time, when one whole group is counted at once.
    Frames(1, 0.4f);
    EXPECT_EQ(Customers(BusinessType::Hall), hall.PersonOnceEnterNum());

    // There is room for one more. Whatever the size of the group, the count must stop at the
    // capacity and not go beyond it.
    Place(BusinessType::Hall, hall.Capacity() - 1);
    Frames(1, coolTime);
    EXPECT_EQ(Customers(BusinessType::Hall), hall.Capacity());
}

TEST_F(FloorsTest, WhatWasFullHasRoomAfterALevelUp)
{
    Open();
    // The first pair is spelled out so that the type of the list can be deduced; the braces after
    // it are converted to the same type.
    for (const auto& [type, node] : {std::pair(BusinessType::Hall, building->FindDeep("Hall")),
                                     {BusinessType::Elevator, building->FindDeep("Car")},
                                     {BusinessType::Bi_1, &Floor(1)}})
    {
        auto& place = managers.Place(type);
        const auto& count = *node->FindDeep("Customers")->GetInChildren<engine::Label>();
        // A copy, because the level-ups below change the capacity and the old number is still
        // needed for comparison.
        const int capacity = place.Capacity();
        Place(type, capacity);
        Frames(1);
        EXPECT_TRUE(count.Text().ends_with(" full")) << count.Text();
        // A level does not have to add room, so levels are bought until the capacity differs.
        while (place.Capacity() == capacity)
            place.LevelUp({1, 0, false});
        // No frame passes between the level-up and this line, so the label has to follow the
        // level-up itself and not the next update.
        EXPECT_EQ(count.Text(), std::to_string(capacity));
    }
}

TEST_F(FloorsTest, TheElevatorBringsPeopleWhereThereIsRoom)
{
    managers.BiDataManager().UnlockBi(2);
    managers.ElevatorManager().LevelUp({1, 0, false});
    Open();
    const auto& car = *building->FindDeep("Car");
    // With 30 more than fit, floor 1 stays full while its cashier serves some of them, and the car
    // has to go on to floor 2.
    Place(BusinessType::Bi_1, managers.BiDataManager().Business(1).Capacity() + 30); // stays full
    Place(BusinessType::Hall, 3);
    // Gives up after 600 frames of 0.05 s, which is 30 s of play. The loop ends in the first frame
    // with a guest on floor 2, so the three must be counted together.
    for (int i = 0; i < 600 && Customers(BusinessType::Bi_2) == 0; ++i)
        Frames(1, 0.05f);
    EXPECT_EQ(Customers(BusinessType::Bi_2), 3);
    EXPECT_EQ(Customers(BusinessType::Elevator), 0);
    // The storeys are 410 apart, so floor 2 lies at 820.
    EXPECT_NEAR(car.Position().y, 820, 3);

    // Empty, it comes down without a stop. After a restart it stands where it last arrived.
    for (int i = 0; i < 600 && car.Position().y > 3; ++i)
        Frames(1, 0.05f);
    Place(BusinessType::Hall, 4);
    // Past 420 the car has left floor 1, at 410, and is on its way to floor 2 with its riders.
    for (int i = 0; i < 600 && car.Position().y < 420; ++i)
        Frames(1, 0.05f);
    const int riding = Customers(BusinessType::Elevator);
    // More than the four may ride, since the hall goes on filling while the car comes and goes.
    EXPECT_GE(riding, 4);
    // Reload reads what is on the disk, so the state in the middle of the ride has to be written
    // first.
    CustomPrefs::SaveToDisk();
    Close();
    Reload();
    Open();
    EXPECT_EQ(Customers(BusinessType::Elevator), riding);
    // Though it was saved above 420, the car is back near floor 1, the last floor it reached, and
    // its riders are still aboard.
    EXPECT_NEAR(building->FindDeep("Car")->Position().y, 410, 30);
}

TEST_F(FloorsTest, WhoGetsOutIsWhoRode)
{
    Place(BusinessType::Hall, 2);
    Open();
    // A multiset ignores the order of the figures but keeps two of the same look apart, so a guest
    // who was swapped for another is noticed.
    const auto looksOf = [](const engine::Node& people)
    {
        std::multiset<std::string> looks;
        for (int i = 0; i < people.ChildCount(); ++i)
            looks.insert(people.Child(i).Get<CustomerItem>()->Look());
        return looks;
    };
    // Lets up to 30 s pass until two people are counted at the place. It does not fail by itself;
    // the checks at the end do.
    const auto wait = [this](BusinessType place)
    {
        for (int i = 0; i < 600 && Customers(place) < 2; ++i)
            Frames(1, 0.05f);
    };
    wait(BusinessType::Elevator);
    // Has to be taken while they ride, as these figures leave the car on floor 1.
    const auto riding = looksOf(*building->FindDeep("Car")->FindDeep("People"));
    wait(BusinessType::Bi_1);
    EXPECT_EQ(riding.size(), 2U);
    EXPECT_EQ(looksOf(*Floor(1).FindDeep("Walkers")), riding);
}

TEST_F(FloorsTest, NobodyWaitsOrRidesBesideATwin)
{
    // A roomier car brings more figures together, and so more chances for two of the same look.
    managers.ElevatorManager().LevelUp({9, 0, false});
    Open();
    // 6000 frames of 0.05 s are 300 s of play, checked after each frame.
    for (int i = 0; i < 6000; ++i)
    {
        Frames(1, 0.05f);
        // One set serves both the hall and the car, so a twin in the other place fails too. It
        // starts empty in each frame, because looks may return later.
        std::set<std::string> looks;
        for (const auto* people :
             {building->FindDeep("Hall")->FindDeep("Walkers"), building->FindDeep("Car")->FindDeep("People")})
        {
            for (const auto& person : people->Children())
                ASSERT_TRUE(looks.insert(person->Get<CustomerItem>()->Look()).second) << "in frame " << i;
        }
    }
}

// Nor does anybody meet one on a floor: in the queue, at the table or on the way out.
TEST_F(FloorsTest, NobodyMeetsATwinOnAFloor)
{
    managers.HallManager().LevelUp({9, 0, false});
    managers.ElevatorManager().LevelUp({9, 0, false});
    // Hall, elevator and floor are all raised to crowd floor 1, where a repeated look is most
    // likely to show.
    managers.BiDataManager().Business(1).LevelUp({299, 0, false});
    Open();
    for (int i = 0; i < 6000; ++i)
    {
        Frames(1, 0.05f);
        std::set<std::string> looks;
        for (const auto& person : Floor(1).FindDeep("Walkers")->Children())
            ASSERT_TRUE(looks.insert(person->Get<CustomerItem>()->Look()).second) << "in frame " << i;
    }
}

// Those for whom there is no room anywhere ride all the way.
TEST_F(FloorsTest, TheElevatorTurnsAtTheTop)
{
    Open();
    const auto& car = *building->FindDeep("Car");
    for (int top = 1; top <= 3; ++top)
    {
        managers.BiDataManager().UnlockBi(top);
        // Ten thousand guests are more than the cashier can serve during the ride. Floors of
        // earlier rounds keep their crowds, so nobody can get out below the top either.
        Place(static_cast<BusinessType>(top), 10'000);
        Place(BusinessType::Elevator, managers.ElevatorManager().Capacity());
        float highest = 0;
        // The car starts at the bottom, so its height alone would end the loop at once. It must
        // first have been above 400, just short of floor 1 at 410, and then be down again, within
        // 100 s.
        for (int i = 0; i < 2000 && (highest < 400 || car.Position().y > 3); ++i)
        {
            Frames(1, 0.05f);
            highest = std::max(highest, car.Position().y);
        }
        // Floor and car hang from different nodes; the floor's height is brought into the space of
        // the car's parent to be comparable with the car's position.
        const float floor = car.Parent()->ToLocal(Floor(top).WorldPosition()).y;
        EXPECT_NEAR(highest, floor, 3);
        EXPECT_NEAR(building->FindDeep("Storeys")->Child(top).Position().y, floor, 1) << "its number in the shaft";
        EXPECT_NEAR(car.Position().y, 0, 3);
    }
}

TEST_F(FloorsTest, PeopleAreSeenWhereTheyAreCounted)
{
    managers.BiDataManager().UnlockBi(2);
    managers.BiDataManager().Business(2).LevelUp({49, 0, false}); // a figure stands for several people
    Place(BusinessType::Bi_2, 6);
    Open();
    // Pairs the number that the game keeps for a place with the node that holds its figures. The
    // differs field adds up the seconds for which the two have disagreed without a break.
    struct Room
    {
        BusinessType place;
        const engine::Node& people;
        float differs = 0; // seconds
    };
    std::array rooms{Room{BusinessType::Hall, *building->FindDeep("Hall")->FindDeep("Walkers")},
                     Room{BusinessType::Elevator, *building->FindDeep("Car")->FindDeep("People")},
                     Room{BusinessType::Bi_1, *Floor(1).FindDeep("Walkers")},
                     Room{BusinessType::Bi_2, *Floor(2).FindDeep("Walkers")}};
    for (int i = 0; i < 4000; ++i)
    {
        Frames(1, 0.05f);
        for (auto& room : rooms)
        {
            // Only "nobody" and "somebody" are compared, because one figure may stand for several
            // people and the numbers need not match.
            const bool agrees = (Customers(room.place) > 0) == (room.people.ChildCount() > 0);
            // One frame of agreement sets the time back to zero, so short differences don't add up
            // over the 200 s.
            room.differs = agrees ? 0 : room.differs + 0.05f;
            // A second to leave, and one to come in before they count.
            ASSERT_LT(room.differs, 2) << static_cast<int>(room.place) << ": " << Customers(room.place);
        }
    }
}

TEST_F(FloorsTest, AHeldButtonBuysFasterAndFaster)
{
    Open();
    managers.CurrencyManager().CashChange({1, 10}, true);
    auto& button = engine::PressArea::Of(*building->FindDeep("BiLevelUpBtn1"));
    const auto& business = managers.BiDataManager().Business(1);
    button.OnPress(true);
    // After these 0.25 s the level is read every 0.1 s: still 1 at 0.25 s, 2 at 0.35 s, 3 at 0.55
    // s, then one more at each reading.
    Frames(25, 0.01f);
    std::vector<int> levels;
    for (int i = 0; i < 6; ++i)
    {
        levels.push_back(business.Level());
        Frames(10, 0.01f);
    }
    EXPECT_EQ(levels, (std::vector{1, 2, 2, 3, 4, 5}));
    // Since the last reading 0.1 s passed in short frames and 0.27 s in three long ones, and four
    // levels were bought. The pace follows the time and not the number of frames.
    Frames(3, 0.09f);
    EXPECT_EQ(business.Level(), 9) << "as fast on a slow machine";
    button.OnPress(false);
    const int level = business.Level();
    Frames(10);
    EXPECT_EQ(business.Level(), level);
    // The sign on the floor must show the price after the last of these purchases.
    EXPECT_EQ(Floor(1).FindDeep("Money")->Find("Price")->Get<engine::Label>()->Text(),
              managers.BiDataManager().FoodPrice(1).ToString());
}

TEST_F(FloorsTest, AFloorThatCanBePaidShinesWhileItsDishIsMissing)
{
    Open();
    // The money is there but no dish was added, so only the missing food keeps floor 2 closed.
    managers.CurrencyManager().CashChange({1, 10}, true);
    EXPECT_EQ(Floor(2).FindDeep("UnlockPlate")->Get<engine::Sprite>()->SpriteName(), "button-yellow")
        << "who taps only what is lit never learns that it is time to cook";
}

TEST_F(FloorsTest, AFloorTakesNothingUntilAllIsThereThatItAsksFor)
{
    Open();
    const auto& price = managers.BiDataManager().GetBiUnlockNeedCurrency(2);
    // Empties the purse and fills it with exactly this sum, so whatever a refused tap took would
    // show in the comparison.
    const auto tapWith = [&](const BigNumber& cash)
    {
        managers.CurrencyManager().CashChange(Cash(), false);
        managers.CurrencyManager().CashChange(cash, true);
        Tap(Floor(2), "Unlock");
        EXPECT_EQ(Cash(), cash);
        EXPECT_FALSE(managers.BiDataManager().HasPaidBi());
        EXPECT_TRUE(Floor(2).FindDeep("Unlock")->ActiveInHierarchy());
    };
    tapWith(price); // nobody knows its dish
    // With the dish known, the money is the only thing that is missing: 1% of the price.
    managers.FoodDataManager().AddDebugFood(2);
    tapWith(price * 0.99);
}

TEST_F(FloorsTest, APaidFloorOpensOnce)
{
    managers.FoodDataManager().AddDebugFood(3);
    Open();
    auto& businesses = managers.BiDataManager();
    managers.CurrencyManager().CashChange(businesses.GetBiUnlockNeedCurrency(2) * 3, true);
    // Worked out before the tap. The same sum has to be left right after paying and again when the
    // floor is open.
    const auto left = Cash() - businesses.GetBiUnlockNeedCurrency(2);
    Tap(Floor(2), "Unlock");
    EXPECT_EQ(Cash(), left);
    // The price is taken at once, but the floor opens only some frames later. In between, the
    // button has to be gone.
    EXPECT_FALSE(businesses.BiUnlocked(2));
    EXPECT_FALSE(Floor(2).FindDeep("Unlock")->ActiveInHierarchy()); // nobody pays twice
    // A message about this floor that arrives during the opening must not bring its button back.
    MessageManager::Instance().SendMessage(MessageName::UnlockNewDirector, BusinessType::Bi_2);
    EXPECT_FALSE(Floor(2).FindDeep("Unlock")->ActiveInHierarchy());
    Frames(25);
    EXPECT_TRUE(businesses.BiUnlocked(2));
    EXPECT_EQ(Cash(), left);
    EXPECT_TRUE(Floor(3).FindDeep("Unlock")->ActiveInHierarchy());
}

TEST_F(FloorsTest, AnInterruptedOpeningIsNotLost)
{
    managers.FoodDataManager().AddDebugFood(3);
    Open();
    managers.CurrencyManager().CashChange({1, 10}, true);
    Tap(Floor(2), "Unlock");
    // A few frames in, the floor is paid but not open yet.
    Frames(3);
    Close(); // to another map, and back
    Open();
    // No frame has passed since the building was opened again, so the payment is made good while
    // it opens.
    EXPECT_TRUE(managers.BiDataManager().BiUnlocked(2));

    Tap(Floor(3), "Unlock");
    const auto left = Cash();
    // Writing the levels while floor 3 is paid but not open must not wipe out the record of the
    // payment.
    managers.BiDataManager().Business(1).LevelUp({1, 0, false}); // saves the levels again
    Close();
    Reload();
    // Here the building isn't even opened again: loading the saved game is enough to open the
    // floor.
    EXPECT_TRUE(managers.BiDataManager().BiUnlocked(3));
    EXPECT_EQ(Cash(), left);
}

TEST_F(FloorsTest, SignsFollowTheLanguage)
{
    Open();
    Place(BusinessType::Hall, managers.HallManager().Capacity());
    Frames(1);
    // Reads the first label beneath the named node, looked up anew each time.
    const auto sign = [](const engine::Node& below, std::string_view name)
    { return below.FindDeep(name)->GetInChildren<engine::Label>()->Text(); };
    const auto full = [&] { return sign(*building->FindDeep("Waiting"), "Label"); };
    EXPECT_TRUE(full().ends_with(" full")) << full();
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::Spanish);
    // The signs are told of the change by this message, which is why it is sent after the new
    // language is set.
    MessageManager::Instance().SendMessage(MessageName::LanguageChange);
    Frames(1);
    EXPECT_TRUE(full().ends_with(" máx")) << full();
    EXPECT_EQ(sign(Floor(2), "Name"), "Patatas fritas");
    // The language outlives the test, so it is put back for those that follow.
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::English);
}

TEST_F(FloorsTest, DecorationsTakeTurns)
{
    // Lists the piece on the wall, the piece on the floor, and which of the two is new at this
    // level.
    const auto pieces = [](int level)
    {
        const DecorationStage stage(level);
        return fmt::format("{} {} {}", DecorationStage::NameOf("BI", stage.Wall(), "wall"),
                           DecorationStage::NameOf("BI", stage.Second(), "floor"),
                           stage.IsWallNew() ? "wall" : "floor");
    };
    EXPECT_EQ(pieces(1), "BI/wall BI/floor floor");
    EXPECT_EQ(pieces(2), "BI/1 BI/floor wall");
    EXPECT_EQ(pieces(3), "BI/1 BI/2 floor");
    // From level 2 on, level n brings piece n - 1, odd ones on the wall and even ones on the
    // floor. Level 4 hangs up 3 in place of 1 and leaves 2 lying.
    EXPECT_EQ(pieces(4), "BI/3 BI/2 wall");
    EXPECT_EQ(pieces(5), "BI/3 BI/4 floor");
}

// Wherever the view comes to rest by itself, on any screen.
TEST_F(FloorsTest, TheNextFloorIsSeenWholeOrNotAtAll)
{
    constexpr float siteHeight = 192, slabHeight = 24;
    for (int open = 1; open <= 5; ++open)
    {
        managers.BiDataManager().UnlockBi(open);
        for (const int height : {1920, 2160, 2220, 2400})
        {
            // Set before the building opens, so that it is laid out for this height from the
            // start.
            engine::Screen::Current().height = height;
            Open();
            const auto& view = *building->FindDeep("Scroll");
            const auto expectRest = [&](std::string_view place)
            {
                // 1.2 s, in which the view comes to rest.
                Frames(40, 0.03f);
                const float top = view.ToLocal(building->FindDeep("Roof")->ToWorld({0, 205, 0})).y;
                // How much of the next floor's site lies above the upper edge of the window, in
                // the units of the view.
                const float hidden = top - view.Get<engine::Panel>()->Window().top;
                // Either less than 1 is cut off, or more than 192 - 24 - 1 = 167, which leaves no
                // more than about the slab in sight. A site cut in the middle, say at 80, fails.
                EXPECT_TRUE(hidden < 1 || hidden > siteHeight - slabHeight - 1)
                    << open << " floors, " << height << " high, " << place << ": " << hidden;
            };
            // The open floors and the site of the next one.
            EXPECT_EQ(building->FindDeep("Businesses")->ChildCount(), open + 1);
            expectRest("at the start");
            // With five floors open this is floor 3; with up to three it is floor 1.
            MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter,
                                                   static_cast<BusinessType>(std::max(open - 2, 1)));
            expectRest("at a floor that a tutorial shows");
            Close();
        }
    }
    // The screen is shared by the whole program, so later tests need its defaults back.
    engine::Screen::Current() = {};
}

TEST_F(FloorsTest, AFloorThatOpensIsShownUnlessThePlayerHasGoneOn)
{
    managers.FoodDataManager().AddDebugFood(9);
    for (int floor = 1; floor <= 6; ++floor)
        managers.BiDataManager().UnlockBi(floor);
    Open();
    Frames(3);
    const auto height = [&] { return building->FindDeep("Scroll")->Get<engine::Panel>()->ClipOffset().y; };
    // What the player does while a floor opens: nothing, a tap on Down, or a push at the view. The
    // three take floors 7, 8 and 9 in turn.
    const std::vector<std::function<void()>> moves{
        [] {},
        [&] { Tap(*building, "Down"); },
        [&] { building->FindDeep("Scroll")->Get<engine::ScrollView>()->Push(-3); },
    };
    for (int floor = 7; const auto& move : moves)
    {
        // Starts two floors below the one to be opened, so that the view has some way to go up.
        MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter,
                                               static_cast<BusinessType>(floor - 2));
        Frames(1);
        managers.CurrencyManager().CashChange(managers.BiDataManager().GetBiUnlockNeedCurrency(floor), true);
        Tap(Floor(floor), "Unlock");
        Frames(3);
        // Read after the opening has begun and before the player moves, so both the view's own way
        // and the player's count against it.
        const float former = height();
        move();
        Frames(25);
        EXPECT_TRUE(managers.BiDataManager().BiUnlocked(floor));
        // Only floor 7, where the player keeps still, may pull the view up. For 8 and 9 the view
        // must not end higher than it was.
        EXPECT_EQ(height() > former, floor == 7) << floor;
        ++floor;
    }

    managers.FoodDataManager().AddDebugFood(10);
    managers.CurrencyManager().CashChange(managers.BiDataManager().GetBiUnlockNeedCurrency(10), true);
    // Paid without a tap on its button, and the building closes before a frame has passed.
    EXPECT_TRUE(managers.BiDataManager().PayUnlock(10));
    Close(); // to another map, and back
    Open();
    Frames(25);
    EXPECT_TRUE(managers.BiDataManager().BiUnlocked(10));
    // The floor still opens after the return, but the view stays at the bottom, where it starts.
    EXPECT_EQ(height(), 0);
}

TEST_F(FloorsTest, AWindowWithRoomForTheWholeBuildingShowsIt)
{
    Open();
    const auto& view = *building->FindDeep("Scroll");
    const auto height = [&] { return view.Get<engine::Panel>()->ClipOffset().y; };
    // Moves the view up first; at the bottom the check after the resize would prove nothing.
    view.Get<engine::ScrollView>()->Push(1);
    Frames(40, 0.03f);
    EXPECT_GT(height(), 100);
    engine::Screen::Current().height = 3000;
    Frames(2);
    // Nobody scrolls here: the taller window alone must bring the view back to the bottom.
    EXPECT_EQ(height(), 0);
    engine::Screen::Current() = {};
}

// Its button lies above those at the foot of the screen, however far up the player is.
TEST_F(FloorsTest, TheElevatorCanBeImprovedFromEveryFloor)
{
    managers.BiDataManager().UnlockBi(6);
    Open();
    const auto& button = *building->FindDeep("Control")->FindDeep("LevelUp");
    for (const int floor : {6, 3, 1})
    {
        MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter,
                                               static_cast<BusinessType>(floor));
        Frames(40, 0.03f);
        // World positions are turned into screen units, with 0 at the middle. The button has to
        // lie between -560, which is 400 above -960, and the middle.
        const float height = button.WorldPosition().y * engine::Screen::unitsPerWorld;
        EXPECT_GT(height, -960 + 400) << floor;
        EXPECT_LT(height, 0) << floor;
    }
}

} // namespace

} // namespace game
