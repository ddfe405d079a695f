// The numbers of customers, and what is announced of them.
#include "game/building/CustomerManager.h"

#include "game/Game.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

using enum MessageName;

// Adds and removes customers and turns each result into one short text, the new number followed by
// what was announced. Add and Take change the count through CustomerManager, and Report then reads
// it and empties the announcements. The second test looks at the saved numbers of each map.
class CustomerManagerTest : public GameTest
{
protected:
    CustomerManager& Customers() { return managers.CustomerManager(); }

    // How many are there then, and what was announced.
    std::string Add(BusinessType place, int number, int capacity)
    {
        Customers().AddBiCustomer(place, number, capacity);
        return Report(place);
    }
    std::string Take(BusinessType place, int number)
    {
        Customers().MinusCustomer(place, number);
        return Report(place);
    }

private:
    std::string Report(BusinessType place)
    {
        auto report = std::to_string(Customers().CurCustomerNum(place));
        // The names appear as their enum numbers and in order of arrival, so inserting a message
        // into the enum changes the expected texts.
        for (const auto name : announced.Take())
            report += fmt::format(" {}", static_cast<int>(name));
        return report;
    }

    Announcements announced{{CustomerNumberChange, ElCustomerNumberChange, BiCustomerStateChange}};
};

TEST_F(CustomerManagerTest, CountsAndAnnounces)
{
    using enum BusinessType;
    // 7 comes with each change of number, 41 when a business fills from empty or becomes empty,
    // and 8 only for the elevator.
    EXPECT_EQ(Add(Bi_5, 8, 10), "8 7 41");
    // 8 + 3 would be 11, but the capacity holds it at 10.
    EXPECT_EQ(Add(Bi_5, 3, 10), "10 7");
    EXPECT_TRUE(Customers().IsFull(Bi_5, 10) && Customers().IsNotFull(Bi_5, 11));
    // A smaller capacity even cuts down those already there, from 10 to 9.
    EXPECT_EQ(Add(Bi_5, 1, 9), "9 7");
    EXPECT_EQ(Take(Bi_5, 8), "1 7");
    EXPECT_EQ(Take(Bi_5, 1), "0 7 41");
    EXPECT_EQ(Add(Hall, 3, 10), "3 7");
    EXPECT_EQ(Add(Elevator, 3, 10), "3 7 8");
    // Taking 5 from 3 leaves 0, not a negative number.
    EXPECT_EQ(Take(Elevator, 5), "0 7 8");
    EXPECT_TRUE(Customers().IsFull(Bi_6, 0)); // a closed floor takes nobody
}

TEST_F(CustomerManagerTest, RemembersThem)
{
    Add(BusinessType::Hall, 4, 10);
    Add(BusinessType::Bi_30, 2, 10);
    Enter(SceneId::Scene2);
    EXPECT_TRUE(Customers().IsEmpty(BusinessType::Hall));
    Reload();
    Enter(SceneId::Main);
    EXPECT_EQ(Customers().CurCustomerNum(BusinessType::Hall), 4);
    EXPECT_EQ(MapSaves().CustomerSaveStr.Get(), R"({"-1":4,"30":2})");

    // The largest int: adding one more must not overflow, and the capacity brings the number back
    // to 10.
    MapSaves().CustomerSaveStr.Set(R"({"-1":2147483647})");
    Reload();
    EXPECT_EQ(Add(BusinessType::Hall, 1, 10), "10 7");
}

} // namespace

} // namespace game
