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

TEST_F(CustomerItemTest, QueuesInTheHall)
{
    auto& first = NewCustomer();
    first.EnterHall(3);
    EXPECT_NEAR(Walk(first), 1, 0.1f);
    ExpectAt(first, -115, -40);
    first.HallMoveToEl(1);
    EXPECT_NEAR(Walk(first), 2, 0.1f);
    ExpectAt(first, -245, -40);
    first.HallUnload();
    Frames(11);
    EXPECT_EQ(room.ChildCount(), 0); // back in the pool
}

TEST_F(CustomerItemTest, EatsAndLeaves)
{
    auto& alone = NewCustomer();
    alone.BusinessLoad(1, "");
    EXPECT_FALSE(alone.CustomerId().empty());
    EXPECT_NEAR(Walk(alone), 0.8f, 0.1f);
    ExpectAt(alone, 0, 0);
    alone.MoveToEat(1, false);
    Walk(alone);
    ExpectAt(alone, 250, 10);
    EXPECT_FALSE(LooksRight(alone));

    auto& partner = NewCustomer();
    partner.BusinessLoad(1, "1");
    partner.MoveToEat(1, true);
    Walk(partner);
    ExpectAt(partner, 420, 10);
    EXPECT_TRUE(LooksRight(partner));
    partner.BusinessUnLoad();
    alone.BusinessUnLoad();
    Frames(12);
    EXPECT_EQ(room.ChildCount(), 0);
    EXPECT_TRUE(errors.empty());
}

TEST_F(CustomerItemTest, StandsInRowsInTheElevator)
{
    std::string places;
    for (int place = 1; place <= 5; ++place)
    {
        auto& rider = NewCustomer();
        rider.EnterEl(5, place, "1");
        places += fmt::format("{} {}, ", rider.Host().Position().x, rider.Host().Position().y);
    }
    EXPECT_EQ(places, "30 0, 0 0, -30 0, 15 16, -15 16, ");
}

} // namespace

} // namespace game
