// Seasonal events over the days: announced, played, over, and the next one; as the game server inside the program has
// it.
#include "game/events/EventLeaderboardManager.h"

#include "engine/services/Http.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "net/Client.h"
#include "server/GameServer.h"
#include "ui/MessageName.h"

namespace game
{

namespace
{

class EventTest : public GameTest
{
protected:
    EventTest()
    {
        Json levels;
        for (int floor = 1; floor <= 14; ++floor)
            levels[std::to_string(floor)] = 1;
        SceneDataHandle(SceneId::Main).UnlockBusinessLevelDic.Set(levels.dump());
        Reload();
        GameServer::StandIn();
        Client::LoginServer([] {}, [] {});
        Hear();
        event.QueryEvent();
        Hear();
    }

    static void Hear() { engine::Http::Instance().Update(); }

    // To the moment at which the event begins or ends.
    void PassEvent()
    {
        SetTime((TimeManager::CurrentUtcMilliSeconds() + event.CountDown() + 999) / 1000);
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

} // namespace

TEST_F(EventTest, OneComesAfterTheOther)
{
    for (const auto map : {SceneId::Event1, SceneId::Event2, SceneId::Event3, SceneId::Event1})
    {
        ASSERT_TRUE(event.OnGoing());
        EXPECT_EQ(event.GetEventId(), map);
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
    managers.CurrencyManager().CashChange(BigNumber(1, 20), true);
    event.PostUserScore();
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
    EXPECT_GT(managers.CurrencyManager().TotalCash(), 1e50);
    EXPECT_TRUE(Prizes().empty());

    Enter(SceneId::Main);
    event.QueryEvent();
    event.QueryEvent();
    Hear();
    EXPECT_EQ(Prizes(), std::vector{1}) << "once, though it was told twice";
    Reload();
    EXPECT_EQ(Prizes(), std::vector{1}) << "until it is taken";

    event.QueryEvent();
    Hear();
    for (int i = 0; i < 5; ++i) // to the next one on this map
        PassEvent();
    ASSERT_TRUE(event.OnGoing());
    ASSERT_EQ(event.GetEventId(), SceneId::Event1);
    Enter(SceneId::Event1);
    EXPECT_LT(managers.CurrencyManager().TotalCash(), 1e6);
}

TEST_F(EventTest, AnEndWhileTheProgramIsClosedIsToldAtTheNextStart)
{
    Enter(SceneId::Event1);
    managers.CurrencyManager().CashChange(10, true);
    event.PostUserScore();
    Hear();
    Enter(SceneId::Main);
    Reload();
    SetTime(start + 6 * 86'400);
    event.QueryEvent();
    Hear();
    ASSERT_EQ(Prizes().size(), 1u);
    EXPECT_GT(Prizes().front(), 50);
    EXPECT_TRUE(event.OnGoing());
    EXPECT_EQ(event.GetEventId(), SceneId::Event2);
}

} // namespace game
