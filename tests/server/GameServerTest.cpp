// The server inside the program, asked as the game asks it, over days that pass as the test likes.
#include "server/GameServer.h"

#include <set>

#include "config/CsvConfigManager.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Store.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/GameConfigManager.h"
#include "foundation/time/TimeManager.h"
#include "net/Client.h"

namespace game
{

namespace
{

// In seconds, like the clock of these tests. The times of events are in milliseconds, hence the
// factors of 1000 below.
constexpr std::int64_t day = 86'400;
constexpr std::int64_t christmas = 1'798'156'800; // 2026, at midnight

// Sets up a fresh store, a clock that the test drives, and a player who is logged in. The helpers
// put the game's own questions through Client and wait for the answers, so a test reads as a list
// of questions and days.
class GameServerTest : public Scene
{
protected:
    // The clock is set and the store opened before the first login, so that the server starts with
    // both. It is noon, and half a day later a new day begins.
    GameServerTest()
    {
        SetTime(christmas + day / 2);
        engine::Store::Instance().Open(folder.path);
        GameServer::StandIn();
        Start();
    }

    // Like a new start of the program: the singletons are made anew, while the store and the clock
    // stay as they are.
    void Start()
    {
        Singletons::Renew();
        EXPECT_TRUE(LogIn());
    }
    bool LogIn()
    {
        bool works = false;
        Client::LoginServer([&] { works = true; }, [] {});
        // Requests are answered in Update, so the callback has run by the time the result is
        // returned. If the login fails, works stays false.
        engine::Http::Instance().Update();
        return works;
    }

    // The test's own count, the clock of the world and the game's time are moved together; without
    // the last step the game would go on with the old time.
    void SetTime(std::int64_t seconds)
    {
        now = seconds;
        world.Time().DriveUtc(seconds * 1000);
        TimeManager::UpdateTime();
    }
    // Takes parts of a day and steps back as well: 0.5 adds 43,200 s, and -1 goes back a day.
    void Pass(double days) { SetTime(now + static_cast<std::int64_t>(days * day)); }

    // The answer to a question of the game's.
    template <class Answer, class Question> static Answer Ask(const Question& ask)
    {
        std::optional<Answer> heard;
        ask([&](const auto& answer) { heard = answer; });
        engine::Http::Instance().Update();
        // Throws if no answer came, so an unanswered question fails the test instead of passing
        // for an empty answer.
        return heard.value();
    }
    // "3": the day that can be taken; "3 taken", "3 all taken".
    static std::string Bonus()
    {
        const auto state = Ask<DailyBonusServerModel>([](auto hear) { Client::RequestDaily(hear); });
        return fmt::format("{}{}{}", state.check_in_day, state.reward_special ? " all" : "",
                           state.checked_in ? " taken" : "");
    }
    // With extra, the additional gift of the day is asked for; if the ordinary one is still open,
    // both are taken.
    static bool CheckIn(int calendarDay, bool extra = false)
    {
        return Ask<bool>([&](auto hear) { Client::DailyCheckIn({.check_in_day = calendarDay}, extra, hear); });
    }
    static TimeServerModel Time()
    {
        return Ask<TimeServerModel>([](auto hear) { Client::RequestTimeStamp(hear); });
    }
    // Names the event that the player last knew of, and the answer tells whether that one has
    // finished.
    static NetworkEventOutputModel Events(const std::string& last = "")
    {
        return Ask<NetworkEventOutputModel>([&](auto hear) { Client::RequestEvent(last, hear); });
    }
    static NetworkUserLeaderboard Ranks(SceneId map = SceneId::Main)
    {
        return Ask<NetworkUserLeaderboard>([&](auto hear) { Client::RequestRank(map, 50, hear); });
    }

    const Folder folder;
    CommonDataHandle& saved = CommonDataHandle::Instance();
    std::int64_t now = 0;
};

} // namespace

TEST_F(GameServerTest, KnowsThePlayerForGood)
{
    const auto id = saved.UID.Get();
    EXPECT_FALSE(id.empty());
    EXPECT_TRUE(Ask<bool>([](auto hear) { Client::ChangeUserName("Zoë", hear); }));
    EXPECT_TRUE(Ask<bool>([](auto hear) { Client::ChangeUserAvatar("4", hear); }));
    Client::PostScore(5, 5, SceneId::Main);
    // Name and picture are wiped on the player's side only, so after the restart they can come
    // only from the server.
    saved.UserName.Set("");
    saved.AvatarId.Set("");
    Start();
    EXPECT_EQ(saved.UID.Get(), id);
    EXPECT_EQ(saved.UserName.Get(), "Zoë");
    EXPECT_EQ(saved.AvatarId.Get(), "4");
    EXPECT_EQ(Ranks().my_coin_rank->UserName, "Zoë");

    // With a strange token the change is refused. A new login makes the session good again, and
    // the name is still the one from before.
    saved.SessionToken.Set("\"another\"");
    EXPECT_FALSE(Ask<bool>([](auto hear) { Client::ChangeUserName("Eve", hear); }));
    EXPECT_TRUE(LogIn());
    EXPECT_EQ(saved.UserName.Get(), "Zoë");
}

TEST_F(GameServerTest, EachDayGivesOnce)
{
    EXPECT_EQ(Bonus(), "1");
    EXPECT_FALSE(CheckIn(2));
    EXPECT_TRUE(CheckIn(1));
    EXPECT_FALSE(CheckIn(1));
    EXPECT_EQ(Bonus(), "1 taken");
    // The additional gift can still be taken after the ordinary one, but also only once.
    EXPECT_TRUE(CheckIn(1, true));
    EXPECT_FALSE(CheckIn(1, true));
    EXPECT_EQ(Bonus(), "1 all taken");

    // This gift is counted apart from the calendar: that day 1 is all taken does not stand in its
    // way.
    const auto claim = [] { return Ask<bool>([](auto hear) { Client::CheckInVip(hear); }); };
    const auto canClaim = []
    { return Ask<VipCheckInServerModel>([](auto hear) { Client::RequestVipCheckState(hear); }).can_get_reward; };
    EXPECT_TRUE(canClaim());
    EXPECT_TRUE(claim());
    EXPECT_FALSE(canClaim());
    EXPECT_FALSE(claim());

    // From noon this is exactly midnight, which must already count as the new day.
    Pass(0.5); // midnight
    Start();
    EXPECT_TRUE(claim());
    EXPECT_EQ(Bonus(), "2");
    EXPECT_TRUE(CheckIn(2, true)); // both at once
    EXPECT_FALSE(CheckIn(2));
    EXPECT_EQ(Bonus(), "2 all taken");
}

TEST_F(GameServerTest, TheCalendarWaitsForThePlayer)
{
    // After day 7 the calendar starts again at 1.
    for (const int next : {1, 2, 3, 4, 5, 6, 7, 1, 2}) // over the end of the year
    {
        EXPECT_EQ(Bonus(), std::to_string(next));
        EXPECT_TRUE(CheckIn(next));
        // Five days pass after day 3, and yet day 4 is next: missed days are not skipped.
        Pass(next == 3 ? 5 : 1); // some days are missed
    }
    EXPECT_TRUE(CheckIn(3));
    const auto time = Time();
    // The clock goes a day back and forth, then 30 days back, forth and back again. It never gets
    // past the time of the check-in, so no new day may begin.
    for (const double change : {-1, 1, -30, 30, -30})
    {
        Pass(change);
        EXPECT_EQ(Bonus(), "3 taken") << "the clock was set by " << change;
        EXPECT_EQ(Time().day_of_week, time.day_of_week);
    }
    // The clock now stands 29 days before the check-in, but it has moved on by a day from where it
    // was set, and that counts.
    Pass(1); // believed again
    EXPECT_EQ(Bonus(), "4");
}

TEST_F(GameServerTest, WeeksAreSevenDaysAndNeverRepeat)
{
    std::set<std::pair<int, int>> seen;
    for (int i = 0; i < 800; ++i, Pass(1))
    {
        const auto time = Time();
        EXPECT_TRUE(seen.emplace(time.week_of_year, time.day_of_week).second);
        // The weeks are counted on past the end of a year: the last day, i = 799, lies in week
        // 115.
        EXPECT_EQ(time.week_of_year, i / 7 + 1);
    }
}

TEST_F(GameServerTest, FestivalsComeAndGo)
{
    const auto post = [](const std::string& id, double cash)
    {
        Client::PostEventScore(cash, id);
        engine::Http::Instance().Update();
    };
    const auto first = Events().current_event.value();
    OfferPeriod gift;
    // The gift is offered at login, so the handler is set first and a second login follows.
    GameConfigManager::Instance().onHolidayGift = [&](const OfferPeriod& period) { gift = period; };
    EXPECT_TRUE(LogIn());
    EXPECT_EQ(gift.finish_time, first.finish_time);
    EXPECT_EQ(first.status, EventStatus::OnGoing);
    EXPECT_EQ(first.theme_id, 101);
    EXPECT_EQ(first.finish_time, (christmas + 3 * day) * 1000);
    // Points for an event that is not on must not put the player on the board.
    post("another", 1e9);
    EXPECT_FALSE(Ask<NetworkUserLeaderboard>([](auto hear) { Client::RequestEventRank(50, hear); }).my_score_rank);
    post(first.event_id, 1e9);
    const auto board = Ask<NetworkUserLeaderboard>([](auto hear) { Client::RequestEventRank(50, hear); });
    EXPECT_EQ(board.score_rank_list->size(), 50u);
    EXPECT_GT(board.my_score_rank->Rank, 0);
    // Asks for far more rows than are shown, so that a name repeated further down is found as
    // well.
    const auto everybody = Ask<NetworkUserLeaderboard>([](auto hear) { Client::RequestEventRank(1000, hear); });
    std::set<std::string> names;
    for (const auto& row : *everybody.score_rank_list)
        EXPECT_TRUE(names.insert(row.UserName).second) << row.UserName << " is there twice";
    EXPECT_FALSE(Events(first.event_id).finished_event);

    // Who plays well wins something, but not everything, and nobody passes him while he sleeps.
    SetTime(first.finish_time / 1000 - 4 * 3600);
    post(first.event_id, 1.5e17);
    // The place four hours before the end, kept to be compared with the final one.
    const int evening =
        Ask<NetworkUserLeaderboard>([](auto hear) { Client::RequestEventRank(50, hear); }).my_score_rank->Rank;
    EXPECT_GT(evening, 10);
    EXPECT_LT(evening, 40);
    SetTime(first.finish_time / 1000);
    // Sent at the very second of the end, which is already outside the event. Had it counted, the
    // place would no longer be the one of the evening.
    post(first.event_id, 1e30); // too late
    const auto rest = Events(first.event_id);
    EXPECT_EQ(rest.finished_event->event_id, first.event_id);
    EXPECT_EQ(rest.my_rank->Rank, evening);
    EXPECT_EQ(rest.current_event->status, EventStatus::Waiting);
    // One day lies between the end of an event and the next.
    EXPECT_EQ(rest.current_event->start_time, (christmas + 4 * day) * 1000);

    SetTime(rest.current_event->start_time / 1000);
    const auto second = Events(first.event_id);
    // The event that was announced during the pause keeps its id when it begins.
    EXPECT_EQ(second.current_event->event_id, rest.current_event->event_id);
    EXPECT_EQ(second.current_event->status, EventStatus::OnGoing);
    EXPECT_EQ(second.current_event->theme_id, 102);
    EXPECT_EQ(second.my_rank->Rank, rest.my_rank->Rank) << "told as often as it is asked";
    // Three days of event and one of pause make four, so the third event begins right now.
    Pass(4);
    EXPECT_TRUE(Events(second.current_event->event_id).finished_event);
    EXPECT_FALSE(Events(second.current_event->event_id).my_rank) << "nobody took part";
    EXPECT_EQ(Events().current_event->theme_id, 103);
}

TEST_F(GameServerTest, SomebodyWhoPlaysEveryDayOvertakesPeople)
{
    EXPECT_FALSE(Ranks().my_score_rank);
    const auto openings = CsvConfigManager::Instance().BiUnlockCostModelDic(SceneId::Main);
    // Higher than any place expected, so that the first comparison holds for a place below 200.
    int former = 200;
    double played = 0;
    for (const auto& [floor, days] :
         {std::pair(13, 2.0), {14, 2.5}, {15, 3.0}, {17, 4.0}, {20, 6.2}, {22, 10.0}, {25, 16.5}, {30, 34.0}})
    {
        // The days in the list count from the start, so only the difference passes: 2 for floor
        // 13, then 0.5 for floor 14. std::exchange hands back the old value while storing the new
        // one.
        Pass(days - std::exchange(played, days));
        // The price of a floor stands for what somebody has earned by the time he opens it.
        Client::PostScore(openings.at(floor).CostNumber, 100, SceneId::Main);
        const auto board = Ranks();
        const int place = board.my_score_rank->Rank;
        EXPECT_LT(place, former) << "floor " << floor;
        EXPECT_GT(place, 20) << "floor " << floor;
        former = place;

        EXPECT_EQ(board.score_rank_list->size(), 50u);
        for (std::size_t i = 1; i < 50; ++i)
        {
            const auto& [above, below] = std::pair(board.score_rank_list->at(i - 1), board.score_rank_list->at(i));
            // Number and unit have to be compared together, as a smaller number with a higher unit
            // is worth more.
            EXPECT_GE(BigNumber(above.Number, above.Unit), BigNumber(below.Number, below.Unit));
            EXPECT_EQ(below.Rank, i + 1);
        }
    }
    EXPECT_GT(Ranks(SceneId::Scene2).score_rank_list->size(), 0u);
    EXPECT_FALSE(Ranks(SceneId::Scene2).my_score_rank) << "each map has its own";
}

TEST_F(GameServerTest, SomebodyWhoPlaysLittleDoesSoOnTheFirstDay)
{
    auto total = CsvConfigManager::Instance().BiUnlockCostModelDic(SceneId::Main).at(13).CostNumber;
    int former = 200;
    // The total grows fifteenfold with each day, which has to be enough to move up each time.
    for (int day = 0; day < 3; ++day, total = total * 15, Pass(1))
    {
        Client::PostScore(total, 100, SceneId::Main);
        const int place = Ranks().my_score_rank->Rank;
        EXPECT_LT(place, former) << "day " << day;
        former = place;
    }
}

TEST_F(GameServerTest, AClockThatWasYearsOffTakesNobodysPlace)
{
    const auto total = CsvConfigManager::Instance().BiUnlockCostModelDic(SceneId::Main).at(13).CostNumber;
    std::set<int> places;
    // The steps add up: today, ten years ahead, and back to today.
    for (const int days : {0, 3650, -3650})
    {
        Pass(days);
        Start();
        Client::PostScore(total, 100, SceneId::Main);
        places.insert(Ranks().my_score_rank->Rank);
    }
    // The same total has to give the same place all three times, so the set holds a single number.
    EXPECT_EQ(places.size(), 1u);
}

} // namespace game
