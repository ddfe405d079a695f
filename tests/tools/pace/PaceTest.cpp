// How long a map takes, and that the simulation has the same building as the game.
#include "game/boosts/SpeedUpManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "pace/Player.h"
#include "scene/Building.h"

namespace game
{

namespace
{

constexpr double minute = 60;
constexpr double hour = 60 * minute;
constexpr double day = 24 * hour;

// A game that is half as slow or fast again as it is meant to be is one that somebody has broken. What is meant stands
// in the balance.
TEST(PaceTest, FivePeopleGetAsFarAsTheyShould)
{
    struct Goal
    {
        std::string_view player;
        int business;
        double wanted; // of play up to business 8, then since the first start
    };
    std::map<std::string_view, Pace> paces;
    for (const auto& [player, days] : {std::pair("best", 60), {"lit", 8}, {"led", 1}, {"visits", 3}, {"none", 1}})
        paces[player] = Player(SceneId::Main, HabitsOf(player)).Play(days);
    for (const auto& [player, business, wanted] : {
             Goal{"best", 3, 4 * minute},
             {"best", 4, 6 * minute},
             {"best", 5, 11 * minute},
             {"best", 6, 20 * minute},
             {"best", 7, 30 * minute},
             {"best", 8, 40 * minute},
             {"best", 10, 3 * hour},
             {"best", 20, 5 * day},
             {"best", 30, 28 * day},
             {"lit", 4, 10 * minute},
             {"lit", 5, 20 * minute},
             {"lit", 6, 32 * minute},
             {"lit", 7, 45 * minute},
             {"lit", 10, day},
             {"lit", 20, 7 * day},
             {"led", 5, 13 * minute},
             {"visits", 10, 2 * day},
         })
    {
        const auto& opened = paces[player].opened;
        ASSERT_GE(static_cast<int>(opened.size()), business) << player;
        const auto& opening = opened[static_cast<std::size_t>(business - 1)];
        const double time = business <= 8 ? opening.played : opening.time;
        EXPECT_LE(time, wanted * 1.5) << player << ": business " << business;
        if (player == "best")
            EXPECT_GE(time, wanted / 1.5) << player << ": business " << business;
    }
    // Who buys no level is last from floor 2 on.
    for (const auto* player : {"best", "lit", "led", "visits"})
        EXPECT_LT(paces[player].opened[2].played, paces["none"].opened[2].played) << player;
    // On the first evening there is always something to buy, and soon something new.
    for (const auto* player : {"best", "lit", "led"})
    {
        EXPECT_LE(paces[player].longestWait, 2.5 * minute) << player;
        EXPECT_LE(paces[player].longestCalm, 30 * minute) << player;
    }
    // In their first days nobody stands before a floor that waits for its food.
    for (const auto& [player, pace] : paces)
    {
        for (std::size_t floor = 1; floor <= std::min<std::size_t>(pace.opened.size(), 10); ++floor)
            EXPECT_LE(pace.opened[floor - 1].foodWait, 30) << player << ": business " << floor;
    }
    EXPECT_TRUE(paces["best"].isComplete);
    EXPECT_LE(paces["best"].firstLevelUp, 20);
}

// Who travels knows the game: the first floors go faster than at home, but none for nothing.
TEST(PaceTest, EveryOtherTownIsEarnedToo)
{
    for (const auto& map : NamesOf(SceneId{}).Members())
    {
        const auto id = static_cast<SceneId>(map.value);
        if (id == SceneId::Main)
            continue;
        for (const auto* player : {"best", "lit"}) // who also fills each order
        {
            const auto pace = Player(id, HabitsOf(player)).Play(30);
            ASSERT_TRUE(pace.isComplete) << player << ": " << map.name;
            const double wanted = IsEventSceneId(id) ? 2 * day : 14 * day;
            EXPECT_GE(pace.opened.back().time, wanted / 2) << player << ": " << map.name;
            EXPECT_LE(pace.opened.back().time, wanted * 1.5) << player << ": " << map.name;
            EXPECT_GE(pace.opened[4].played, 4 * minute) << player << ": " << map.name;
            EXPECT_LE(pace.opened[4].played, 30 * minute) << player << ": " << map.name;
        }
    }
}

using BuildingWithoutPicturesTest = BuildingTest;

TEST_F(BuildingWithoutPicturesTest, EarnsWhatTheSceneEarns)
{
    OpenUpTo(3);
    managers.HallManager().LevelUp({5, 0, false});
    managers.ElevatorManager().LevelUp({10, 0, false});

    // What comes in within some minutes, from an empty building on.
    const auto earn = [&]
    {
        for (int place = -2; place <= 3; ++place)
            Place(static_cast<BusinessType>(place), 0);
        MapSaves().ElMoveSaveModel.SetJson(ElevatorMoveSaveModel());
        MapWork::Instance().Begin(world.Time().Now());
        const auto before = managers.CurrencyManager().TotalCash();
        Frames(7200, 1.0f / 30);
        return (managers.CurrencyManager().TotalCash() - before) / BigNumber(1);
    };
    Open();
    const double shown = earn();
    Close();
    EXPECT_NEAR(earn(), shown, 1);
}

// Quick tills on low floors would take the guests of the high ones, each of whom pays ten times more.
TEST_F(BuildingWithoutPicturesTest, EarnsNoLessAfterAPurchase)
{
    OpenUpTo(8);
    managers.HallManager().LevelUp({13, 0, false});
    managers.ElevatorManager().LevelUp({24, 0, false});
    MapWork::Instance().Begin(world.Time().Now());
    const auto earn = [&]
    {
        Frames(3000, 1.0f / 30); // until it has settled
        const auto before = managers.CurrencyManager().TotalCash();
        Frames(20'000, 1.0f / 30);
        return (managers.CurrencyManager().TotalCash() - before) / BigNumber(1);
    };
    const double plain = earn();
    for (const int levels : {24, 50, 125}) // to the next decoration
    {
        for (const auto floor : {BusinessType::Bi_1, BusinessType::Bi_2, BusinessType::Bi_3})
            managers.Place(floor).LevelUp({levels, 0, false});
        EXPECT_GT(earn(), 0.95 * plain) << levels << " levels more";
    }
    managers.SpeedUpManager().AddSpeedUpTime(false);
    EXPECT_GT(earn(), 1.5 * plain);
}

} // namespace

} // namespace game
