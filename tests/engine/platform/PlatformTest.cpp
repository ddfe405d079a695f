/*
 * Checks that the platform services answer through the frame loop and not inside the call that
 * asked them. The fixture adds a driver that updates the shared Platform in each frame, so a test
 * makes its calls, sees that nothing has happened yet, and then runs frames. One test starts a
 * real process in place of the browser, and another swaps the services for a recorder while it is
 * in scope.
 */
#include <chrono>
#include <cstdlib>
#include <thread>

#include "engine/Folder.h"
#include "engine/PlatformRecorder.h"
#include "engine/Scene.h"

using namespace std::chrono_literals;
using engine::Platform;

namespace
{

class PlatformTest : public Scene
{
protected:
    PlatformTest()
    {
        world.AddDriver("platform", [this] { platform.Update(); });
    }

    Platform& platform = Platform::Instance();
};

} // namespace

TEST_F(PlatformTest, PostedActionsRunInALaterFrame)
{
    std::string done;
    // The thread is joined before anything else is posted, which fixes the order: "first" stands
    // ahead of "second".
    std::thread(
        [&]
        {
            platform.Post(
                [&]
                {
                    done += "first ";
                    // Posted from within an update, so it has to wait for the next frame. The
                    // exception after it must not keep "second" from running.
                    platform.Post([&] { done += "inner "; });
                    throw std::runtime_error("fault");
                });
        })
        .join();
    platform.Post([&] { done += "late "; }, 1);
    platform.Post([&] { done += "second "; });
    EXPECT_EQ(done, "");
    Frames(1, 0.5f);
    EXPECT_EQ(done, "first second ");
    Frames(1, 0.4f);
    EXPECT_EQ(done, "first second inner ");
    // The frames add up to 0.5, 0.9 and 1.3 seconds, so the action delayed by 1 second runs in the
    // third.
    Frames(1, 0.4f);
    EXPECT_EQ(done, "first second inner late ");
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(PlatformTest, ALoginWithoutANetworkFailsLater)
{
    std::string error;
    platform.social->LogIn({"email"}, [&](const auto& result) { error = result.error; });
    EXPECT_EQ(error, "");
    Frames(1);
    EXPECT_NE(error, "");
    EXPECT_FALSE(platform.social->IsLoggedIn());
}

TEST_F(PlatformTest, AnAddressIsHandedToTheBrowserUnread)
{
    const Folder folder;
    // The script writes to one name and then renames it, so "opened" appears only when it is
    // complete.
    folder.Write("xdg-open", "#!/bin/sh\nprintf %s \"$1\" > " + (folder.path / "new").string() + "\nmv " +
                                 (folder.path / "new").string() + " " + (folder.path / "opened").string() + "\n");
    std::filesystem::permissions(folder.path / "xdg-open", std::filesystem::perms::owner_all);
    // Copied before PATH is changed, because setenv may invalidate what getenv returned. The old
    // folders stay in the new PATH, since the script itself needs mv.
    const std::string path = std::getenv("PATH");
    setenv("PATH", (folder.path.string() + ":" + path).c_str(), 1);

    for (const auto* refused : {"file:///etc/passwd", "--help", "javascript:x", ""})
        platform.phone->OpenAddress(refused);
    EXPECT_EQ(errors.size(), 4u);
    // Holds quotes, a space and shell substitutions; if a shell evaluated the address, the file
    // would differ from it.
    const std::string address = "https://a.example/?x=$(id);`id`&y='\" z";
    platform.phone->OpenAddress(address);
    // The opener runs as a process of its own, so the test waits up to about two seconds for its
    // result.
    for (int i = 0; i < 2000 && !std::filesystem::exists(folder.path / "opened"); ++i)
        std::this_thread::sleep_for(1ms);
    EXPECT_EQ(folder.Read("opened"), address);
    setenv("PATH", path.c_str(), 1);
}

TEST_F(PlatformTest, ARecorderTakesThePlaceOfAllServices)
{
    auto* const desktop = platform.phone.get();
    {
        engine::PlatformRecorder recorder;
        platform.notifications->CancelAll();
        platform.notifications->Schedule({.seconds = 18000, .title = "Title", .message = "Text", .iconColor = {}});
        platform.analytics->LogEvent("open", "Main", "1");
        platform.social->LogIn({"public", "email"}, [&](const auto&) { recorder.calls.emplace_back("logged in"); });
        Frames(1);
        EXPECT_TRUE(platform.social->IsLoggedIn());
        EXPECT_EQ(recorder.calls, (std::vector<std::string>{"cancel notifications", "notify 18000 Title: Text",
                                                            "event open Main=1", "log in public,email", "logged in"}));
    }
    // With the recorder gone, the very object that was there before has to be back.
    EXPECT_EQ(platform.phone.get(), desktop);
}
