/*
 * Tests how messages reach their listeners: in which order, what happens when a listener changes
 * the list, dies or throws during a delivery, and how values are read from a message. Listeners
 * append a letter to a common string, so that one comparison shows who heard what and when. The
 * last test does the same for items, which are registered through the shared manager as they start
 * and end.
 */
#include "engine/Scene.h"
#include "foundation/BusinessType.h"
#include "ui/ItemBase.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

class MessageTest : public Scene
{
protected:
    // Writes its name down for each message, and then does what it is told.
    struct Ear final : MessageListener
    {
        Ear(MessageTest& test, char name) : test(test), name(name) {}
        void HandleMessage(const MessageBody& message) override
        {
            // The name comes before the action, so what the action sets off is written after it.
            test.heard += name;
            if (then)
                then(message);
        }

        MessageTest& test;
        char name;
        std::function<void(const MessageBody&)> then;
    };

    void Register(Ear& ear) { bus.RegisterMessage(MessageName::CashChange, ear); }
    void Remove(Ear& ear) { bus.RemoveMessageListener(MessageName::CashChange, ear); }
    // Hands over the names heard in this delivery and empties the string for the next one.
    std::string Send()
    {
        bus.SendMessage(MessageName::CashChange);
        return std::exchange(heard, {});
    }

    MessageManager bus;
    std::string heard;
    Ear a{*this, 'a'}, b{*this, 'b'}, c{*this, 'c'};
};

TEST_F(MessageTest, GoesToAllInTheOrderOfTheirRegistration)
{
    EXPECT_EQ(Send(), "");
    // Registering twice is allowed and means hearing twice.
    for (auto* ear : {&a, &b, &a, &c})
        Register(*ear);
    EXPECT_EQ(Send(), "abac");
    Remove(a); // the later one
    EXPECT_EQ(Send(), "abc");
    // Whoever leaves and comes back stands at the end.
    Remove(b);
    Register(b);
    EXPECT_EQ(Send(), "acb");
    // The second removal of c finds nothing and must do no harm.
    for (auto* ear : {&a, &b, &c, &c})
        Remove(*ear);
    EXPECT_FALSE(bus.HasMessageListener(MessageName::CashChange));
}

TEST_F(MessageTest, ADeliveryIsNotDisturbedByWhatItCauses)
{
    Register(a);
    Register(b);
    a.then = [this](const MessageBody&)
    {
        // The delivery under way keeps to the listeners it began with: b still hears it, and c has
        // to wait for the next.
        Remove(b);
        Register(c);
        a.then = {};
    };
    EXPECT_EQ(Send(), "ab");
    EXPECT_EQ(Send(), "ac");

    // Now a and c listen to the one message and b to the other. What a sends while it listens is
    // delivered at once, so b is heard before c.
    bus.RegisterMessage(MessageName::CoinsChange, b);
    a.then = [this](const MessageBody&) { bus.SendMessage(MessageName::CoinsChange); };
    EXPECT_EQ(Send(), "abc");
}

TEST_F(MessageTest, WhoIsGoneHearsNothingMore)
{
    // An optional, so that the listener can be destroyed in the middle of a delivery. Unlike b in
    // the test before, which was removed but still lived, it must not be called any more.
    std::optional<Ear> gone(std::in_place, *this, 'x');
    for (auto* ear : {&a, &*gone, &b})
        Register(*ear);
    a.then = [&](const MessageBody&)
    {
        Remove(*gone);
        gone.reset();
    };
    EXPECT_EQ(Send(), "ab");
}

TEST_F(MessageTest, AFailureStaysWithItsListener)
{
    Register(a);
    Register(b);
    a.then = [](const MessageBody&) { throw std::runtime_error("oops"); };
    // The exception of a neither keeps the message from b nor reaches the sender; it ends up as
    // one entry in errors.
    EXPECT_EQ(Send(), "ab");
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(MessageTest, CarriesValues)
{
    Register(a);
    a.then = [](const MessageBody& message)
    {
        // An enum can be read as itself or as its number, a double as a float and a literal as a
        // string. A bool read as an int throws, and so does a place beyond the last value.
        EXPECT_EQ(message.Get<BusinessType>(0), BusinessType::Hall);
        EXPECT_EQ(message.Get<int>(0), static_cast<int>(BusinessType::Hall));
        EXPECT_TRUE(message.Get<bool>(1));
        EXPECT_EQ(message.Get<std::string>(2), "x");
        EXPECT_EQ(message.Get<float>(3), 1.5f);
        EXPECT_EQ(message.Get<std::vector<std::string>>(4).size(), 2u);
        EXPECT_THROW(message.Get<int>(1), std::exception);
        EXPECT_THROW(message.Get<int>(5), std::exception);
    };
    bus.SendMessage(MessageName::CashChange, BusinessType::Hall, true, "x", 1.5, std::vector<std::string>{"1", "2"});
    // The bus catches what a listener throws, so a Get that failed unexpectedly would show only
    // here.
    EXPECT_EQ(errors, std::vector<std::string>());
}

// Writes a letter for each call it gets. It sends the message itself while it starts and while it
// ends, to show that it does not hear it at either time.
struct Item : ItemBase
{
    std::vector<MessageName> AddMessage() override { return {MessageName::CashChange}; }
    void HandleMessage(const MessageBody&) override { life += 'm'; }
    void OnItemAwake() override { life += 'a'; }
    void OnItemInit() override
    {
        life += 'i';
        Send();
    }
    void OnItemUpdate() override { life += 'u'; }
    void OnItemFixedUpdate() override { life += 'f'; }
    void OnItemDestroy() override
    {
        life += 'd';
        Send();
    }

    static void Send() { MessageManager::Instance().SendMessage(MessageName::CashChange); }

    // Static, because it is still read when the item is gone.
    static inline std::string life;
};

TEST_F(MessageTest, ReachesItemsFromTheirStartToTheirEnd)
{
    Item::life.clear();
    auto& node = world.Root().AddChild("Item");
    node.Add<Item>();
    // Too early: the item has not started yet, so no "m" comes of it.
    Item::Send();
    Frames(1, 0.02f);
    EXPECT_EQ(Item::life, "aifu");
    node.SetActive(false);
    Frames(1);
    // A node that is switched off gets no more updates, but its item still hears messages.
    Item::Send();
    EXPECT_EQ(Item::life, "aifum");
    node.Destroy();
    Frames(1);
    Item::Send();
    EXPECT_EQ(Item::life, "aifumd");
}

} // namespace

} // namespace game
