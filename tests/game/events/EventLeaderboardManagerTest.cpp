// Seasonal events over the days: announced, played, over, and the next one; as the game server inside the program has
// it.
#include "game/events/EventLeaderboardManager.h"

#include "game/collections/MascotManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventTaskManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/StartedGame.h"
#include "net/Client.h"
#include "server/GameServer.h"
#include "server/OneAnswer.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Answers do not come by themselves: a request is sent by a call such as QueryEvent, and its
// answer is heard only when Hear() updates Http. Time stands still too, until a test sets it. So
// the tests go in steps of asking, hearing and passing time, and then look at the manager and at
// the prizes in the save.
class EventTest : public GameTest
{
protected:
    EventTest()
    {
        SaveFloors(14);
        Reload();
        GameServer::StandIn();
        // The login has to be answered before the event is asked for, hence a Hear() after each of
        // them.
        Client::LoginServer([] {}, [] {});
        Hear();
        event.QueryEvent();
        Hear();
    }

    static void Hear() { engine::Http::Instance().Update(); }

    // To the moment at which the event begins or ends.
    void PassEvent()
    {
        // Rounds up to a whole second, as SetTime takes seconds: an end at 5'400 ms becomes (5'400
        // + 999) / 1000 = 6. Rounding down would stop at 5, with the event still on.
        SetTime((TimeManager::CurrentUtcMilliSeconds() + event.CountDown() + 999) / 1000);
        Hear();
    }
    // What another server says of the events, each time that it is asked.
    void HearFrom(const Json& feed)
    {
        // Stays in force for later requests as well, until the next feed replaces it.
        AnswerAll(feed);
        event.QueryEvent();
        Hear();
    }

    // The places for which there are prizes to take.
    std::vector<int> Prizes() const
    {
        std::vector<int> places;
        for (const auto& promise : saved.PromisedRewards.GetJson<std::vector<PromisedReward>>())
            places.push_back(promise.Rank);
        return places;
    }

    EventLeaderboardManager& event = EventLeaderboardManager::Instance();
};

// Needs a session that can be paused, quit and started again, so it builds on StartedGame and has
// nothing of EventTest's login or Hear(); Play() has to bring the answers in.
class PlayedEventTest : public StartedGame
{
};

} // namespace

TEST_F(EventTest, OneComesAfterTheOther)
{
    // Each pass goes through a whole event and the pause after it: PassEvent reaches the end, a
    // second one the next beginning. The fourth pass shows that the maps come round again.
    for (const auto map : {SceneId::Event1, SceneId::Event2, SceneId::Event3, SceneId::Event1})
    {
        ASSERT_TRUE(event.OnGoing());
        EXPECT_EQ(event.GetEventId(), map);
        EXPECT_FALSE(EventTaskManager::Instance().GetSortEventTaskIds().empty());
        EXPECT_FALSE(saved.EnteredEvent.Get());
        // Set so that the next pass can see it cleared: a new event counts as not yet entered.
        saved.EnteredEvent.Set(true);
        PassEvent();
        ASSERT_TRUE(event.OnWaiting());
        EXPECT_EQ(event.CountDown(), 86'400'000);
        PassEvent();
    }
    EXPECT_TRUE(Prizes().empty()) << "nobody took part";
}

TEST_F(EventTest, ItsMapEndsWithIt)
{
    Enter(SceneId::Event1);
    // BigNumber(1, 20) is more than 1e50, as is checked below, so its second number does not count
    // powers of ten.
    managers.CurrencyManager().CashChange(BigNumber(1, 20), true);
    const auto end = TimeManager::CurrentUtcMilliSeconds() + event.CountDown();
    // After the first, the frames come 10 ms late for the whole second. What is to be done shortly
    // before the end may not wait for an exact number of seconds.
    for (const int left : {4000, 2990, 1990}) // frames come when they come
    {
        world.Time().DriveUtc(end - left);
        TimeManager::UpdateTime();
    }
    // Answers what was sent in those last frames while the event is still on.
    Hear();
    Announcements announced({MessageName::EventStateChange});
    PassEvent();
    EXPECT_FALSE(event.OnGoing());
    EXPECT_TRUE(event.HasJustEnded());
    EXPECT_EQ(announced.Take().size(), 1u);
    SetTime(TimeManager::CurrentUtcSeconds() + 60);
    EXPECT_FALSE(event.HasJustEnded());
    event.QueryEvent(); // says that there is another one, while the map is still in play
    Hear();
    // The next event is known by now, but the old map's money stays as long as the player is on
    // it. It goes when the map is next entered for a new event, as the end of this test shows.
    EXPECT_GT(managers.CurrencyManager().TotalCash(), 1e50);
    EXPECT_EQ(Prizes(), std::vector{1}) << "a result that is told may not be told again";

    Enter(SceneId::Main);
    // Asks twice before hearing, so two answers with the same result arrive together.
    event.QueryEvent();
    event.QueryEvent();
    Hear();
    EXPECT_EQ(Prizes(), std::vector{1}) << "once, though it was told twice";
    Reload();
    EXPECT_EQ(Prizes(), std::vector{1}) << "until it is taken";

    event.QueryEvent();
    Hear();
    // Event2 begins and ends, Event3 begins and ends, and Event1 begins: five steps from the pause
    // in which this starts.
    for (int i = 0; i < 5; ++i) // to the next one on this map
        PassEvent();
    ASSERT_TRUE(event.OnGoing());
    ASSERT_EQ(event.GetEventId(), SceneId::Event1);
    Enter(SceneId::Event1);
    EXPECT_LT(managers.CurrencyManager().TotalCash(), 1e6);
}

TEST_F(EventTest, MoneyThatNobodyTookEndsWithIt)
{
    const RewardModel cash{.Type = RewardType::Currency, .Id = static_cast<int>(CurrencyType::Cash), .Num = 100};
    const RewardModel diamonds{.Type = RewardType::Currency, .Id = static_cast<int>(CurrencyType::Diamond), .Num = 5};
    const RewardModel card{.Type = RewardType::Mascot, .Id = 501, .Num = 1};
    auto& promises = PromisedRewards::Instance();
    // Kept on the main map, before the event's map is entered. It is the same reward as the next
    // one, so only the map tells them apart.
    promises.Keep({cash}, RewardPlace::Indival);
    Enter(SceneId::Event1);
    promises.Keep({cash}, RewardPlace::Indival);
    promises.Keep({diamonds, cash, card}, RewardPlace::Indival);
    promises.Keep({}, RewardPlace::RankReward, WindowID::RankRewardView, 99);
    Enter(SceneId::Main);
    event.QueryEvent();
    Hear();
    EXPECT_EQ(promises.All().size(), 4u) << "it is still on";
    PassEvent();
    std::vector<std::size_t> rewards;
    for (const auto& promise : promises.All())
        rewards.push_back(promise.Rewards.size());
    // The main map's cash stays. Of the event's three, the one with nothing but cash is gone, the
    // mixed one keeps diamonds and card, and the rank's, which was empty from the start, is not
    // taken for an emptied one.
    EXPECT_EQ(rewards, (std::vector<std::size_t>{1, 2, 0}));
}

TEST_F(EventTest, AServerCanRepeatItselfOrNameOddEvents)
{
    // Times are in milliseconds, and the event lasts a minute from the start of the test's clock.
    const auto named = [](const char* id, int map, EventStatus status)
    { return EventPojo{id, map, start * 1000, (start + 60) * 1000, status}; };
    const auto first = named("Main", 101, EventStatus::OnGoing);
    HearFrom({{"current_event", first}});
    ASSERT_TRUE(event.OnGoing());
    // Noted before the event's map is entered. If the saves were kept by the event's name alone,
    // the 1e50 earned there would appear in the town called "Main".
    const auto cash = managers.CurrencyManager().CurrentCash();
    Enter(SceneId::Event1);
    managers.CurrencyManager().CashChange(1e50, true);
    auto& mascots = MascotManager::Instance();
    mascots.AddMascot("501", 1);
    mascots.EquipMascot("501");
    Enter(SceneId::Main);
    Reload();
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), cash) << "an event called like a town shares nothing with it";

    auto& businesses = EventDataManager::Instance().EventBusinessManager();
    EventDataManager::Instance().SelectedAll();
    // An answer without an event ends it for now, but must not clear what the player chose: the
    // same event may be back in the next answer.
    HearFrom(Json::object());
    EXPECT_FALSE(event.OnGoing());
    HearFrom({{"current_event", first}});
    EXPECT_TRUE(businesses.SelectedAllBI()) << "it is still the same event";
    EXPECT_FALSE(mascots.HasMascotNotEquipped());
    // Another name is another event: only now are the floors emptied and the mascot free again.
    HearFrom({{"current_event", named("next", 102, EventStatus::OnGoing)}});
    EXPECT_FALSE(businesses.SelectedAllBI());
    EXPECT_TRUE(mascots.HasMascotNotEquipped());
    HearFrom({{"current_event", first}});

    const auto over = named("Main", 101, EventStatus::Finished);
    const Json result = {{"finished_event", over}, {"current_event", over}, {"my_rank", {{"rank", 2}}}};
    for (int i = 0; i < 3; ++i)
        HearFrom(result);
    HearFrom({{"current_event", named("next", 102, EventStatus::OnGoing)}});
    // The same result comes five times in all, twice after another event lay between. Remembering
    // only the last event would pay a second time here.
    HearFrom(result);
    HearFrom(result);
    EXPECT_EQ(Prizes(), std::vector{2});

    // One has a map that does not exist, the other no name. Both claim to be going on and are
    // still not taken for events.
    for (const auto& odd : {named("far", 999, EventStatus::OnGoing), named("", 101, EventStatus::OnGoing)})
    {
        HearFrom({{"current_event", odd}});
        EXPECT_FALSE(event.OnGoing());
    }
}

// Whoever takes the pay of a night and is gone again is ranked with it.
TEST_F(PlayedEventTest, WhatWasEarnedBeforeThePlayerLeftDecidesThePlace)
{
    SaveFloors(14);
    auto time = morning;
    int prizes = 0;
    // Four ways to be gone: to another map, into the background, by quitting, and by dying, where
    // the game starts again from the disk without a Quit().
    for (const auto& leave : {std::function([] { SceneLevelManager::Instance().SwitchScenes(SceneId::Main); }),
                              {[this] { session->Pause(true); }},
                              {[this] { session->Quit(); }},
                              {[&]
                               {
                                   CustomPrefs::SaveToDisk();
                                   Start(time + 60); // it had died
                               }}})
    {
        Start(time);
        EventLeaderboardManager::Instance().QueryEvent();
        Play(1);
        ASSERT_TRUE(EventLeaderboardManager::Instance().OnGoing());
        SceneLevelManager::Instance().LaunchEventScene();
        Play(2);
        Managers().CurrencyManager().CashChange(BigNumber(1, 20), true);
        // Nothing is played between the earning and this, so the leaving itself, or the start
        // after it, has to see to the score.
        leave();
        Play(1);
        // Four days on, that event is over and another is running, which the next pass needs, as
        // it begins at this same time.
        time += 4 * 86'400;
        Start(time);
        EventLeaderboardManager::Instance().QueryEvent();
        Play(1);
        const auto promises = saved.PromisedRewards.GetJson<std::vector<PromisedReward>>();
        // Nobody takes the prizes, so they add up over the passes: one more for each way of
        // leaving, and the newest is the last.
        ASSERT_EQ(promises.size(), ++prizes);
        EXPECT_EQ(promises.back().Rank, 1);
    }
}

TEST_F(EventTest, AnEndWhileTheProgramIsClosedIsToldAtTheNextStart)
{
    Enter(SceneId::Event1);
    managers.CurrencyManager().CashChange(10, true);
    event.PostUserScore();
    Hear();
    Enter(SceneId::Main);
    Reload();
    // Jumps over the end with no frame in between, so the result can come only from the score
    // posted before.
    SetTime(start + 6 * 86'400);
    event.QueryEvent();
    Hear();
    ASSERT_EQ(Prizes().size(), 1u);
    // 10 is very little against the others' scores, so the place is a poor one, but there is a
    // prize all the same.
    EXPECT_GT(Prizes().front(), 50);
    EXPECT_TRUE(event.OnGoing());
    EXPECT_EQ(event.GetEventId(), SceneId::Event2);
}

} // namespace game
