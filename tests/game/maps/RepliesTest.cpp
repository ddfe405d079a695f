// Servers that say anything but what they were asked. Whatever comes, the game goes on as it does without them.
#include "engine/app/NamedValues.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/StartedGame.h"
#include "net/AESDataUtil.h"
#include "net/Client.h"
#include "server/GameServer.h"
#include "services/connection/ServiceClient.h"

namespace game
{

namespace
{

using Reply = std::optional<std::string>; // none: silence

// Plays the game against servers whose replies are bent on the way, and checks that its figures
// stay those of a game that hears nothing. Answer catches the requests, gets a sound reply from
// the GameServer or a fixed text, and passes it through distort, which each test sets.
// FiguresAfter plays a few minutes and returns the figures as text for comparison. distort has to
// be set before StartGrown, because the game may ask as soon as it starts and an empty function
// throws when called.
class RepliesTest : public StartedGame
{
protected:
    // What becomes of a sound reply to this question, so many seconds after it was asked.
    using Distortion = std::function<Reply(const std::string& question, const std::string& sound, float seconds)>;

    RepliesTest()
    {
        // Before the servers inside the program.
        engine::Http::Instance().AnswerInside("inside://", [this](const auto& request, float seconds)
                                              { return Answer(request, seconds); });
    }
    ~RepliesTest() override
    {
        auto& http = engine::Http::Instance();
        // The handler holds a pointer to this fixture, which is about to go. Rebuilding the object
        // in its own place drops the handler, while references to the singleton keep their
        // address.
        std::destroy_at(&http);
        std::construct_at(&http);
    }

    // Asked again for a waiting request, with the seconds since it was sent; an empty result means
    // that there is no reply yet.
    std::optional<engine::HttpResponse> Answer(const engine::HttpRequest& request, float seconds) const
    {
        const bool isGameServer = request.address.starts_with(ClientBaseRequest::insideAddress);
        const auto key = isGameServer ? NetworkConfigLoader::Instance().Config().BodyKey : "";
        // The services' server says everything at once.
        constexpr const char* ofServices =
            R"({"code":1,"data":{"appConfig":{"a":1},"user_data":{"UserID":"u","GroupID":1}},)"
            R"("user":{"user_id":"u","diamond":3,"sns_profile":"{\"name\":\"Zoe\"}"},"reward":[{"reward_type":"a"}],)"
            R"("user_record":{"rank":3},"current_event":{"start_timestamp":2000},"top_list":[{"rank":1}]})";
        // Game server bodies are decrypted before they are bent and encrypted again afterwards.
        // Bent in their encrypted form, they would fail at the decryption and never reach the code
        // that reads the values.
        const auto sound = isGameServer ? AESDataUtil::AESDecrypt(SoundAnswer(request).body, key) : ofServices;
        // Method and address are joined without a space, so a test can ask for a question that
        // starts with POST and ends with a path.
        const auto reply = distort(request.method + request.address, sound, seconds);
        if (!reply)
            return std::nullopt;
        return engine::HttpResponse{.state = engine::HttpState::Finished,
                                    .status = 200,
                                    .body = isGameServer ? AESDataUtil::AESEncrypt(*reply, key) : *reply};
    }

    // The player is known there, whatever he is told.
    static engine::HttpResponse SoundAnswer(engine::HttpRequest request)
    {
        auto& server = GameServer::Instance();
        const auto& key = NetworkConfigLoader::Instance().Config().BodyKey;
        const auto login = server.Answer({.method = "POST",
                                          .address = ClientBaseRequest::insideAddress + std::string("/zem_login"),
                                          .body = AESDataUtil::AESEncrypt("{}", key)});
        // The token the game sends may itself come from a bent reply. A login of its own supplies
        // a valid one, so the server's answer is sound even then.
        request.headers = {{"x-token", FromOutside(AESDataUtil::AESDecrypt(login.body, key)).at("data").at("token")}};
        return server.Answer(request);
    }

    // With most of what there is to be seen.
    void StartGrown()
    {
        // Empty store, fixed seed, same floors and same hour: two runs can differ only by the
        // replies they got.
        engine::Store::Instance().Forget();
        RandomUtil::Generator().seed(1);
        SaveFloors(16);
        saved.UID.Set("u1");
        Start(morning);
    }

    // The figures of the game after some minutes in which it asks for all that it ever asks for.
    std::string FiguresAfter(Distortion newDistortion)
    {
        distort = std::move(newDistortion);
        StartGrown();
        for (int minute = 0; minute < 3; ++minute)
        {
            MessageManager::Instance().SendMessage(MessageName::NewDay);
            EventLeaderboardManager::Instance().QueryEvent();
            EventLeaderboardManager::Instance().PostUserScore();
            EventLeaderboardManager::Instance().RequestRank();
            Managers().LeaderboardManager().PostUserScore();
            Managers().LeaderboardManager().RequestRank();
            Client::ChangeUserName("Mia", {});
            Client::ChangeUserAvatar("2", {});
            // Takes whatever it is given and does nothing, since only the reading of the reply is
            // on trial here.
            const auto hear = [](auto&&...) {};
            ServiceClient::QueryEvent("u", hear);
            ServiceClient::QueryLeaderboard("u", "e", hear);
            ServiceClient::ClaimReward("u", "e", hear);
            ServiceClient::DiamondUpdate("u", {}, hear);
            ServiceClient::PostBindSNS("u", "network", "token", hear);
            // Long enough for replies that come after 25 seconds to arrive while the game is
            // running.
            Play(60);
            Away(50);
        }
        std::string figures;
        for (const auto* name : {"cash", "coins", "diamonds", "jokers", "income", "floors", "boost", "map"})
            figures += fmt::format("{} {}\n", name, *engine::NamedValues::Read(name));
        // The promises are added to the figures, so a reward that a reply brought about shows even
        // before it is paid out.
        return figures + saved.PromisedRewards.Get();
    }

    Distortion distort;
};

// The same reply with other values.
std::string Replaced(const std::string& sound, const std::function<bool(const Json&)>& isMeant, const char* text)
{
    // Walks down through lists and objects and marks the values that are meant. Only members are
    // looked at, so a reply that is a single bare value stays as it is.
    const std::function<void(Json&)> replace = [&](Json& node)
    {
        for (auto& member : node)
            member.is_structured() ? replace(member) : isMeant(member) ? void(member = "@") : void();
    };
    auto reply = FromOutside(sound);
    replace(reply);
    auto written = ToJsonText(reply);
    // The new text goes in after the JSON has been written, because a Json value couldn't hold
    // some of it, such as 1e999. So {"rank":3} becomes {"rank":"@"} and then {"rank":1e999}. The
    // mark with its quotes is 3 characters long. The text must not contain the mark, or the loop
    // would not end.
    for (auto at = written.find("\"@\""); at != std::string::npos; at = written.find("\"@\""))
        written.replace(at, 3, text);
    return written;
}

TEST_F(RepliesTest, ChangeNothing)
{
    const auto any = [](const Json&) { return true; };
    const auto isNumber = [](const Json& value) { return value.is_number(); };
    const auto isText = [](const Json& value) { return value.is_string(); };
    const auto endless = '"' + std::string(500, 'x') + '"';
    // Carries both signs of success, code 1 for the services and error_code 200 for the game
    // server, so that the game goes on to read the data.
    const auto withData = [](const std::string& data)
    { return [data](auto&&...) { return R"({"code":1,"error_code":200,"data":)" + data + "}"; }; };
    // Copies what it captures, since the distortion runs long after this call has returned. Of the
    // text it copies only the pointer, so endless has to live until the last case is done.
    const auto with = [](const auto& isMeant, const char* text)
    { return [=](const auto&, const auto& sound, float) { return Replaced(sound, isMeant, text); }; };
    // A reader that calls itself for each level would run out of stack at this depth.
    const auto nested = std::string(100'000, '[') + std::string(100'000, ']');
    // The first sound reply to each question. try_emplace leaves an entry that is there, so a
    // later question gets the old reply again.
    std::map<std::string, std::string> first;

    const std::pair<const char*, Distortion> cases[] = {
        {"empty", [](auto&&...) { return ""; }},
        {"no JSON", [](auto&&...) { return "<html>"; }},
        {"a nested token", withData(R"({"token":)" + nested + "}")},
        {"nested settings", withData(R"({"appConfig":{"a":)" + nested + R"(},"user_data":{}})")},
        {"huge", [](const auto&, const auto& sound, float) { return sound + std::string(300'000, ' '); }},
        {"without data", withData("null")},
        {"with empty data", withData("{}")},
        {"with a list", withData("[{}]")},
        {"all null", with(any, "null")},
        {"numbers beyond all bounds", with(isNumber, "1e999")},
        {"numbers far away", with(isNumber, "-9e18")},
        {"the largest numbers", with(isNumber, "2147483647")},
        {"texts for numbers", with(isNumber, "\"x\"")},
        {"endless texts", with(isText, endless.c_str())},
        {"line breaks", with(isText, R"("a\nb")")},
        {"late", [](const auto&, const auto& sound, float seconds) { return seconds < 25 ? Reply() : sound; }},
        {"repeated", [&](const auto& question, const auto& sound, float)
         { return first.try_emplace(question, sound).first->second; }},
        {"sound", [](const auto&, const auto& sound, float) { return sound; }},
    };
    // Silence sets the measure. Even the sound replies must lead to these figures.
    const auto alone = FiguresAfter([](auto&&...) { return Reply(); });
    for (const auto& [name, distortion] : cases)
        EXPECT_EQ(FiguresAfter(distortion), alone) << name;
}

// What others call themselves and their festivals is saved, shown and sent back.
TEST_F(RepliesTest, NamesAndIdsHaveAnEnd)
{
    const auto isText = [](const Json& value) { return value.is_string(); };
    FiguresAfter([&](const auto&, const auto& sound, float)
                 { return Replaced(sound, isText, ('"' + std::string(500, 'x') + '"').c_str()); });
    EXPECT_EQ(saved.UID.Get(), "u1");
    // The server's 500 characters are cut to 32.
    EXPECT_EQ(saved.UserName.Get().size(), 32u);
    // An id that is too long isn't cut like a name but left out altogether.
    EXPECT_EQ(saved.EventId.Get(), "");
    const auto& rows = Managers().LeaderboardManager().Board(CurrencyType::Cash).rows;
    ASSERT_EQ(rows.size(), 50u);
    // The three together are no longer than one cut name: with 32 characters for the name, nothing
    // is left of avatar and id.
    EXPECT_EQ(rows[0].UserName.size() + rows[0].Avatar.size() + rows[0].UserId.size(), 32u);
}

TEST_F(RepliesTest, ADayThatIsNotNamedEndsNone)
{
    distort = [](const auto&, const auto& sound, float) { return sound; };
    StartGrown();
    auto& tasks = DailyTaskManager::Instance().DailyTaskController();
    ASSERT_TRUE(tasks.CheckWeekDaySuccess());
    tasks.WeeklyActivityController().AddActivity(5);
    // A missing day, a null one and a number too large for a double. None of them may pass for a
    // new week, so the 5 points have to stay.
    for (const char* data : {"{}", R"({"week_of_year":null,"day_of_week":null})", R"({"week_of_year":1e999})"})
    {
        // Doubled braces are how fmt writes a single one, so the first round gives
        // {"error_code":200,"data":{}}.
        distort = [data](auto&&...) { return fmt::format(R"({{"error_code":200,"data":{}}})", data); };
        tasks.RequestWeekDay();
        Play(1);
        EXPECT_EQ(tasks.WeeklyActivityController().ActivitySaveModel().Activity, 5) << data;
    }
}

TEST_F(RepliesTest, TheDayAlsoBeginsWithAServerWhoseClockIsLate)
{
    // Whole division drops the hours of the day, and one more day leads to the next midnight:
    // 100,000 would give 1, then 2, then 172,800.
    constexpr auto midnight = (morning / 86'400 + 1) * 86'400;
    std::string yesterday;
    distort = [&](const auto& question, const auto& sound, float)
    {
        if (!question.ends_with("/zem_utc_time"))
            return sound;
        // Keeps the first time the server told and repeats it until five seconds past midnight, so
        // that it still names the old day when the game's own clock has moved on.
        if (yesterday.empty())
            yesterday = sound;
        return TimeManager::CurrentUtcSeconds() < midnight + 5 ? yesterday : sound;
    };
    StartGrown();
    auto& today = DailyTaskManager::Instance().DailyTaskController().DailyActivityController();
    today.AddActivity(5);
    world.Time().DriveUtc((midnight - 1) * 1000);
    // Starts one second before midnight and ends nine after it. The day has turned on the game's
    // clock, but the points stay until the server agrees, which the next minute brings.
    Play(10);
    EXPECT_EQ(today.ActivitySaveModel().Activity, 5);
    Play(60);
    EXPECT_EQ(today.ActivitySaveModel().Activity, 0);
}

TEST_F(RepliesTest, ALateCheckInPaysThoughTheServerHasNamedItMeanwhile)
{
    std::string accepted;
    distort = [&](const auto& question, const auto& sound, float seconds) -> Reply
    {
        if (!question.starts_with("POST") || !question.ends_with("/daily_bonus"))
            return sound;
        // Answer passes the request to the server at each call, so the first one already checks
        // the player in and later ones could be answered differently. What was said first is kept
        // and delivered after 5 seconds.
        if (accepted.empty())
            accepted = sound;
        return seconds < 5 ? Reply() : accepted;
    };
    StartGrown();
    auto& bonus = DailyBonusManager::Instance();
    bonus.CheckInDaily(false);
    Play(1);
    // Asks for the days while the check-in is still unanswered, so the server names it as done
    // before its own reply arrives. The reward must still be promised, and only once.
    bonus.RequestDaily();
    Play(6);
    EXPECT_EQ(saved.PromisedRewards.GetJson<std::vector<PromisedReward>>().size(), 1u);
    EXPECT_FALSE(bonus.ShowGlowEffect());
}

TEST_F(RepliesTest, ALateLoginStillBringsTheFestival)
{
    bool isLoggedIn = false;
    distort = [&](const auto& question, const auto& sound, float seconds) -> Reply
    {
        const bool isLogin = question.ends_with("/zem_login");
        if (isLogin && seconds < 5)
            return std::nullopt;
        // Until the login has been answered, other questions get an empty reply. From then on the
        // flag stays set and they get sound ones.
        isLoggedIn = isLoggedIn || isLogin;
        return isLoggedIn ? sound : "";
    };
    StartGrown();
    Play(3);
    EXPECT_FALSE(EventLeaderboardManager::Instance().OnGoing());
    // Six seconds in all, one more than the login takes. The festival's first question may have
    // met an empty reply, so the login has to lead to it being asked again.
    Play(3);
    EXPECT_TRUE(EventLeaderboardManager::Instance().OnGoing());
}

} // namespace

} // namespace game
