// What goes to the game server and what comes of its answers: once over a real connection, else from inside.
#include "net/Client.h"

#include <chrono>
#include <thread>

#include "engine/Folder.h"
#include "engine/LoopbackServer.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"
#include "engine/services/Store.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "net/AESDataUtil.h"
#include "net/LoginHelper.h"

namespace game
{

namespace
{

constexpr const char* key = "0123456789abcdef";

// Answers requests inside the process by default. The handler decrypts what was sent, notes it
// down and replies with whatever reply and status hold at that moment, so a test can change both
// between requests.
class ClientTest : public Scene
{
protected:
    ClientTest()
    {
        engine::Store::Instance().Open(folder.path / "save");
        engine::Content::Instance().SetRoot(folder.path);
        UseServer("");
        world.Root().AddChild("Dispatcher").Add<MainThreadDispatcher>();
        http.AnswerInside(ClientBaseRequest::insideAddress,
                          [this](const engine::HttpRequest& request, float)
                          {
                              const auto address =
                                  request.address.substr(std::string(ClientBaseRequest::insideAddress).size());
                              const auto body = AESDataUtil::AESDecrypt(request.body, key);
                              // A request without a body decrypts to an empty text and is noted
                              // without a trailing space.
                              sent.push_back(request.method + " " + address + (body.empty() ? "" : " ") + body);
                              // The token is the second header, after the content type. Requests
                              // that carry no token are noted as an empty text, which keeps tokens
                              // in step with the requests.
                              tokens.push_back(request.headers.size() > 1 ? request.headers[1].second : "");
                              return engine::HttpResponse{.state = engine::HttpState::Finished,
                                                          .status = status,
                                                          .body = AESDataUtil::AESEncrypt(reply, key)};
                          });
    }

    void UseServer(const std::string& address)
    {
        // Doubled braces are how fmt writes a single one. The key must be the one the handler
        // uses, or neither side could read the other.
        folder.Write("Config/NetworkConfig.json",
                     fmt::format(R"({{"ProServerDomain":"{}","BodyKey":"{}"}})", address, key));
        // The singletons are made anew after the file is written, so that they read the new
        // address.
        Singletons::Renew();
    }

    // The text that the next request gets, and all that were sent since.
    std::vector<std::string> Take()
    {
        // Update lets the waiting requests be answered, and the exchange leaves the list empty for
        // the next call. The tokens are not cleared and cover the whole test.
        http.Update();
        return std::exchange(sent, {});
    }
    void LogIn()
    {
        CommonDataHandle::Instance().UID.Set("u1");
        // The saved token has quotes around it, but the header must carry it without them, as t1.
        CommonDataHandle::Instance().SessionToken.Set("\"t1\"");
    }

    const Folder folder;
    engine::Http& http = engine::Http::Instance();
    std::vector<std::string> sent, tokens;
    std::string reply = R"({"error_code":200})";
    int status = 200;
};

using Texts = std::vector<std::string>;

} // namespace

TEST_F(ClientTest, SpeaksEncipheredOverTheNetwork)
{
    // Keeps a proxy set on the machine from catching requests to the local server.
    setenv("no_proxy", "*", 1);
    // Declared before the server whose handler writes to it, and so destroyed after it.
    std::string received;
    const LoopbackServer server(
        [&](const std::string& request) -> std::string
        {
            received = request;
            if (request.starts_with("GET"))
                return ""; // until it is aborted
            return request.find("/refused") == std::string::npos
                       ? "HTTP/1.1 200 OK\r\n\r\n" + AESDataUtil::AESEncrypt(R"({"error_code":200,"data":{}})", key)
                       : "HTTP/1.1 404 No\r\n\r\n" + AESDataUtil::AESEncrypt(R"({"code":"7","message":"why"})", key);
        });
    UseServer(server.Address(""));
    LogIn();

    std::vector<std::string> ends;
    const auto onReply = [&](const RequestOutput& output) { ends.push_back(output.Output()); };
    const auto onFail = [&](const NetworkError& error) { ends.push_back(error.ToString()); };
    // Sends one request and keeps updating until one of the two callbacks has added its text, for
    // at most 3000 rounds of a millisecond or more. When aborting, it first gives the request 21
    // rounds to get under way.
    const auto finish = [&](const ClientBaseRequest& request, bool abort = false)
    {
        const auto count = ends.size();
        request.Request(onReply, onFail);
        for (int i = 0; i < 3000 && ends.size() == count; ++i)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            http.Update();
            if (abort && i == 20)
                http.AbortAll();
        }
    };
    finish({.method = "POST", .route = "/path?a=b", .body = R"({"name":"Zoë"})"});
    EXPECT_TRUE(received.starts_with("POST /path?a=b HTTP/1.1\r\n")) << received;
    // The exact order matters, because the handler of the fixture finds the token by its place.
    EXPECT_NE(received.find("Content-Type: application/json\r\nx-token: t1\r\n"), std::string::npos) << received;
    // The 4 skips the blank line between headers and body. The rest must be the encrypted bytes
    // and nothing else.
    EXPECT_EQ(AESDataUtil::AESDecrypt(received.substr(received.find("\r\n\r\n") + 4), key), R"({"name":"Zoë"})");

    finish({.method = "POST", .route = "/refused", .body = "{}"});
    finish({.route = "/silent"}, true);
    // Reports a timeout at once, so nobody has to wait for a real one.
    http.AnswerInside("http://late", [](const engine::HttpRequest&, float)
                      { return engine::HttpResponse{.state = engine::HttpState::TimedOut}; });
    UseServer("http://late");
    finish({});
    // One text for each finish, in order. The refused request shows the HTTP status 404 and the
    // message out of the decrypted body, not the code 7 that stands beside it.
    EXPECT_EQ(ends,
              (Texts{R"({"error_code":200,"data":{}})", "Request state :DefaultError\n Return code:404\n  message:why",
                     "Request state :Aborted\n Return code:0\n  message:Request Aborted!",
                     "Request state :TimedOut\n Return code:0\n  message:Processing the request Timed Out!"}));
}

// Calls made before a login must send nothing, even once the queue is updated. Afterwards the
// exact method, path and body of each request are compared.
TEST_F(ClientTest, AsksWhatItIsToldTo)
{
    Client::RequestDaily({});
    Client::PostScore(5, 5, SceneId::Main);
    Client::CheckInVip({});
    Client::RequestRank(SceneId::Main, 50, {});
    EXPECT_EQ(Take(), Texts{}) << "nobody is known yet";

    LogIn();
    Client::DailyCheckIn({.check_in_day = 5}, true, {});
    Client::CheckInVip({});
    // 12,500 goes out as 12.5 with unit 1, as each unit stands for a factor of 1000. The 800 stays
    // below that and keeps unit 0.
    Client::PostScore(BigNumber(12'500), 800, SceneId::Main);
    // Without coins no score is sent, so these ten calls lead to nine requests.
    Client::PostScore(5, 0, SceneId::Main);
    // 1234.567 in unit 1 is carried over to 1.234567 in unit 2.
    Client::PostEventScore(BigNumber(1234.567, 1), "e1");
    Client::RequestRank(static_cast<SceneId>(4), 50, {});
    Client::RequestEventRank(50, {});
    Client::RequestEvent("", {});
    // A space must be escaped in an address and arrives as %20.
    Client::RequestEvent("winter fair", {});
    Client::RequestTimeStamp({});
    EXPECT_EQ(Take(), (Texts{
                          R"(POST /api/v1/daily_bonus {"check_in_day":5,"reward_special":true})",
                          R"(POST /api/v1/check_in_vip {"uid":"u1"})",
                          R"(POST /api/v1/permanent_rank_list {"score_unit":1,"score_number":12.5,"coin_unit":0,)"
                          R"("coin_number":800.0,"map":1})",
                          R"(POST /api/v1/special_event_rank_list {"uid":"u1","score_unit":2,)"
                          R"("score_number":1.234567,"event_id":"e1"})",
                          "GET /api/v1/permanent_rank_list?size=50&map=4",
                          "GET /api/v1/special_event_rank_list?size=50",
                          "GET /api/v1/event_feeds?event_id=",
                          "GET /api/v1/event_feeds?event_id=winter%20fair",
                          "GET /zem_utc_time",
                      }));
    EXPECT_EQ(tokens.front(), "t1");
    EXPECT_EQ(tokens.back(), "") << "the time is told to everybody";
}

TEST_F(ClientTest, HandsOutWhatTheAnswersHold)
{
    LogIn();
    std::string heard;
    const auto result = [&](bool good) { heard += good ? "yes " : "no "; };
    // Puts five questions to the server, gives them all the same answer and returns what the
    // callbacks said, in the order of asking. The text is emptied, so the next call starts afresh.
    const auto ask = [&](const std::string& answer, int itsStatus = 200)
    {
        reply = answer;
        status = itsStatus;
        Client::RequestDaily([&](const auto& state)
                             { heard += state ? fmt::format("day {} ", state->check_in_day) : "no day "; });
        Client::CheckInVip(result);
        Client::ChangeUserName("Mia", result);
        Client::RequestVipCheckState([&](const auto& state) { heard += state ? "state " : "no state "; });
        Client::RequestTimeStamp([&](const auto& time) { heard += time ? "time" : "no time"; });
        Take();
        return std::exchange(heard, {});
    };
    EXPECT_EQ(ask(R"({"error_code":200,"data":{"check_in_day":3,"more":1,"check_in":true}})"),
              "day 3 yes yes state time");
    // The HTTP status is good but the code in the body is not: the daily state still comes, with
    // day 0, while the others report failure.
    EXPECT_EQ(ask(R"({"error_code":500,"data":{}})"), "day 0 no no state no time");
    for (const auto* odd : {"", "[]", R"({"error_code":500})", R"({"data":null})", R"({"data":{"check_in_day":"x"}})"})
        EXPECT_TRUE(ask(odd).starts_with("no day no no ")) << odd;
    // The daily state and the time are not called back at all on a failed HTTP status. The three
    // words here come from the check-in, the name and the VIP state.
    EXPECT_EQ(ask("{}", 500), "no no no state ") << "some questions have no answer then";

    status = 200;
    // The empty second row must be kept, and the missing coin rank must stay empty instead of
    // spoiling the whole board.
    reply =
        R"({"data":{"score_rank_list":[{"username":"a","unit":2,"number":1.5,"rank":1},{}],"my_score_rank":{"rank":9}}})";
    Client::RequestRank(
        SceneId::Main, 50,
        [&](const auto& board)
        {
            ASSERT_TRUE(board);
            EXPECT_EQ(board->score_rank_list->size(), 2u);
            EXPECT_EQ(board->score_rank_list->at(0).UserName, "a");
            EXPECT_EQ(board->my_score_rank->Rank, 9);
            EXPECT_FALSE(board->my_coin_rank);
            heard += "board ";
        },
        result);
    Take();
    EXPECT_EQ(heard, "board yes ");
}

TEST_F(ClientTest, LogsInOnceAndTriesSixTimes)
{
    auto& saved = CommonDataHandle::Instance();
    int after = 0;
    // Lets so many minutes pass and returns how many requests went out. Six rounds of 10.1 seconds
    // make 60.6, a little over a minute, so a retry that waits a minute is due by the next round.
    const auto minutes = [&](int count)
    {
        for (int i = 0; i < count * 6; ++i, Frames(1, 10.1f))
            http.Update();
        return std::exchange(sent, {}).size();
    };
    // Neither errors nor replies without a player are logins, and they take nothing away.
    saved.UID.Set("old");
    reply = R"({"error_code":500,"data":{"user":{"uid":""}}})";
    LoginHelper::Instance().LoginRetryAction([&] { ++after; });
    // The first try goes out at once and the second a minute later.
    EXPECT_EQ(minutes(2), 2u);
    // This is encrypted properly but is no JSON, so it fails when parsed.
    reply = "garbled";
    EXPECT_EQ(minutes(1), 1u);
    EXPECT_EQ(saved.UID.Get(), "old");
    EXPECT_EQ(after, 0);
    reply = R"({"error_code":200,"data":{"user":{"uid":"new"},"token":"t2"}})";
    // The next try succeeds, and the minutes left over bring no further one.
    EXPECT_EQ(minutes(5), 1u);
    EXPECT_TRUE(LoginHelper::Instance().IsLoginSuccess());
    EXPECT_EQ(saved.UID.Get(), "new");
    EXPECT_EQ(after, 1);

    // A new helper knows nothing of the login before and counts its tries from the start.
    Singletons::Renew();
    status = 503;
    LoginHelper::Instance().LoginRetryAction([&] { ++after; });
    // Nine minutes leave room for more tries, but it gives up after six and the action is not run.
    EXPECT_EQ(minutes(9), 6u);
    EXPECT_EQ(after, 1);
}

} // namespace game
