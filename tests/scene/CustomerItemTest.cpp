// Where people walk, and how long it takes them.
#include "scene/CustomerItem.h"

#include <glm/geometric.hpp>

#include "scene/Building.h"

namespace game
{

namespace
{

class CustomerItemTest : public BuildingTest
{
protected:
    CustomerItem& NewCustomer() { return CustomerMoveController::Instance().GetNewCustomerItem<CustomerItem>(room); }
    // The seconds until the customer no longer moves.
    float Walk(const CustomerItem& customer)
    {
        float seconds = 0;
        // The depth of 1 differs from where customers walk, so at least one frame is run. The
        // result includes the last step of 0.02 seconds, in which nothing moved.
        for (engine::Vec3 former{0, 0, 1}; former != customer.Host().Position(); seconds += 0.02f)
        {
            former = customer.Host().Position();
            Frames(1, 0.02f);
        }
        return seconds;
    }
    // Nobody stops at the very point.
    static void ExpectAt(const CustomerItem& customer, float x, float y)
    {
        EXPECT_LE(glm::distance(customer.Host().Position(), {x, y, 0}), 2) << x;
    }
    static bool LooksRight(const CustomerItem& customer) { return customer.Host().Rotation().y == 180; }

    engine::Node& room = world.Root().AddChild("Room");
};

TEST_F(CustomerItemTest, WalksFromTheDoorToAFloor)
{
    auto& person = NewCustomer();
    person.EnterHall(3);
    EXPECT_NEAR(Walk(person), CustomerMoveController::ENTER_HALL_TIME, 0.1f);
    ExpectAt(person, -115, -40);
    person.HallMoveToEl(1);
    Walk(person);
    ExpectAt(person, -245, -40);

    // Whoever has little time hurries.
    person.EnterEl(1, 0.5f);
    // With half a second left, the walk is sped up to fit.
    EXPECT_NEAR(Walk(person), 0.5f, 0.1f);
    ExpectAt(person, 0, 14);
    EXPECT_TRUE(LooksRight(person));
    person.ElUnLoad(1, 10);
    // Ten seconds are allowed, but they are a limit and not a pace: the walk ends in under one.
    EXPECT_LT(Walk(person), 1);
    ExpectAt(person, 104, 8);

    // Nobody walks on in the shaft of a car that is gone.
    person.EnterEl(1, 10);
    Walk(person);
    person.ElUnLoad(1, 0.05f);
    // There is no Walk before this check: with so little time left, the customer must already be
    // there.
    ExpectAt(person, 104, 8);
}

TEST_F(CustomerItemTest, WalksInEveryFrameAndNeverTooFar)
{
    auto& person = NewCustomer();
    person.LineUpHall(1);
    person.HallMoveToEl(4);
    for (int frame = 1; frame <= 12; ++frame)
    {
        Frames(1, 1 / 60.0f);
        // 2.5 units in a sixtieth of a second are 150 a second, so after 12 frames the customer
        // has gone 30, from -245 to -215.
        EXPECT_NEAR(person.Host().Position().x, -245 + 2.5f * static_cast<float>(frame), 0.01f);
    }
    // At that speed 30 seconds would carry him 4500 units, but he must stop at his goal.
    Frames(1, 30); // a stall
    ExpectAt(person, -50, -40);
}

TEST_F(CustomerItemTest, EatsAndLeaves)
{
    auto& alone = NewCustomer();
    alone.BusinessLoad(1);
    Walk(alone);
    ExpectAt(alone, 0, 0);
    EXPECT_TRUE(LooksRight(alone));
    alone.MoveToEat(1, false);
    // Alone he sits at 250 and looks left; the partner below takes the place at 420 and looks back
    // at him.
    Walk(alone);
    ExpectAt(alone, 250, 10);
    EXPECT_FALSE(LooksRight(alone));

    auto& partner = NewCustomer();
    partner.BusinessLoad(1);
    // Called while the partner is still walking in, so the new goal has to replace the old one.
    partner.MoveToEat(1, true);
    Walk(partner);
    ExpectAt(partner, 420, 10);
    EXPECT_TRUE(LooksRight(partner));
    partner.BusinessUnLoad();
    alone.BusinessUnLoad();
    Frames(25);
    // Those who have left must be gone from the room, not just hidden in it.
    EXPECT_EQ(room.ChildCount(), 0);
    EXPECT_TRUE(errors.empty());
}

} // namespace

} // namespace game
