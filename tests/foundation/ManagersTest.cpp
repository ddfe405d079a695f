// Singletons and dispatchers.
#include <atomic>
#include <thread>

#include "engine/Scene.h"
#include "foundation/MonoSingleton.h"
#include "foundation/Singleton.h"
#include "foundation/ThreadDispatcher.h"

namespace game
{

namespace
{

struct Late : Singleton<Late>
{
    // The first try fails. The next one sleeps, so that the second thread is likely to come while
    // the object is still being made.
    Late()
    {
        if (++tries == 1)
            throw std::runtime_error("not yet");
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    static inline std::atomic<int> tries = 0;
};

TEST(SingletonTest, TriesAgainAndIsMadeOnce)
{
    EXPECT_THROW(Late::Instance(), std::runtime_error);
    const Late* seen[2] = {};
    std::thread one([&] { seen[0] = &Late::Instance(); });
    std::thread other([&] { seen[1] = &Late::Instance(); });
    one.join();
    other.join();
    EXPECT_EQ(seen[0], seen[1]);
    // One failed try and one good one; a count of 3 would mean that both threads had made an
    // object.
    EXPECT_EQ(Late::tries, 2);
}

struct Jukebox : MonoSingleton<Jukebox>
{
    static constexpr std::string_view objectName = "Jukebox";
};

class SceneManagersTest : public Scene
{
};

TEST_F(SceneManagersTest, LiveInTheScene)
{
    auto& made = Jukebox::Instance();
    EXPECT_EQ(made.Host().Name(), "Jukebox");
    EXPECT_EQ(&Jukebox::Instance(), &made);

    made.Host().Destroy();
    // A node of the right name is taken as host even below Room, and it is still the host after a
    // scene change.
    auto& node = world.Root().AddChild("Room").AddChild("Jukebox");
    EXPECT_EQ(&Jukebox::Instance().Host(), &node);
    world.SetSceneLoader([](auto&&...) { return true; });
    world.LoadScene("Next");
    Frames(1);
    EXPECT_EQ(&Jukebox::Instance().Host(), &node);

    node.Destroy();
    auto& first = world.Root().AddChild("A").Add<Jukebox>();
    // The second component is reported as an error, and the first stays the instance.
    world.Root().AddChild("B").Add<Jukebox>();
    EXPECT_EQ(&Jukebox::Instance(), &first);
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(SceneManagersTest, RunWhatWasEnqueued)
{
    // Unlike Jukebox, the dispatcher is not made on demand: it must be put into the scene before
    // anyone asks for it.
    EXPECT_THROW(MainThreadDispatcher::Instance(), std::logic_error);
    world.Root().AddChild("Start").Add<MainThreadDispatcher>();
    auto& dispatcher = MainThreadDispatcher::Instance();

    std::string order;
    std::thread(
        [&]
        {
            // The inner call is enqueued while the queue is being run, so its 'd' comes after all
            // that was waiting, yet still in the same frame.
            dispatcher.Enqueue([&] { dispatcher.Enqueue([&] { order += 'd'; }); });
            dispatcher.Enqueue(
                [&]
                {
                    order += 'a';
                    // The fault becomes one entry in errors and does not keep 'b' from running.
                    throw std::runtime_error("a fault");
                });
            dispatcher.Enqueue([&] { order += 'b'; });
        })
        .join();
    // The string is a parameter and not a capture: a suspended coroutine keeps its parameters,
    // while captures would live in the lambda object.
    const auto steps = [](std::string& out) -> engine::Routine
    {
        out += 'c';
        co_await engine::NextFrame{};
        out += 'e';
    };
    dispatcher.Enqueue(steps(order));
    EXPECT_EQ(order, "");
    Frames(1);
    EXPECT_EQ(order, "abcd");
    EXPECT_EQ(errors.size(), 1u);
    Frames(1);
    EXPECT_EQ(order, "abcde");

    dispatcher.Enqueue(steps(order));
    dispatcher.StopAllRoutines(); // leaves alone what has not started
    // The routine needs two frames, one for 'c' and one for 'e'.
    Frames(2);
    EXPECT_EQ(order, "abcdece");
}

} // namespace

} // namespace game
