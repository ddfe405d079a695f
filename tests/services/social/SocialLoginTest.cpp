/*
 * Logs in to a social network played by a recorder, and checks what is kept of the account: token,
 * name, picture and friends. Answers come through callbacks after an update of the platform or of
 * Http, so each helper asks first and updates then. The account's state and the services are
 * shared by the whole program, and the fixture therefore gives the Store a folder of its own and
 * clears both at the end. Pictures are fetched from answers made inside the program, which allows
 * sizes, formats and broken files to be tried without a network.
 */
#include <SDL_image.h>

#include "engine/Folder.h"
#include "engine/PlatformRecorder.h"
#include "engine/Scene.h"
#include "engine/services/Http.h"
#include "engine/services/Store.h"
#include "foundation/saves/CustomPrefs.h"
#include "services/social/SocialAccount.h"

namespace game
{

namespace
{

using namespace SocialAccount;

class SocialLoginTest : public Scene
{
protected:
    SocialLoginTest() { engine::Store::Instance().Open(folder.path); }
    ~SocialLoginTest() override
    {
        // A login left over would make the next test begin with a token. The destructor's body
        // runs before the members go, so the folder is still there while the logout clears what
        // was saved.
        SocialAccount::LogOut();
        engine::Store::Instance().Forget();
    }

    void LogIn()
    {
        // Every callback adds its word to the same text, which shows at once which were called,
        // how often and in what order.
        SocialAccount::LogIn([this](const std::string&) { heard += "in "; }, [this](bool cancelled, const std::string&)
                             { heard += cancelled ? "cancelled " : "failed "; });
        engine::Platform::Instance().Update();
    }
    void Ask(std::string_view reply)
    {
        // The reply has to be in place before the question, because the recorder answers with
        // whatever it holds.
        platform.socialReply = reply;
        AskProfile([this](const std::string&) { heard += "profile "; });
        engine::Platform::Instance().Update();
    }
    // A missing key reads as "none" and can thus be told from an empty value.
    static std::string Saved(std::string_view key) { return CustomPrefs().GetString(key).value_or("none"); }

    Folder folder;
    engine::PlatformRecorder platform;
    std::string heard;
};

TEST_F(SocialLoginTest, TheTokenIsKeptUntilTheLogoutAndNeverLogged)
{
    // A login that doesn't work is reported as cancelled and must leave no token behind.
    platform.loginWorks = false;
    LogIn();
    EXPECT_FALSE(HasToken());
    platform.loginWorks = true;
    LogIn();
    EXPECT_TRUE(HasToken());
    EXPECT_EQ(heard, "cancelled in ");
    SocialAccount::LogOut();
    EXPECT_FALSE(HasToken());
    // Searched at the end, when a failed login, a good one and a logout have all had their chance
    // to write a line.
    for (const auto& line : notes)
        EXPECT_EQ(line.find("secret"), std::string::npos) << line;
}

TEST_F(SocialLoginTest, LearnsNameAndPictureOnce)
{
    Ask(R"({"id": "7", "name": "Ada"})");
    EXPECT_EQ(heard, ""); // nobody is logged in
    LogIn();
    heard.clear();
    // Both an error in proper JSON and a text that is no JSON are logged, one error each, and the
    // callback stays silent.
    Ask(R"({"error": "busy"})");
    Ask("no JSON");
    EXPECT_EQ(heard, "");
    EXPECT_EQ(errors.size(), 2u);
    Ask(R"({"id": "7", "name": "Ada"})");
    // A second profile is heard as well, but the name already saved wins, while the picture's
    // address follows the new id 8.
    Ask(R"({"id": "8", "name": "Bob"})");
    EXPECT_EQ(heard, "profile profile ");
    EXPECT_EQ(Saved("SettingUserName"), "Ada");
    EXPECT_EQ(Saved("SettingFBIconUrl"), "https://social.example/8/picture?type=large");
    EXPECT_EQ(FriendListJson(), R"(["1","2","3","4","5","6","7","8","9","10"])");
    // Split at '#', this gives "", "3", "3" and "4". The repeated 3 is dropped and the empty first
    // entry stays.
    CustomPrefs().SetString("FBFriendList", "#3#3#4");
    EXPECT_EQ(FriendListJson(), R"(["","3","4"])");
    // The logout empties the list of friends but leaves the name.
    SocialAccount::LogOut();
    EXPECT_EQ(FriendListJson(), "[]");
    EXPECT_EQ(Saved("SettingUserName"), "Ada");
}

TEST_F(SocialLoginTest, ThePictureIsKeptInAFile)
{
    Picture shown;
    const auto show = [&shown](const Picture& picture) { shown = picture; };
    LoadPicture(show);
    EXPECT_FALSE(shown);
    // Saving no picture has to be harmless. The sides 3 and 2 of the next one differ, so that
    // swapped sides would be noticed.
    SavePicture(nullptr);
    SavePicture(
        std::make_shared<engine::Texture>(SDL_CreateRGBSurfaceWithFormat(0, 3, 2, 32, SDL_PIXELFORMAT_ARGB8888)));
    LoadPicture(show);
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->Size(), (engine::Vec2{3, 2}));

    // The file just saved serves as the server's answer. Both addresses get the same bytes, and
    // only the status 404 makes the second one fail.
    std::ifstream file(folder.path / "1.png", std::ios::binary);
    const std::string bytes{std::istreambuf_iterator(file), {}};
    engine::Http::Instance().AnswerInside("https://social.example/",
                                          [bytes](const engine::HttpRequest& request, float)
                                          {
                                              const bool known = request.address.ends_with("7");
                                              return engine::HttpResponse{.state = engine::HttpState::Finished,
                                                                          .status = known ? 200 : 404,
                                                                          .body = bytes};
                                          });
    for (const auto* id : {"7", "8"})
    {
        FetchPicture(fmt::format("https://social.example/{}", id), show);
        for (int i = 0; i < 3; ++i)
            engine::Http::Instance().Update();
        // The callback also runs after a failure, with an empty picture: otherwise the one from
        // "7" would still be in shown. The failed address isn't saved either.
        EXPECT_EQ(shown != nullptr, *id == '7');
    }
    EXPECT_EQ(Saved("SettingFBIconUrl"), "https://social.example/7");

    SocialAccount::LogOut();
    LoadPicture(show);
    EXPECT_FALSE(shown);
}

// A file of some kilobytes can hold a picture that fills the memory, and one of some bytes can keep its reader waiting.
TEST_F(SocialLoginTest, OnlyWholePicturesThatHaveRoomAreTaken)
{
    std::string bytes;
    // The answer refers to bytes instead of copying it, so every fetch gets what the variable
    // holds at that moment.
    engine::Http::Instance().AnswerInside(
        "https://social.example/", [&bytes](const engine::HttpRequest&, float)
        { return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = bytes}; });
    const auto fetched = [&]
    {
        // A new variable for each fetch, lest a picture from an earlier one pass for the result.
        Picture shown;
        FetchPicture("https://social.example/7", [&shown](const Picture& picture) { shown = picture; });
        for (int i = 0; i < 3; ++i)
            engine::Http::Instance().Update();
        return shown;
    };
    const auto isTaken = [&](int width, int height, auto save)
    {
        const auto file = folder.path / "picture";
        auto* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
        save(surface, file.c_str());
        SDL_FreeSurface(surface);
        std::ifstream stream(file, std::ios::binary);
        // The file stays in bytes after the call; the loop at the end goes on from there.
        bytes.assign(std::istreambuf_iterator(stream), {});
        const auto shown = fetched();
        // A picture is either refused or taken in full size, never made smaller to fit.
        EXPECT_TRUE(!shown || shown->Size() == (engine::Vec2{width, height}));
        return shown != nullptr;
    };
    const auto png = [](SDL_Surface* surface, const char* file) { return IMG_SavePNG(surface, file); };
    const auto jpeg = [](SDL_Surface* surface, const char* file) { return IMG_SaveJPG(surface, file, 80); };
    // The plus turns each lambda into a plain function pointer. Without it the two would have
    // different types and couldn't stand in one list.
    for (const auto& save : {+png, +jpeg})
    {
        // 2048 is the longest side that is taken, and width and height are each tried one beyond
        // it. The other side stays at 30 to keep the files small.
        EXPECT_TRUE(isTaken(2048, 30, save));
        EXPECT_FALSE(isTaken(2049, 30, save));
        EXPECT_FALSE(isTaken(30, 2049, save));
    }
    // The size is fine here, so it must be the format that is refused.
    EXPECT_FALSE(isTaken(30, 30, [](SDL_Surface* surface, const char* file) { return SDL_SaveBMP(surface, file); }));

    EXPECT_TRUE(isTaken(30, 30, png));
    // Cuts one byte at a time down to an empty answer. Even a file that lacks just its last byte,
    // with all its pixels present, isn't taken.
    while (!bytes.empty())
    {
        bytes.pop_back();
        EXPECT_FALSE(fetched()) << "a PNG that ends after " << bytes.size() << " bytes";
    }
}

} // namespace

} // namespace game
