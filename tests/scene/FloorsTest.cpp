// What goes on in the building by itself, and what becomes of a payment that something interrupts.
#include "engine/widgets/Label.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "scene/Building.h"
#include "scene/Decoration.h"
#include "ui/LocalLanguageSelection.h"

namespace game
{

namespace
{

using FloorsTest = BuildingTest;

TEST_F(FloorsTest, TheCashierTakesOneCustomerAtATime)
{
    Open();
    Place(BusinessType::Bi_1, 5);
    const auto pay = managers.BiDataManager().GetCurBiDataInfo(1);
    const auto paid = [&, before = Cash()] { return (Cash() - before) / pay.FoodPrice; };
    Frames(1);
    Frames(1, pay.PayTime - 0.1f);
    EXPECT_EQ(paid(), 0);
    Frames(1, 0.2f);
    EXPECT_EQ(paid(), 1);
    Frames(1, 3 * pay.PayTime); // a long frame is not made up for
    EXPECT_EQ(paid(), 2);
    Frames(1, pay.PayTime - 0.1f);
    EXPECT_EQ(paid(), 2);
}

TEST_F(FloorsTest, PeopleComeAsLongAsThereIsRoom)
{
    Open();
    const auto& hall = managers.HallManager();
    const auto coolTime = static_cast<float>(hall.CoolTime());
    Place(BusinessType::Elevator, managers.ElevatorManager().Capacity()); // it takes nobody along
    Frames(1, coolTime - 0.3f);
    EXPECT_EQ(Customers(BusinessType::Hall), 0);
    EXPECT_GT(building->FindDeep("Hall")->FindDeep("Walkers")->ChildCount(), 0); // they are on their way
    Frames(1, 0.4f);
    EXPECT_EQ(Customers(BusinessType::Hall), hall.PersonOnceEnterNum());

    Place(BusinessType::Hall, hall.Capacity() - 1);
    Frames(1, coolTime);
    EXPECT_EQ(Customers(BusinessType::Hall), hall.Capacity());
}

TEST_F(FloorsTest, TheElevatorBringsPeopleWhereThereIsRoom)
{
    managers.BiDataManager().UnlockBi(2);
    Open();
    const auto& car = *building->FindDeep("Car");
    Place(BusinessType::Bi_1, managers.BiDataManager().Business(1).Capacity() + 30); // stays full
    Place(BusinessType::Hall, 3);
    for (int i = 0; i < 600 && Customers(BusinessType::Bi_2) == 0; ++i)
        Frames(1, 0.05f);
    EXPECT_EQ(Customers(BusinessType::Bi_2), 3);
    EXPECT_EQ(Customers(BusinessType::Elevator), 0);
    EXPECT_NEAR(car.Position().y, 820, 3);

    // Empty, it comes down without a stop. After a restart it stands where it last arrived.
    for (int i = 0; i < 600 && car.Position().y > 3; ++i)
        Frames(1, 0.05f);
    Place(BusinessType::Hall, 4);
    for (int i = 0; i < 600 && car.Position().y < 420; ++i)
        Frames(1, 0.05f);
    const int riding = Customers(BusinessType::Elevator);
    EXPECT_GE(riding, 4);
    CustomPrefs::SaveToDisk();
    Close();
    Reload();
    Open();
    EXPECT_EQ(Customers(BusinessType::Elevator), riding);
    EXPECT_NEAR(building->FindDeep("Car")->Position().y, 410, 30);
}

TEST_F(FloorsTest, APaidFloorOpensOnce)
{
    Open();
    auto& businesses = managers.BiDataManager();
    managers.CurrencyManager().CashChange(businesses.GetBiUnlockNeedCurrency(2) * 3, true);
    const auto left = Cash() - businesses.GetBiUnlockNeedCurrency(2);
    Tap(Floor(2), "Unlock");
    EXPECT_EQ(Cash(), left);
    EXPECT_FALSE(businesses.BiUnlocked(2));
    EXPECT_FALSE(Floor(2).FindDeep("Unlock")->ActiveInHierarchy()); // nobody pays twice
    MessageManager::Instance().SendMessage(MessageName::UnlockNewDirector, BusinessType::Bi_2);
    EXPECT_FALSE(Floor(2).FindDeep("Unlock")->ActiveInHierarchy());
    Frames(25);
    EXPECT_TRUE(businesses.BiUnlocked(2));
    EXPECT_EQ(Cash(), left);
    EXPECT_TRUE(Floor(3).FindDeep("Unlock")->ActiveInHierarchy());
}

TEST_F(FloorsTest, AnInterruptedOpeningIsNotLost)
{
    Open();
    managers.CurrencyManager().CashChange({1, 10}, true);
    Tap(Floor(2), "Unlock");
    Frames(3);
    Close(); // to another map, and back
    Open();
    EXPECT_TRUE(managers.BiDataManager().BiUnlocked(2));

    Tap(Floor(3), "Unlock");
    const auto left = Cash();
    managers.BiDataManager().Business(1).LevelUp({1, 0, false}); // saves the levels again
    Close();
    Reload();
    EXPECT_TRUE(managers.BiDataManager().BiUnlocked(3));
    EXPECT_EQ(Cash(), left);
}

TEST_F(FloorsTest, SignsFollowTheLanguage)
{
    Open();
    Place(BusinessType::Hall, managers.HallManager().Capacity());
    const auto sign = [](const engine::Node& below, std::string_view name)
    { return below.FindDeep(name)->GetInChildren<engine::Label>()->Text(); };
    const auto full = [&] { return sign(*building->FindDeep("Waiting"), "Label"); };
    EXPECT_TRUE(full().ends_with(" full")) << full();
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::Spanish);
    MessageManager::Instance().SendMessage(MessageName::LanguageChange);
    Frames(1);
    EXPECT_TRUE(full().ends_with(" lleno")) << full();
    EXPECT_EQ(sign(Floor(2), "Name"), "Patatas fritas");
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::English);
}

TEST_F(FloorsTest, DecorationsTakeTurns)
{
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
    EXPECT_EQ(pieces(4), "BI/3 BI/2 wall");
    EXPECT_EQ(pieces(5), "BI/3 BI/4 floor");
}

} // namespace

} // namespace game
