// The whole game from its first picture: splash and story, money for the time away, journeys to other countries, and
// languages.
#include <fmt/ranges.h>

#include "engine/app/NamedValues.h"
#include "engine/app/Session.h"
#include "engine/Folder.h"
#include "engine/PlatformRecorder.h"
#include "engine/services/Audio.h"
#include "engine/services/Http.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/settings/DebugManager.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/building/BusinessDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/Game.h"
#include "game/maps/StartGame.h"
#include "game/money/CurrencyManager.h"
#include "game/offline/OfflineManager.h"
#include "game/shop/ShopSkipPropController.h"
#include "game/ToldDeeds.h"
#include "net/ClientBaseRequest.h"
#include "server/GameServer.h"
#include "services/connection/ServiceRequest.h"
#include "ui/windows/WindowID.h"
#include "views/Shown.h"

namespace game
{

namespace
{

using enum WindowID;

// Seconds of one step. Play cuts its time into such steps, so nothing can be observed more finely
// than this.
constexpr float frame = 0.05f;
constexpr float splash = 5;
constexpr int hour = 3600;

// Runs the whole game in a session whose saves lie in a folder of the test. Start begins a program
// at the current time, Play lets it run, and Quit or Kill ends it and opens the saves anew, so a
// following Start sees just what reached the disk. Windows and Value tell what the game shows and
// counts.
class ScreensTest : public Scene
{
protected:
    ScreensTest()
    {
        // The same seed for each test makes its random choices repeatable.
        RandomUtil::Generator().seed(1);
        // The screen outlives a test, and one of them makes it 4000 high.
        engine::Screen::Current() = {};
        // The store has to be open before the flag below can be set in it. With the flag, the
        // story is left out unless a test asks for it.
        OpenSaves();
        saved.ShownOpeningAnim.Set(true);
    }
    // The body runs before the members are destroyed, so windows close while the session exists,
    // and the store lets go before its folder does.
    ~ScreensTest() override
    {
        WindowControlUtil::CloseAllWindows();
        engine::Store::Instance().Forget();
        // An error that nobody expected fails the test; a test that provokes some has to clear
        // them.
        EXPECT_EQ(fmt::format("{}", fmt::join(errors, "\n")), "");
    }

    // The player starts the program so many seconds after its last end.
    void Start(std::int64_t later = 0)
    {
        time += later;
        world.Clear();
        engine::InputDriver::Instance().Cancel();
        world.Time().DriveUtc(time * 1000);
        TimeManager::UpdateTime();
        WindowControlUtil::CloseAllWindows();
        Singletons::Renew();
        // Destroys the previous session, if there is one, before it makes the next.
        session.emplace(StartGame);
        DebugManager::Instance().SetSwitch(DebugName::IsJumpGuide, true);
    }
    void Play(float seconds)
    {
        // Half a frame of tolerance absorbs rounding: 0.3 s gives 6 steps, even if the
        // subtractions leave a tiny rest.
        for (; seconds > frame / 2; seconds -= frame)
            session->Step(frame);
        // Keeps the time for the next Start in whole seconds and drops the fraction.
        time = world.Time().UtcMilliseconds() / 1000;
    }
    // Lets the session end in an orderly way before the saves are read again, unlike Kill.
    void Quit()
    {
        session->Quit();
        OpenSaves();
    }
    void Kill() { OpenSaves(); } // what was not on the disk is gone

    // The session has to advance during the tap, so TapAt is given a function that plays a frame.
    // One more frame follows for the effects to show.
    void Tap(const engine::Node& node)
    {
        TapAt(node.WorldPosition(), [this] { Play(frame); });
        Play(frame);
    }
    void Tap(WindowID window, std::string_view name) { Tap(Find(window, name)); }

    // Names the open windows from the lowest to the topmost, parted by spaces.
    static std::string Windows() { return *engine::NamedValues::Read("windows"); }
    // The name must exist and its value be a number, else the test breaks off here.
    static double Value(std::string_view name) { return std::stod(*engine::NamedValues::Read(name)); }

    CommonDataHandle& saved = CommonDataHandle::Instance();
    std::optional<engine::Session> session;
    Folder folder;

private:
    // Forgets what is in memory first; otherwise values that were not saved would survive a Kill.
    void OpenSaves()
    {
        engine::Store::Instance().Forget();
        engine::Store::Instance().Open(folder.path);
    }

    std::int64_t time = 1'700'000'000;
};

TEST_F(ScreensTest, TheStoryIsToldOnce)
{
    auto& audio = engine::Audio::Instance();
    for (const bool isImpatient : {false, true})
    {
        saved.ShownOpeningAnim.Set(false);
        Start();
        EXPECT_EQ(Windows(), "SplashView");
        // Looks at 4.4 s, 4.7 s and 5.1 s: the splash alone, the main screen ready beneath it, and
        // the splash gone.
        Play(splash - 0.6f);
        EXPECT_EQ(Windows(), "SplashView");
        Play(0.3f);
        EXPECT_EQ(Windows(), "MainView SplashView");
        Play(0.4f);
        EXPECT_EQ(Windows(), "MainView OpeningAnimView");
        audio.TakePlayed();

        float length = 0;
        // Each round counts as 0.1 s, also with a tap, which plays a frame in TapAt and one after
        // it.
        for (; Windows() != "MainView"; length += 2 * frame)
        {
            if (isImpatient)
                Tap(OpeningAnimView, "Mask"); // counts once a second
            else
                Play(2 * frame);
        }
        // Taps shorten the story from about 12 s to 8.5 s but skip no part, as the same three
        // sounds show.
        EXPECT_NEAR(length, isImpatient ? 8.5f : 12.0f, 0.5f);
        EXPECT_EQ(audio.TakePlayed(),
                  (std::vector<std::string>{"Audio/OpeningGame_1", "Audio/OpeningGame_2", "Audio/OpeningGame_3"}));
        EXPECT_TRUE(audio.IsMusicPlaying());
    }

    // The flag isn't reset this time, so the main screen follows the splash directly.
    Start();
    EXPECT_FALSE(audio.IsMusicPlaying());
    Play(splash + 2 * frame);
    EXPECT_EQ(Windows(), "MainView");
    EXPECT_TRUE(audio.IsMusicPlaying());
}

class AwayTest : public ScreensTest
{
protected:
    AwayTest()
    {
        // Before Start, so that the game finds the floors when it loads.
        SaveFloors(16);
        Start();
        Play(splash + 1);
    }

    // After a night. Returns what the building has earned.
    double ComeBack()
    {
        Quit();
        Start(10 * hour);
        Play(splash - 0.1f);
        EXPECT_EQ(Windows(), "MainView SplashView"); // nothing opens unseen
        Play(1);
        EXPECT_EQ(Windows(), "MainView OfflineView");
        EXPECT_EQ(Text(OfflineView, "Time"), "0d 8h 0m 0s");
        const double earned = 8 * hour * Value("income");
        EXPECT_EQ(Text(OfflineView, "Cash"), BigNumber(earned).ToString());
        return earned;
    }
    // Guests go on paying meanwhile.
    static void ExpectCash(double amount) { EXPECT_NEAR(Value("cash"), amount, 120 * Value("income")); }
};

TEST_F(AwayTest, MoreForAVideoOrDiamonds)
{
    // Who has so many floors is a member.
    for (const auto& [button, rate] : {std::pair("Collect", 1), std::pair("Video", 3), std::pair("Diamonds", 5)})
    {
        const double earned = ComeBack();
        const double before = Value("cash");
        Tap(OfflineView, "Diamonds"); // without any
        EXPECT_EQ(Windows(), "MainView OfflineView");
        Play(0.5f); // the next one is no second half of a double tap
        // Exactly what the fivefold payment uses up: 0 are left after it, while the other two
        // buttons leave all 30.
        SingletonManager::Instance().CurrencyManager().DiamondChange(30, true, DiamondPlace::Debug);
        // Listens from before the tap, to show that taking the plain amount isn't told as a deed
        // and the two others are.
        ToldDeeds told;
        Tap(OfflineView, button);
        Play(7); // a film takes 4
        EXPECT_EQ(told.Take().contains(DailyTaskType::GetOfflineTimes), rate > 1);
        ExpectCash(before + rate * earned);
        EXPECT_EQ(Value("diamonds"), rate == 5 ? 0 : 30);
        // The next round again begins with a tap on Diamonds that can't be paid.
        saved.CurrentDiamondNum.Set(0);
    }
}

TEST_F(AwayTest, ASecondAbsenceIsAddedToTheFirst)
{
    const double earned = ComeBack();
    // The clock jumps between the two calls of Pause, so the game counts the hour as an absence
    // while the first window is still open.
    session->Pause(true);
    world.Time().DriveUtc(world.Time().UtcMilliseconds() + hour * 1000);
    session->Pause(false);
    Play(2);
    EXPECT_EQ(Windows(), "MainView OfflineView");
    EXPECT_EQ(Text(OfflineView, "Time"), "0d 9h 0m 0s");
    const double before = Value("cash");
    Tap(OfflineView, "Collect");
    Play(2);
    // 8 hours and 1 hour make 9, so the limit of 8 holds for one absence and not for the sum. The
    // single payment is 9/8 of the first.
    ExpectCash(before + earned * 9 / 8);
}

// Nobody is sold more of money that buys nothing any more.
TEST_F(AwayTest, AFestivalThatHasEndedOffersNone)
{
    const auto& event = EventLeaderboardManager::Instance();
    SceneLevelManager::Instance().LaunchEventScene();
    Play(splash + 1);
    // Takes milliseconds, unlike Start, and looks one second after the return.
    const auto isOffered = [&](std::int64_t away)
    {
        session->Pause(true);
        world.Time().DriveUtc(world.Time().UtcMilliseconds() + away);
        session->Pause(false);
        Play(1);
        return WindowControlUtil::HasShowWindow(OfflineView);
    };
    // Comes back 4 s before the end. The offer is there with 3 s left and withdrawn with 2 s left;
    // 3 s later the festival has been over for a second and its result is shown.
    EXPECT_TRUE(isOffered(event.CountDown() - 4000));
    Play(1);
    EXPECT_EQ(Windows(), "EventMainView") << "what is paid now would come too late";
    Play(3);
    EXPECT_EQ(Windows(), "EventMainView RankFinishView");
    EXPECT_FALSE(isOffered(5000)); // nor again
}

// Whatever becomes of the game while the money flies to its counter.
TEST_F(AwayTest, MoneyComesOnce)
{
    // Three ways to interrupt the flight: an orderly end, a sudden one, and a journey to another
    // map.
    const std::vector<std::function<void()>> ends{
        [this]
        {
            Quit();
            Start();
        },
        [this]
        {
            Kill();
            Start();
        },
        [] { SceneLevelManager::Instance().SwitchScenes(SceneId::Scene2); },
    };
    for (const auto& end : ends)
    {
        const double earned = ComeBack();
        const double before = Value("cash");
        Tap(OfflineView, "Collect");
        // Long enough for the money to be on its way, too short for it to arrive.
        Play(0.3f);
        end();
        Play(splash + 1);
        if (Value("map") != 1)
        {
            // The money belongs to the first map and must not turn up here, so the test goes back
            // to look for it.
            EXPECT_LT(Value("cash"), earned / 100);
            SceneLevelManager::Instance().SwitchScenes(SceneId::Main);
            Play(splash + 1);
        }
        // If the end came before the payment was saved, the offer is open again. Either way the
        // sum has to arrive exactly once.
        if (WindowControlUtil::HasShowWindow(OfflineView)) // offered again
            Tap(OfflineView, "Collect");
        Play(2);
        ExpectCash(before + earned);
    }
}

TEST_F(ScreensTest, ATimeSkipIsSafeBeforeItIsSeen)
{
    Start();
    Play(splash + 1);
    for (const bool isKilled : {false, true})
    {
        const double before = Value("cash");
        // Promised before the film begins, and the film carries the promise's number. If the
        // program dies meanwhile, the promise is still there to be offered at the next start.
        const int promise = ShopSkipPropController::Promise({BigNumber(1e6), BigNumber(500)});
        WindowControlUtil::ShowWindow(
            CutSceneView, CutSceneViewData{CutSceneType::Skip_1, "An hour", BigNumber(1e6), BigNumber(500), promise});
        Play(1);
        // The film is running and nothing has been paid yet, apart from what guests bring.
        EXPECT_NEAR(Value("cash"), before, 1000);
        if (isKilled)
        {
            SingletonManager::Instance().OfflineManager().SaveUserLeaveData(); // as every few seconds
            Kill();
            Start();
            Play(splash + 1);
            Tap(RewardView, "Claim");
        }
        // The film needs 2 s more to reach its end, while a claimed reward starts to fly at once.
        Play(isKilled ? 0.5f : 2);
        EXPECT_EQ(Windows(), "MainView CurrencyAnimView");
        Play(1.5f);
        EXPECT_NEAR(Value("cash"), before + 1e6, 2000);
    }
}

TEST_F(ScreensTest, EachCountryKeepsItsEconomy)
{
    SaveFloors(16);
    Start();
    Play(splash + 1);
    engine::Screen::Current().height = 4000; // so that no island is out of reach
    // Travels as a player does, with the Go button on the map. The nodes there bear the names of
    // the enum's values.
    const auto travel = [this](SceneId map)
    {
        WindowControlUtil::ShowWindow(MapView);
        Play(1);
        Tap(*Find(MapView, engine::NameOf(map)).FindDeep("Go"));
        Play(splash + 1);
        EXPECT_EQ(Windows(), "MainView");
        EXPECT_EQ(Value("map"), static_cast<int>(map));
    };
    // The first floor and the last: a country just entered has 1 and 0.
    const auto levels = [] { return std::pair(Value("level 1"), Value("level 16")); };

    auto& accounts = SingletonManager::Instance();
    // Given to the first country, so that its absence in the second shows that they don't share an
    // account.
    accounts.CurrencyManager().CashChange(BigNumber(1e9), true);
    travel(SceneId::Scene2);
    EXPECT_EQ(levels(), std::pair(1.0, 0.0));
    EXPECT_LT(Value("cash"), 1e6);
    accounts.CurrencyManager().CashChange(BigNumber(1e6), true);
    // A change in the second country. The first must still have its levels 1 and 1 afterwards, and
    // the second its 2 when the player returns.
    accounts.BiDataManager().Business(1).LevelUp(*accounts.BiDataManager().Business(1).NextStep(PlusLevelState::One));

    travel(SceneId::Main);
    EXPECT_EQ(levels(), std::pair(1.0, 1.0));
    EXPECT_GE(Value("cash"), 1e9);
    travel(SceneId::Scene2);
    EXPECT_EQ(levels(), std::pair(2.0, 0.0));
}

TEST_F(ScreensTest, ATapTooManyBeginsNoJourney)
{
    // Without the 16 floors the country under the cross would be locked, and the test would pass
    // for the wrong reason.
    SaveFloors(16);
    Start();
    Play(splash + 1);
    WindowControlUtil::ShowWindow(MapView);
    WindowControlUtil::ShowWindow(SettingView);
    Play(1);
    const auto cross = Find(SettingView, "Close").WorldPosition(); // over a country
    // The first tap closes the settings. The second, 0.4 s later, falls on the country beneath and
    // must be ignored; the third, after a full second, counts and begins the journey.
    for (const float pause : {0.4f, 1.0f})
    {
        TapAt(cross, [this] { Play(frame); });
        Play(pause);
    }
    EXPECT_EQ(Windows(), "MainView MapView");
    TapAt(cross, [this] { Play(frame); });
    Play(splash);
    EXPECT_EQ(Value("map"), static_cast<int>(SceneId::Scene2));
}

TEST_F(ScreensTest, AnotherLanguageShowsAtOnceAndStays)
{
    Start();
    Play(splash + 1);
    WindowControlUtil::ShowWindow(MapView);
    WindowControlUtil::ShowWindow(SettingView);
    Play(0.5f);
    // Reads from both open windows, so the one that lies underneath has to change its language as
    // well.
    const auto texts = []
    {
        const auto& country = Find(MapView, "Scene2");
        return fmt::format("{}, {}, {}", Text(SettingView, "Title"), Text(SettingView, "Version"),
                           country.FindDeep("UnlockLabel")->Get<engine::Label>()->Text());
    };
    EXPECT_EQ(texts(), "Settings, Version 1.0.0, Floor 16");
    Tap(SettingView, "Language");
    Play(0.5f);
    Tap(LanguageView, "Spanish");
    // Checked without playing on, since the texts must change with the tap itself.
    EXPECT_EQ(texts(), "Ajustes, Versión 1.0.0, Planta 16");
    EXPECT_TRUE(Find(LanguageView, "Spanish").Find("On")->ActiveSelf());
    EXPECT_FALSE(Find(LanguageView, "English").Find("On")->ActiveSelf());

    Quit();
    Start();
    Play(splash + 1);
    WindowControlUtil::ShowWindow(SettingView);
    Play(0.5f);
    EXPECT_EQ(Text(SettingView, "Title"), "Ajustes");
}

TEST_F(ScreensTest, ThePlayerHearsWhenSavingFails)
{
    Start();
    Play(splash + 1);
    std::filesystem::remove_all(folder.path);
    // A file now bears the folder's name, so no save can be written below it.
    std::ofstream(folder.path) << "something else";
    // No toast after 23 s, but one after 25 s: the player is told when saving has failed for a
    // while, not at the first attempt.
    Play(23);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(ToastView));
    Play(2);
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(ToastView));
    Play(60);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(ToastView));
    std::filesystem::remove(folder.path);
    // Once the obstacle is gone, the game makes the folder anew and saves without a restart.
    Play(10);
    EXPECT_TRUE(std::filesystem::exists(folder.path / "save.db"));
    errors.clear();
}

// Whoever is at the other end of the line: the player goes on, tries again, and gets what was chosen once it is taken.
TEST_F(ScreensTest, NameAndPictureAreTheServersToTake)
{
    Start();
    Play(splash + 1);
    WindowControlUtil::ShowWindow(SettingView);
    Play(0.5f);
    const auto write = [this](std::string_view name)
    {
        Tap(SettingView, "Rename");
        Play(0.5f);
        engine::InputDriver::Instance().Write(name);
    };
    // What is typed, what the field makes of it, and the answer to Continue. Wide and no-break
    // spaces stay visible in the field but count as no name.
    const struct
    {
        std::string_view written, shown, answer;
    } refused[] = {
        {"fat fuck", "fat ****", "Please choose another name."},
        {"\u3000\u00A0", "\u3000\u00A0", "Please enter a name."},
        {"김🎉", "", "Please enter a name."}, // no font of the game has them
    };
    for (const auto& [written, shown, answer] : refused)
    {
        write(written);
        EXPECT_EQ(Text(RenameView, "Name"), shown);
        Tap(RenameView, "Continue");
        EXPECT_EQ(Text(ToastView, "Toast"), answer);
        Tap(RenameView, "Close");
        Play(0.5f);
    }
    write("Zoë 🎉mit 漢字漢字漢字");
    // The picture is dropped, then "Zoë mit " takes 9 bytes and each of the three signs 3 more, 18
    // in all. A fourth sign would make 21.
    EXPECT_EQ(Text(RenameView, "Name"), "Zoë mit 漢字漢") << "18 bytes at most, and whole characters";

    // Refuses, answers nonsense, stays silent.
    auto& http = engine::Http::Instance();
    const auto answer = [&](std::optional<engine::HttpResponse> response)
    {
        // The handler outlives this call, so it holds a copy of the response. An empty one means
        // that no answer comes.
        http.AnswerInside(ClientBaseRequest::insideAddress, [=](const auto&, float) { return response; });
        Tap(RenameView, "Continue");
        Play(1);
        // After each failure the window stays open for another try, and the name isn't saved.
        EXPECT_EQ(Windows(), "MainView SettingView RenameView");
        EXPECT_EQ(saved.UserName.Get(), "");
    };
    answer({{.state = engine::HttpState::Finished, .status = 503}});
    answer({{.state = engine::HttpState::Finished, .status = 200, .body = "nonsense"}});
    answer({});
    // From here on a server answers. The request that was left waiting succeeds without another
    // tap on Continue.
    GameServer::StandIn();
    Play(1); // the one that has waited comes through
    EXPECT_EQ(Windows(), "MainView SettingView");
    EXPECT_EQ(Text(SettingView, "UserName"), "Zoë mit 漢字漢");

    Tap(SettingView, "AvatarFrame");
    Play(0.5f);
    Tap(ChangeAvatarView, "Ok"); // nothing new is chosen
    Tap(ChangeAvatarView, "Avatar5");
    // The choice changes, and the window goes, while a slow server thinks.
    http.AnswerInside(ClientBaseRequest::insideAddress,
                      [](const auto& request, float seconds) -> std::optional<engine::HttpResponse>
                      {
                          // The handler learns how long the request has waited and holds the
                          // answer back for 3 s.
                          if (seconds < 3)
                              return std::nullopt;
                          return GameServer::Instance().Answer(request);
                      });
    Tap(ChangeAvatarView, "Ok");
    // Chosen after the request was sent, so it must not replace picture 5 in what the server
    // takes.
    Tap(ChangeAvatarView, "Avatar2");
    Tap(ChangeAvatarView, "Close");
    Play(1);
    // One second in, the old picture still stands; after four it has changed, though the window
    // that asked is closed.
    EXPECT_EQ(Find(SettingView, "Avatar").Get<engine::Sprite>()->SpriteName(), "icon_1");
    Play(3);
    EXPECT_EQ(Find(SettingView, "Avatar").Get<engine::Sprite>()->SpriteName(), "icon_5");

    Quit();
    Start();
    Play(splash + 1);
    EXPECT_EQ(saved.AvatarId.Get(), "5");
    EXPECT_EQ(saved.UserName.Get(), "Zoë mit 漢字漢");
}

TEST_F(ScreensTest, TheGameDoesntMissItsServices)
{
    // They refuse, answer nonsense, stay silent.
    const std::optional<engine::HttpResponse> answers[] = {
        engine::HttpResponse{.state = engine::HttpState::Finished, .status = 503},
        engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = "nonsense"}, std::nullopt};
    // Each kind of failure gets a run of its own, from the start to an orderly end.
    for (const auto& answer : answers)
    {
        Start();
        engine::Http::Instance().AnswerInside(ServiceRequest::insideAddress,
                                              [=](const auto&, float) { return answer; });
        Play(splash + 10);
        EXPECT_EQ(Windows(), "MainView");
        // Without an answer the player still gets a group, the first.
        EXPECT_EQ(saved.ABTestGroup.Get(), 1);
        Quit();
    }
    // One error in three runs: a refusal and silence are ordinary and go unmentioned.
    EXPECT_EQ(errors.size(), 1u) << "the nonsense is named";
    errors.clear();
}

TEST_F(ScreensTest, RemindersWaitWhileThePlayerIsAway)
{
    engine::PlatformRecorder platform;
    Start();
    // Drops the calls made by the start, so the list holds those of the pause.
    platform.calls.clear();
    session->Pause(true);
    // Old reminders are cancelled before the two new ones are set for 5 and 10 hours ahead, so
    // repeated pauses don't pile them up.
    EXPECT_EQ(platform.calls,
              (std::vector<std::string>{
                  "cancel notifications",
                  "notify 18000 Sunny Corner: Your kitchens have been busy! Come and collect what they earned.",
                  "notify 36000 Sunny Corner: The till is full and your guests miss you. Drop by!", "pause ads"}));
    platform.calls.clear();
    session->Pause(false);
    // A player who is back needs no reminder, so both are withdrawn.
    EXPECT_EQ(platform.calls, (std::vector<std::string>{"cancel notifications", "resume ads"}));
}

} // namespace

} // namespace game
