// What the services around the game are asked and told: over a real connection, from inside, and on a phone whose
// services write down what they hear.
#include <chrono>
#include <thread>

#include "engine/Folder.h"
#include "engine/LoopbackServer.h"
#include "engine/PlatformRecorder.h"
#include "engine/Scene.h"
#include "engine/services/Audio.h"
#include "engine/services/Content.h"
#include "engine/services/Device.h"
#include "engine/services/Http.h"
#include "engine/services/Store.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/LateSave.h"
#include "foundation/ThreadDispatcher.h"
#include "foundation/time/TimeUtil.h"
#include "net/ClientBaseRequest.h"
#include "services/advertisements/AdsManager.h"
#include "services/advertisements/VideoUtil.h"
#include "services/connection/CommonDataManager.h"
#include "services/connection/DebugLog.h"
#include "services/connection/InsideServices.h"
#include "services/connection/NetLinkManager.h"
#include "services/connection/RemoteDataManager.h"
#include "services/connection/ServiceClient.h"
#include "services/connection/ServiceRequest.h"
#include "services/social/ThirdReporter.h"
#include "services/statistics/AdReportUtil.h"
#include "services/statistics/AttributionManager.h"
#include "services/statistics/BehaviourReporter.h"
#include "services/statistics/EventLogger.h"
#include "services/ThirdManager.h"

namespace game
{

namespace
{

using Texts = std::vector<std::string>;

class ServicesTest : public Scene
{
protected:
    ServicesTest()
    {
        engine::Store::Instance().Open(folder.path / "save");
        engine::Content::Instance().SetRoot(folder.path);
        // Config and Configs are two different folders, and the code under test reads from both.
        folder.Write("Config/NetworkConfig.json", "{}");
        // The values come back in the phone tests: "key" and "store-id" are what attribution is
        // started with there.
        folder.Write("Configs/An_AppConfig.json",
                     R"({"AppsFlyer":"key","AppId":"store-id","FaceBookId":"app","Umengid":"counts"})");
        // An empty address means no server, so what is sent is answered from inside. A test that
        // wants a real or a dead server calls UseServer again.
        UseServer("");
        InsideServices::StandIn();
        world.Root().AddChild("Dispatcher").Add<MainThreadDispatcher>();
    }
    ~ServicesTest() override
    {
        // The order matters: renewing can post work that the next line has to run, and both must
        // be over before the members, the folder among them, are destroyed.
        Singletons::Renew();
        engine::Platform::Instance().Update(); // what they have posted
        // The device and the content root outlive the test. PhoneServicesTest makes the device an
        // iPhone, and the next test must not inherit that or a root in a folder that belonged to
        // this one.
        engine::Device::Instance().platform = engine::PlatformKind::Desktop;
        engine::Content::Instance().SetRoot({});
    }

    // For everything that is sent.
    void UseServer(const std::string& address)
    {
        // Doubled braces are plain braces to fmt::format; only the single pair takes the address.
        folder.Write("Configs/NetworkConfig.json",
                     fmt::format(R"({{"domain_personal":"{}","AndroidClientName":"game"}})", address));
        // {0} is used twice, so both domains get the same address.
        folder.Write(
            "Configs/GiftFireHoseConfig.json",
            fmt::format(R"({{"domain_production":"{0}","domain_user_action":"{0}","AndroidClientRoute":"ads"}})",
                        address));
        // Settings already read would otherwise stay in use. Fetch singletons with Instance()
        // again after this call instead of keeping older references.
        Singletons::Renew();
    }

    // Tries up to 3000 times with a millisecond's sleep in between, so it gives up after three
    // seconds or a little more. It says nothing when it gives up; the caller has to check the
    // condition itself.
    template <class Condition> void WaitUntil(const Condition& isTrue)
    {
        for (int i = 0; i < 3000 && !isTrue(); ++i)
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            http.Update();
        }
    }
    // What the settings from afar are after a reply.
    std::string SettingsAfter(const std::string& reply)
    {
        // The handler stays registered after this function has returned, so it holds its own copy
        // of the reply.
        http.AnswerInside(
            ServiceRequest::insideAddress, [reply](const engine::HttpRequest&, float)
            { return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = reply}; });
        // hasAnswer tells that a reply came, not that it was any good: this check also holds for
        // "garbled" and for a reply with code 2.
        bool answered = false;
        NetLinkManager::RequestAppConfig([&](bool hasAnswer) { answered = hasAnswer; });
        http.Update();
        EXPECT_TRUE(answered);
        // Comparing this text before and after a reply shows whether the reply was taken over.
        return saved.LastPlayInfo.Get();
    }

    const Folder folder;
    engine::Http& http = engine::Http::Instance();
    // Bound before the constructor's body renews the singletons and used long after, so the tests
    // count on this object keeping its place through Singletons::Renew().
    CommonDataManager& saved = CommonDataManager::Instance();
};

// Content-Length counts bytes, as HTTP wants it, and size() gives just that: the ë in a UTF-8
// "Zoë" counts as two.
std::string Ok(const std::string& body)
{
    return fmt::format("HTTP/1.1 200 OK\r\nContent-Length: {}\r\n\r\n{}", body.size(), body);
}

// Expects a whole request, with the empty line that ends the headers; the 4 skips that line's own
// characters.
std::string BodyOf(const std::string& request)
{
    return request.substr(request.find("\r\n\r\n") + 4);
}

} // namespace

TEST_F(ServicesTest, AsksTheServerForTheSettings)
{
    // Keeps a proxy named in the environment out of the way, since the loopback server can be
    // reached only from this machine.
    setenv("no_proxy", "*", 1);
    std::string received;
    const LoopbackServer server(
        [&](const std::string& request)
        {
            received = request;
            // One reply with all three parts: settings, player and advertisements. The checks
            // below follow each part to the place where it is saved.
            return Ok(R"({"code":1,"data":{"appConfig":{"numerical_group":2,"showBanner":false},)"
                      R"("user_data":{"UserID":"u7","UserName":"Zoë","GroupID":3,"countryCode":"DE"},)"
                      R"("adsConfig":{"adkey":{"a":1}}}})");
        });
    // The address is known only once the server is running, so the settings are written after it
    // has started.
    UseServer(server.Address(""));
    bool answered = false;
    NetLinkManager::RequestAppConfig([&](bool hasAnswer) { answered = hasAnswer; });
    WaitUntil([&] { return answered; });

    EXPECT_TRUE(received.starts_with("POST /v2/appconfig HTTP/1.1\r\n")) << received;
    EXPECT_NE(received.find("Client-Name: game\r\nPlatform: iOS\r\n"), std::string::npos) << received;
    EXPECT_TRUE(BodyOf(received).starts_with(R"({"GameName":"game","client_version":)")) << received;
    // The settings are kept as the text of appConfig alone, without the code and data around it.
    EXPECT_EQ(saved.LastPlayInfo.Get(), R"({"numerical_group":2,"showBanner":false})");
    EXPECT_FALSE(saved.BannerShow.Get());
    // The reply has no Gift_Limit, so the 99 is a default that was filled in on this side.
    EXPECT_TRUE(saved.GameData.Get().starts_with(R"({"Gift_Limit":99,)"));
    EXPECT_EQ(saved.UserID.Get(), "u7");
    EXPECT_EQ(saved.NetWorkGroupId.Get(), 3);
    EXPECT_EQ(saved.UserCountry.Get(), "") << "only numbers are countries";
    // The advertisement settings are saved twice: whole in VideoConfig, and the inner adkey object
    // by itself in AdkeyConfig.
    EXPECT_EQ(saved.VideoConfig.Get(), R"({"adkey":{"a":1}})");
    EXPECT_EQ(saved.AdkeyConfig.Get(), R"({"a":1})");
}

TEST_F(ServicesTest, KeepsWhatItKnowsWhenAReplyIsNoGood)
{
    // The ids come as numbers here and as text in the test above; both are accepted, and the
    // number 7 is saved as "7".
    const auto good = SettingsAfter(
        R"({"code":1,"data":{"appConfig":{"numerical_group":2},"user_data":{"UserID":7,"GroupID":3,"countryCode":4}}})");
    EXPECT_EQ(good, R"({"numerical_group":2})");
    // Four ways to be no good, one after another: not JSON at all, JSON that is no object, a code
    // other than 1, and settings that are null. Each must leave the first reply's settings in
    // place.
    EXPECT_EQ(SettingsAfter("garbled"), good);
    EXPECT_EQ(SettingsAfter("[1]"), good);
    EXPECT_EQ(SettingsAfter(R"({"code":2,"data":{"appConfig":{}}})"), good);
    EXPECT_EQ(SettingsAfter(R"({"code":1,"data":{"appConfig":null}})"), good);
    EXPECT_EQ(saved.UserID.Get(), "7");

    // An unreadable record of the player is as good as none; what was settled once stays.
    saved.UserData.Set("{damaged");
    // This reply is valid, and all its values differ from the first one's. The new id 8 reaches
    // GameUserId(), while the saved id, group and country stay at 7, 3 and 4.
    SettingsAfter(R"({"code":1,"data":{"appConfig":{},"user_data":{"UserID":"8","GroupID":9,"countryCode":9}}})");
    EXPECT_EQ(NetLinkManager::GameUserId(), "8");
    EXPECT_EQ(saved.UserID.Get(), "7");
    EXPECT_EQ(saved.NetWorkGroupId.Get(), 3);
    EXPECT_EQ(saved.UserCountry.Get(), "4");
}

TEST_F(ServicesTest, AnswersItselfWithoutAServer)
{
    bool answered = false;
    NetLinkManager::RequestAppConfig([&](bool hasAnswer) { answered = hasAnswer; });
    std::string refusal;
    ServiceClient::SyncUserInfo("u", {}, [&](const NetworkError& error) { refusal = error.ToLine(); });
    Frames(7, 1);
    http.Update();
    EXPECT_TRUE(answered);
    EXPECT_EQ(refusal, "Req State:Unknown, Code:404, msg:Unknown Error");
    EXPECT_EQ(saved.LastPlayInfo.Get(), R"({"numerical_group":1})");

    // Nobody is known, and nothing is noted for anybody.
    AdReportUtil::Instance().InitTracks();
    EventLogger::Instance().LogMainEvent("event", "value");
    saved.UserID.Set("u");
    AdReportUtil::Instance().InitTracks();
    EventLogger::Instance().LogMainEvent("event", "value");
    LateSave::WriteAll();
    // Knowing the player is not enough. Without a server address no event is stored for later,
    // whereas ManyUnsentEventsDontGrowForEver finds events under this same key once there is an
    // address.
    EXPECT_FALSE(engine::Store::Instance().Has("custom_event_local_key_v2"));
    EXPECT_EQ(errors, Texts{});
}

TEST_F(ServicesTest, ADesktopStartsWithoutAnybody)
{
    // Asking for the instance is what starts the services, so the call stands alone.
    ThirdManager::Instance();
    Frames(7, 1);
    http.Update();
    EXPECT_EQ(saved.LastPlayInfo.Get(), R"({"numerical_group":1})");
    EXPECT_EQ(CommonDataHandle::Instance().UserCountry.Get(), "US");
    EXPECT_TRUE(AdsManager::Instance().IsCanShow());
    EXPECT_EQ(errors, Texts{});
}

// The handler writes each request down as one line of method, path and body, and every call below
// is compared with such a line. Empty names and empty event ids must not lead to a request at all.
TEST_F(ServicesTest, TellsTheServerWhatItIsTold)
{
    Texts sent;
    http.AnswerInside(ServiceRequest::insideAddress,
                      [&](const engine::HttpRequest& request, float)
                      {
                          // With false as its last argument, parse returns a discarded value
                          // instead of throwing. A GET without a body is therefore simply no
                          // object and adds nothing to the line.
                          auto body = Json::parse(request.body, nullptr, false);
                          if (body.is_object())
                          {
                              // These fields go along with the requests and partly change with
                              // version and time, so they are taken out before comparing.
                              for (const auto* common : {"GameName", "client_name", "client_version", "timestamp"})
                                  body.erase(common);
                          }
                          sent.push_back(request.method + " " +
                                         request.address.substr(std::string(ServiceRequest::insideAddress).size()) +
                                         (body.is_object() ? " " + body.dump() : ""));
                          return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200};
                      });
    http.Update();
    sent.clear(); // what another test has asked for
    using namespace ServiceClient;
    // Takes the list and leaves an empty one, so each check sees only what was sent since the one
    // before. An empty text stands for "nothing was sent".
    const auto expect = [&](const std::string& request)
    {
        http.Update();
        EXPECT_EQ(std::exchange(sent, {}), request.empty() ? Texts{} : Texts{request});
    };
    PostRename("u", "Zoe", {});
    expect(R"(POST /user/u {"action":"update_user","user":{"user_name":"Zoe"}})");
    PostRename("u", "", {});
    expect("");
    UpdateUserBadgeClothList("u", "b", "c", {});
    expect(R"(POST /tbc/user/upload_user_data/u {"data":{"user_badge_list":"b","user_cloth_list":"c"}})");
    // The score travels as two texts: 12.5 becomes "12.500", with three decimals, and the unit 3
    // becomes "3".
    PostUserScore("u", "e", 12.5, 3, {});
    expect(
        R"(POST /tbc/game_event/update_score/u {"event_id":"e","score_number_part":"12.500","score_unit_part":"3"})");
    PostUserScore("u", "", 12.5, 3, {});
    expect("");
    DiamondUpdate("u", {{"gift", -5, 17}}, {});
    // The fields are compared in the order in which they were put in, not alphabetically, so
    // reordering them in the request breaks this check.
    expect(R"(POST /tbc/user/u {"activityVersion":"","activitySpVersion":"","action":"update_diamond_count",)"
           R"("change_list":[{"reason":"gift","diamond_count_change":-5,"timestamp":17}]})");
    QueryLeaderboard("u", "e", {});
    expect("GET /tbc/game_event/leader_board/u?event_id=e");
    EXPECT_EQ(LocalGroup(""), "group_1");
}

TEST_F(ServicesTest, NothingIsDecidedFromAfar)
{
    const auto& remote = RemoteDataManager::Instance();
    EXPECT_FALSE(remote.IsLadyUser || remote.IsMoneyUser || remote.BottomProps || remote.UserModel);
    EXPECT_EQ(remote.PrivacyConfig, "");
    EXPECT_EQ(BottomPropConfigModel().cost, 72);
}

TEST_F(ServicesTest, ReadsWhatTheServerAnswers)
{
    using namespace ServiceClient;
    // sns_profile is JSON inside a text and has to be parsed a second time. The picture has no
    // address in it, and the name must be read all the same.
    const auto profile = FromJsonText(R"({"user":{"sns_profile":"{\"name\":\"Zoe\",\"picture\":{\"data\":{}}}"}})");
    EXPECT_EQ(profile.get<SocialProfile>().Name, "Zoe");

    // The server's time is in milliseconds and is cut down to whole seconds, not rounded: 2999
    // becomes 2. The finished event is null and must come out as none.
    const auto feed = FromJsonText(R"({"current_event":{"event_id":"e","start_timestamp":2999,"status":"ongoing",
        "reward_config":{"reward_list":[{"floor_rank":1,"upper_rank":3,"reward":[{"reward_type":"t"}]}]}},
        "finished_event":null})")
                          .get<EventFeed>();
    EXPECT_TRUE(feed.current->IsOnGoing());
    EXPECT_EQ(feed.current->StartTimestamp, 2);
    EXPECT_EQ(feed.current->RewardList.at(0).RewardList.at(0).RewardType, "t");
    EXPECT_FALSE(feed.finished);

    // The rank lies inside user_record but ends up directly in the model, next to the rewards.
    const auto reward = FromJsonText(R"({"reward":[{"reward_type":"a"},{"reward_type":"b"}],
        "user_record":{"rank":5,"user_id":"u"}})")
                            .get<RewardOutputModel>();
    EXPECT_EQ(reward.RewardModelList.size(), 2u);
    EXPECT_EQ(reward.Rank, 5);
}

TEST_F(ServicesTest, DevelopersReadOnlyWhatTheyWant)
{
    const auto file = folder.path / "save" / "game2.log";
    // A log of its own, not the shared DebugLog::Library(), and silent until IsLog is set.
    DebugLog log;
    log.LogToFile("tag", "message");
    log.LogColor(DebugLog::red, "wrong");
    EXPECT_FALSE(std::filesystem::exists(file));
    EXPECT_EQ(notes, Texts{});

    log.IsLog = true;
    log.LogToFile("tag", "message");
    log.LogColor(DebugLog::red, "{} is wrong", 1);
    EXPECT_TRUE(std::filesystem::exists(file));
    EXPECT_EQ(notes, Texts{"<color=#FF0000>1 is wrong</color>"});

    Json facts;
    DebugLog::AddCallStack(facts);
    EXPECT_NE(facts["StackInfo"].get<std::string>().find("[CALL STACK][3]"), std::string::npos);
}

TEST_F(ServicesTest, DevelopersReadHowEventsWentButNoNames)
{
    // The handler holds status by reference, so changing it below changes the answer to the next
    // request.
    int status = 200;
    http.AnswerInside(ServiceRequest::insideAddress,
                      [&](const engine::HttpRequest&, float)
                      {
                          return engine::HttpResponse{.state = engine::HttpState::Finished,
                                                      .status = status,
                                                      .body = R"({"top_list":[{"user_id":"u7"}]})"};
                      });
    // The library's log is shared, so it is switched off again after the last call to keep later
    // tests free of its notes.
    DebugLog::Library().IsLog = true;
    ServiceClient::QueryLeaderboard("u7", "e", {});
    http.Update();
    status = 503;
    ServiceClient::ClaimReward("u7", "e", {});
    http.Update();
    // Refused before anything is sent, which is why its note is there without another
    // http.Update().
    ServiceClient::PostUserScore("u7", "", 1, 0, {});
    DebugLog::Library().IsLog = false;
    // The reply and the calls all carry the id u7, and none of the notes may show it.
    EXPECT_EQ(notes, (Texts{"<color=#00FF00>QueryLeaderboard Success</color>",
                            "<color=#FF0000>ClaimReward Fail : Unknown Error</color>",
                            "<color=#FF0000>EventID is empty</color>"}));
}

// Sending starts at the fifth note, and only one request is under way at a time. Notes leave the
// list once the server has accepted them, and only those that were in that request.
TEST_F(ServicesTest, NotesThatComeDuringARequestWaitForTheNext)
{
    int requests = 0;
    bool refuses = true;
    http.AnswerInside(ClientBaseRequest::insideAddress,
                      [&](const engine::HttpRequest&, float)
                      {
                          ++requests;
                          return engine::HttpResponse{.state = engine::HttpState::Finished,
                                                      .status = refuses ? 503 : 200};
                      });
    auto& reporter = BehaviourReporter::Instance();
    auto& waiting = CommonDataHandle::Instance().BehaviorEvent;
    waiting.Set({});
    for (const auto* note : {"a", "b", "a", "c", "d", "e"})
        reporter.AddEvent(note); // the fifth sends them
    http.Update();
    EXPECT_EQ(requests, 1);
    // "d" was the fifth note and "e" came while the request was out. The refusal loses nothing, so
    // all six are still there, the second "a" included.
    EXPECT_EQ(waiting.Get().size(), 6u);

    refuses = false;
    // With "f" there are seven, enough to send. "g" comes while they are on their way, so success
    // removes the seven and leaves "g".
    reporter.AddEvent("f");
    reporter.AddEvent("g");
    http.Update();
    EXPECT_EQ(waiting.Get(), Texts{"g"});

    // By itself it looks at the start, and then every eight minutes.
    waiting.Set(Texts(4, "a"));
    reporter.Init();
    Frames(1);
    // Set goes past AddEvent, so five notes lie here without having started a request. Only the
    // timer can send them now.
    waiting.Set(Texts(5, "a"));
    // 479 seconds are just short of the eight minutes, which are 480; the two seconds further down
    // take it across.
    Frames(1, 479);
    http.Update();
    EXPECT_EQ(waiting.Get().size(), 5u);
    Frames(1, 2);
    http.Update();
    EXPECT_EQ(waiting.Get(), Texts{});
}

TEST_F(ServicesTest, AnEventArrivesOnceAlsoAfterFailures)
{
    bool refuses = true;
    int requests = 0;
    Texts arrived;
    http.AnswerInside("http://events",
                      [&](const engine::HttpRequest& request, float)
                      {
                          ++requests;
                          if (refuses)
                              return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 503};
                          // The body's data field is a text that itself holds a JSON list of
                          // records, hence the two parses.
                          for (const auto& record : Json::parse(Json::parse(request.body)["data"].get<std::string>()))
                              arrived.push_back(record["event_name"]);
                          return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200};
                      });
    UseServer("http://events");
    saved.UserID.Set("u");
    saved.InitTime.Set("2024-01-31T07:05:09.042Z");
    AdReportUtil::Instance().InitTracks(); // tells of the launch
    auto& reports = AdReportUtil::Instance();
    for (const auto* name : {"one", "two", "three", "four", "five", "six"})
        reports.ReportCustomEvent(name, "Main", "1");
    // Fifty rounds without waiting leave ample room for a retry to show itself, if a refused track
    // tried again at once.
    const auto pass = [&]
    {
        for (int i = 0; i < 50; ++i)
            http.Update();
    };
    pass();
    EXPECT_EQ(requests, 2) << "one of each track, and no second one at once";

    // Another start, with the server back.
    LateSave::WriteAll();
    refuses = false;
    Singletons::Renew();
    AdReportUtil::Instance().InitTracks();
    AdReportUtil::Instance().Flush();
    pass();
    AdReportUtil::Instance().Flush();
    pass();
    // The tracks send independently, so the order of arrival means nothing. Each of the six events
    // must be there exactly once, and "launch" twice because there were two starts.
    std::ranges::sort(arrived);
    EXPECT_EQ(arrived, (Texts{"five", "four", "launch", "launch", "one", "six", "three", "two"}));
}

TEST_F(ServicesTest, ManyUnsentEventsDontGrowForEver)
{
    UseServer("http://127.0.0.1:1"); // where nobody listens
    saved.UserID.Set("u");
    AdReportUtil::Instance().InitTracks();
    for (int i = 0; i < 1000; ++i)
        AdReportUtil::Instance().ReportCustomEvent(std::to_string(i), "Main", "1");
    LateSave::WriteAll();
    const auto kept = Json::parse(engine::Store::Instance().Text("custom_event_local_key_v2"));
    // Of a thousand events 200 are kept, and the newest is still the last of them, so it is
    // earlier ones that gave way.
    EXPECT_EQ(kept.size(), 200u);
    EXPECT_EQ(kept.back()["event_name"], "999");
}

// The same surroundings on an iPhone, with a recorder in place of the phone's services. Each call
// to a service becomes one line in platform.calls.
class PhoneServicesTest : public ServicesTest
{
protected:
    PhoneServicesTest()
    {
        engine::Device::Instance().platform = engine::PlatformKind::IPhone;
        EventLogger::Instance().Init("group_0", [] { return "102"; });
        // Runs what Init has posted, so that the clear after it catches those calls too and each
        // test begins with an empty list.
        engine::Platform::Instance().Update();
        platform.calls.clear();
    }

    engine::PlatformRecorder platform;
};

TEST_F(PhoneServicesTest, APhoneStartsAllServices)
{
    UseServer("http://127.0.0.1:1"); // where nobody listens
    // Has to be set before ThirdManager starts, because the id is asked for during the start.
    platform.advertisingId = "ad-id";
    saved.UserID.Set("u");
    ThirdManager::Instance();
    engine::Platform::Instance().Update();
    EXPECT_EQ(platform.calls, (Texts{"start attribution key store-id", "ask advertising id", "activate social",
                                     "consent false", "start ads"}));
    EXPECT_EQ(saved.AdvertiseId.Get(), "ad-id");
    platform.calls.clear();
    // The advertisements are configured only after the request for settings has ended, one way or
    // the other. A real connection has to fail first, so this waits in real time.
    WaitUntil([&] { return !platform.calls.empty(); });
    EXPECT_EQ(platform.calls, Texts{"configure ads "}) << "also without an answer";
    // The campaign comes as a number and is kept as text, which gives "Organic7" below. A missing
    // is_first_launch counts as false.
    platform.tellConversion(R"({"af_status":"Organic","campaign_id":7})");
    const auto origin = AttributionManager::Instance().Info();
    EXPECT_EQ(origin.UserCategory + origin.CampaignID, "Organic7");
    EXPECT_FALSE(origin.IsFirstLaunch);

    // It goes on without any of them.
    Frames(100, 10);
    EXPECT_EQ(errors, Texts{});
}

TEST_F(PhoneServicesTest, EveryStatisticHearsOfAnEvent)
{
    // The key is tidied before it is sent, "Lv. 5: x" becoming "Lv5_x", while the value "a b.c"
    // goes out unchanged.
    EventLogger::Instance().LogEventTotal("event", "Lv. 5: x", "a b.c");
    EXPECT_EQ(platform.calls, (Texts{"event event Lv5_x=a b.c", R"(social event event 1 {"Lv5_x":"a b.c"})",
                                     "attribution event event Lv5_x=a b.c"}));
    platform.calls.clear();
    ThirdReporter::ReportOpenShop();
    EXPECT_EQ(platform.calls, (Texts{R"(social event fb_mobile_achievement_unlocked - {"fb_level":"0"})"}));

    // One that fails is alone with it.
    struct Broken : engine::Analytics
    {
        void LogEvent(std::string_view, std::string_view, std::string_view) override { throw std::runtime_error("no"); }
    };
    // Takes the recorder's place for this one service, so the list below lacks its line while the
    // other two still get the event. The failure shows up as a single error.
    engine::Platform::Instance().analytics = std::make_unique<Broken>();
    platform.calls.clear();
    // The key is made from the theme that the function given to Init returns: "102" becomes
    // "theme_102".
    EventLogger::Instance().LogSceneEvent("event", "1");
    EXPECT_EQ(platform.calls,
              (Texts{R"(social event event 1 {"theme_102":"1"})", "attribution event event theme_102=1"}));
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(PhoneServicesTest, TheSocialNetworkHearsOfMuchWatching)
{
    // Starting from 18, the first call makes it 19 and tells nothing; the second makes it 20, and
    // the network hears of it.
    saved.ReportWatchInter.Set(18);
    ThirdReporter::ReportWatch();
    EXPECT_EQ(platform.calls, Texts{});
    const std::string watched = R"(social event fb_mobile_add_to_wishlist - {"fb_content_id":"watchads"})";
    ThirdReporter::ReportWatch();
    EXPECT_EQ(std::exchange(platform.calls, {}), Texts{watched});

    saved.ReportWatchInter.Set(24);
    // One second short of a full day since the install, so "firstDay" is told as well, ahead of
    // the usual event. At 86400 seconds, further down, it no longer is.
    saved.FirstInstallTime.Set(TimeUtil::GetCurrentUTCSeconds() - 86399);
    ThirdReporter::ReportWatch();
    EXPECT_EQ(std::exchange(platform.calls, {}),
              (Texts{R"(social event fb_mobile_search 1 {"fb_description":"firstDay"})", watched}));
    saved.FirstInstallTime.Set(TimeUtil::GetCurrentUTCSeconds() - 86400);
    ThirdReporter::ReportWatch();
    EXPECT_EQ(platform.calls, Texts{watched});
}

TEST_F(PhoneServicesTest, WhatHasNoKeyIsToldNothing)
{
    folder.Write("Config/CommonConfig.json", "{}");
    folder.Write("Configs/An_AppConfig.json", "{}");
    // A second recorder, so that the calls the constructor made with keys are not in its list.
    // UseServer comes after it to have the emptied files read anew.
    engine::PlatformRecorder fresh;
    UseServer("");
    ThirdManager::Instance();
    EventLogger::Instance().Init("group_0", [] { return "1"; });
    EventLogger::Instance().LogEventValue("event", "key", "value", 1);
    EventLogger::Instance().StartLevel("1");
    EventLogger::Instance().EndLevel("1", true);
    // Compared with APhoneStartsAllServices, attribution and the social network are not started,
    // and none of the logged events reaches any service.
    EXPECT_EQ(fresh.calls, (Texts{"ask advertising id", "consent false", "start ads"}));
}

TEST_F(PhoneServicesTest, ARewardBelongsToItsVideo)
{
    // Plays the part of the advertisement service by calling the listener that the game has
    // registered with it.
    const auto tell = [](engine::VideoAds::Event event, const std::string& message)
    { engine::Platform::Instance().ads->listener(event, message); };
    using enum engine::VideoAds::Event;
    Texts rewards;
    // The next PlayVideo replaces this callback, so "left early" must never turn up in the list.
    VideoUtil::PlayVideo(ShowAdPlace::Spin, [&] { rewards.push_back("left early"); });
    VideoUtil::PlayVideo(ShowAdPlace::Offline,
                         [&]
                         {
                             rewards.push_back("offline");
                             // Starts a video from within a reward. The new callback has to
                             // survive the end of the old one, or "order" would be lost.
                             VideoUtil::PlayVideo(ShowAdPlace::Order, [&] { rewards.push_back("order"); });
                         });
    // Neither a failure nor a message without an "@" pays out, and neither uses up the waiting
    // reward: the proper message after them still brings "offline".
    tell(Failed, "why");
    tell(Rewarded, "one field");
    EXPECT_EQ(rewards, Texts{});
    tell(Rewarded, "ad@place");
    EXPECT_EQ(rewards, Texts{"offline"});
    tell(Rewarded, "ad@place");
    tell(Rewarded, "ad@place"); // once too often
    EXPECT_EQ(rewards, (Texts{"offline", "order"}));

    platform.calls.clear();
    // The third field has to be a number. "much" is none, so nothing is logged; 12.5 is, and the
    // event goes out.
    tell(Displayed, "ad@place@much");
    EXPECT_EQ(platform.calls, Texts{});
    tell(Displayed, "ad@place@12.5");
    EXPECT_EQ(platform.calls.front(), "event play_video_platform action=default_ad_place");
}

TEST_F(PhoneServicesTest, WithoutAServiceForVideosTheGameFindsItsOwn)
{
    engine::Platform::Instance().ads = nullptr;
    saved.AdkeyConfig.Set(R"({"VungleId":"v","ApplovinId":"a"})"); // the others are not even started
    // FACEBOOK has a placement here but no key above, so that network is never created.
    saved.VideoConfig.Set(R"({"placement_config":{"global":["FACEBOOK#f#1","VUNGLE#v#1"]},
        "interstitial_ads_config":{"placement_config":{"global":["APPLOVIN_INTERSTITIAL#a#1"]}}})");
    auto& ads = AdsManager::Instance();
    ads.Start();
    ads.LoadConfig();
    EXPECT_FALSE(platform.adNetworks.contains("FACEBOOK"));
    // at() throws for a network that was not started, so a wrong name ends the test instead of
    // passing unnoticed.
    const auto tell = [this](const std::string& network, engine::AdNetwork::Event event, const std::string& placement)
    { platform.adNetworks.at(network)->listener(event, placement); };
    using enum engine::AdNetwork::Event;
    int rewards = 0;
    tell("VUNGLE", Loaded, "v");
    VideoUtil::PlayVideo(ShowAdPlace::Spin, [&] { ++rewards; });
    tell("VUNGLE", Rewarded, "v");
    EXPECT_EQ(rewards, 1);

    // A page between two parts of the game; the social network hears of the twentieth.
    EXPECT_FALSE(ads.IsCanShowInterstitial());
    // The two pages closed below make it 19 and 20. The calls are cleared before each closing, so
    // what is checked afterwards belongs to the second one.
    saved.ReportWatchInter.Set(18);
    int closed = 0;
    for (int i = 0; i < 2; ++i)
    {
        tell("APPLOVIN_INTERSTITIAL", Loaded, "a");
        ads.ShowInterstitial([&] { ++closed; });
        platform.calls.clear();
        tell("APPLOVIN_INTERSTITIAL", Closed, "a");
    }
    EXPECT_EQ(closed, 2);
    EXPECT_EQ(platform.calls.front(), "event play_interstitial_platform action=default_APPLOVIN_INTERSTITIAL_a");
    EXPECT_EQ(platform.calls.back(), R"(social event fb_mobile_tutorial_completion - )"
                                     R"({"fb_content_id":"APPLOVIN_INTERSTITIAL","fb_success":1})");
}

TEST_F(PhoneServicesTest, TheMusicComesBackWhateverBecomesOfAVideo)
{
    engine::Audio::Instance().SetMusic("music");
    // Every way a video can end: it fails, it pays out, the player comes back to the game, or the
    // service stays silent until the wait runs out after a minute.
    const std::function<void()> ends[] = {
        [] { engine::Platform::Instance().ads->listener(engine::VideoAds::Event::Failed, ""); },
        [] { engine::Platform::Instance().ads->listener(engine::VideoAds::Event::Rewarded, "ad@place"); },
        [] { AdsManager::Instance().OnPause(false); },
        [this]
        {
            Frames(1, 61); // nobody says a word
            engine::Platform::Instance().Update();
        }};
    for (const auto& end : ends)
    {
        VideoUtil::PlayVideo(ShowAdPlace::Spin, [] {});
        EXPECT_FALSE(engine::Audio::Instance().IsMusicPlaying());
        end();
        EXPECT_TRUE(engine::Audio::Instance().IsMusicPlaying());
    }
    // The audio is shared by all tests, so the music is taken away again.
    engine::Audio::Instance().SetMusic("");
}

TEST_F(PhoneServicesTest, TheServerHearsHowThePlayerCameOnceItKnowsHim)
{
    int posts = 0;
    http.AnswerInside(ServiceRequest::insideAddress,
                      [&](const engine::HttpRequest& request, float)
                      {
                          // Adds one only for the player's own address; other requests, such as
                          // those for settings, are answered but not counted.
                          posts += request.address.ends_with("/user/u");
                          return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200};
                      });
    const auto hear = [&](const std::string& conversion)
    {
        AttributionManager::Instance().OnConversionDataReceived(conversion);
        http.Update();
    };
    // There is no player id yet, so nothing is posted. What was heard is kept until PostPending()
    // finds an id.
    hear(R"({"af_status":"Organic","is_first_launch":true})");
    EXPECT_EQ(posts, 0);
    saved.UserID.Set("u");
    AttributionManager::Instance().PostPending();
    http.Update();
    EXPECT_EQ(posts, 1);
    // A change in is_first_launch alone is no news, and an unreadable text changes nothing. The
    // channel in the last one is new and brings the second post.
    hear(R"({"af_status":"Organic","is_first_launch":false})");
    hear("garbled");
    EXPECT_EQ(posts, 1) << "nothing is new";
    hear(R"({"af_status":"Organic","af_channel":"c"})");
    EXPECT_EQ(posts, 2);
}

} // namespace game
