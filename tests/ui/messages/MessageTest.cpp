/*
 * Checks how messages travel from a sender to its listeners, and when a listener starts and stops
 * hearing them. The listeners append to a string when they are called, and the tests compare that
 * string, so it shows the order of the calls too. Sending calls the listeners before it returns,
 * so frames are needed just for the item that lives in the scene. The message manager is one
 * shared instance, so a listener must be gone when its test ends.
 */
#include "engine/Scene.h"
#include "foundation/towns/BusinessType.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

class MessageTest : public Scene
{
protected:
    // Writes its name down for each message, and then does what it is told.
    struct Ear : MessageListener
    {
        Ear(MessageTest& test, char name)
        {
            On(MessageName::CashChange,
               [this, &test, name]
               {
                   // then is copied because it may replace itself or destroy this Ear while it
                   // runs. The copy keeps the running function alive, and nothing of the Ear is
                   // touched afterwards.
                   test.heard += name;
                   if (const auto now = then) // it may change itself
                       now();
               });
        }

        std::function<void()> then;
    };

    std::string Send()
    {
        MessageManager::Instance().SendMessage(MessageName::CashChange);
        return std::exchange(heard, {});
    }

    std::string heard;
};

TEST_F(MessageTest, GoesToAllInTheOrderOfTheirRegistration)
{
    EXPECT_EQ(Send(), "");
    Ear a(*this, 'a');
    std::optional<Ear> b(std::in_place, *this, 'b');
    const Ear c(*this, 'c');
    EXPECT_EQ(Send(), "abc");
    // emplace ends the old b and registers a new one, which goes to the end: abc becomes acb.
    b.emplace(*this, 'b');
    EXPECT_EQ(Send(), "acb");
    a.RemoveMessages();
    b.reset();
    EXPECT_EQ(Send(), "c");
}

// A listener may begin, end others and itself, and send.
TEST_F(MessageTest, ADeliveryIsNotDisturbedByWhatItCauses)
{
    Ear a(*this, 'a');
    std::optional<Ear> b(std::in_place, *this, 'b'), c;
    a.then = [&]
    {
        a.then = {};
        b.reset();
        c.emplace(*this, 'c');
    };
    EXPECT_EQ(Send(), "a"); // who is gone is called no more, and who is new not yet
    // a writes a, c writes c, ends itself and sends again, and only a is left to hear that: aca.
    c->then = [&]
    {
        c.reset();
        MessageManager::Instance().SendMessage(MessageName::CashChange);
    };
    EXPECT_EQ(Send(), "aca"); // also not by what it sends after its end
    a.then = [&]
    {
        // Cleared before it sends, or the nested message would call it again without end.
        a.then = {};
        MessageManager::Instance().SendMessage(MessageName::CashChange);
    };
    EXPECT_EQ(Send(), "aa");
}

TEST_F(MessageTest, AFailureStaysWithItsListener)
{
    Ear a(*this, 'a');
    const Ear b(*this, 'b');
    // The exception ends up among the errors, and b still gets its turn.
    a.then = [] { throw std::runtime_error("oops"); };
    EXPECT_EQ(Send(), "ab");
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(MessageTest, CarriesValues)
{
    struct Reader : MessageListener
    {
        Reader()
        {
            On(MessageName::CashChange,
               [this](BusinessType place, bool added, const std::string& text, float number,
                      const std::vector<engine::Ref<engine::Node>>& list, const BigNumber& amount)
               {
                   read = fmt::format("{} {} {} {} {} {}", static_cast<int>(place), added, text, number, list.size(),
                                      amount.ToString());
               });
            On(MessageName::CoinsChange, [](int) {}); // is sent without one
        }
        std::string read;
    };
    auto& bus = MessageManager::Instance();
    EXPECT_FALSE(bus.HasMessageListener(MessageName::CoinsChange));
    const Reader reader;
    EXPECT_TRUE(bus.HasMessageListener(MessageName::CoinsChange));
    // The values are converted to what the reader asks for, as 1.5 to a float and a literal to a
    // string. The seventh is left over and does no harm.
    bus.SendMessage(MessageName::CashChange, BusinessType::Hall, true, "x", 1.5,
                    std::vector<engine::Ref<engine::Node>>(2), BigNumber(7), "more than it reads");
    EXPECT_EQ(reader.read, "-1 true x 1.5 2 7");
    EXPECT_TRUE(errors.empty());
    // The listener asks for an int. One message has no value and the other a text, and each adds
    // an error.
    bus.SendMessage(MessageName::CoinsChange);
    bus.SendMessage(MessageName::CoinsChange, "no number");
    EXPECT_EQ(errors.size(), 2u);
}

TEST_F(MessageTest, TellsWhoSentIt)
{
    struct Reader : MessageListener
    {
        Reader()
        {
            On(MessageName::ClickAvatar, [this](const MessageBody& message)
               { read = fmt::format("{} {}", message.sender ? message.sender->Name() : "", message.Get<int>(0)); });
        }
        std::string read;
    };
    const Reader reader;
    auto& bus = MessageManager::Instance();
    bus.SendMessageFrom(world.Root().AddChild("Zoe"), MessageName::ClickAvatar, 3);
    EXPECT_EQ(reader.read, "Zoe 3");
    bus.SendMessage(MessageName::ClickAvatar, 4);
    EXPECT_EQ(reader.read, " 4");
}

class TestItem final : public ItemBase
{
public:
    static void Send() { MessageManager::Instance().SendMessage(MessageName::CashChange); }

    // Static, since it is read after the item is destroyed.
    static inline std::string life;

private:
    void OnItemAwake() override { life += 'a'; }
    void OnItemInit() override
    {
        life += 'i';
        On(MessageName::CashChange, [] { life += 'm'; });
    }
    void OnItemUpdate() override { life += 'u'; }
    void OnItemFixedUpdate() override { life += 'f'; }
    void OnItemDestroy() override
    {
        life += 'd';
        // Shows that the item no longer hears anything by now: life ends in d, with no m after it.
        Send();
    }
};

TEST_F(MessageTest, ReachesItemsFromTheirStartToTheirEnd)
{
    TestItem::life.clear();
    auto& node = world.Root().AddChild("Item");
    node.Add<TestItem>();
    // The item listens from OnItemInit on, which waits for the first frame, so this message leaves
    // no m.
    TestItem::Send();
    Frames(1, 0.02f);
    EXPECT_EQ(TestItem::life, "aifu");
    node.SetActive(false);
    Frames(1);
    // Switched off, the item gets no updates but still hears messages.
    TestItem::Send();
    EXPECT_EQ(TestItem::life, "aifum");
    node.Destroy();
    Frames(1);
    TestItem::Send();
    EXPECT_EQ(TestItem::life, "aifumd");
}

} // namespace

} // namespace game
