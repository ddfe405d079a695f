// How long a map takes, and that the simulation has the same building as the game.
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

// A game that is half as fast or slow again as it is meant to be is one that somebody has broken. What is meant stands
// in the balance.
TEST(PaceTest, FourPeopleGetAsFarAsTheyShould)
{
    struct Goal
    {
        std::string_view player;
        int business;
        double from, to; // of play up to business 5, then since the first start
    };
    std::map<std::string_view, Pace> paces;
    for (const auto& [player, days] : {std::pair("best", 60), {"lit", 2}, {"visits", 3}, {"none", 1}})
    {
        paces[player] = Player(SceneId::Main, HabitsOf(player)).Play(days);
    }
    for (const auto& [player, business, from, to] : {
             Goal{"best", 2, minute, 4 * minute},
             {"best", 5, 12 * minute, 30 * minute},
             {"best", 10, 2 * hour, 8 * hour},
             {"best", 20, 3 * day, 8 * day},
             {"best", 30, 20 * day, 45 * day},
             {"lit", 5, 20 * minute, 60 * minute},
             {"lit", 10, 3 * hour, 1.5 * day},
             {"visits", 10, 5 * hour, 2.5 * day},
             {"none", 2, 3 * minute, 10 * minute},
             {"none", 3, hour, 10 * hour},
         })
    {
        const auto& opened = paces[player].opened;
        ASSERT_GE(static_cast<int>(opened.size()), business) << player;
        const auto& opening = opened[static_cast<std::size_t>(business - 1)];
        const double time = business <= 5 ? opening.played : opening.time;
        EXPECT_TRUE(time >= from && time <= to) << player << ": business " << business << " after " << time;
    }
    // In their first days nobody stands before a floor that waits for its food.
    for (const auto& [player, pace] : paces)
    {
        for (std::size_t floor = 1; floor <= std::min<std::size_t>(pace.opened.size(), 10); ++floor)
            EXPECT_LE(pace.opened[floor - 1].foodWait, 30) << player << ": business " << floor;
    }
    EXPECT_TRUE(paces["best"].isComplete);
    EXPECT_NEAR(paces["best"].firstLevelUp, 7, 5);
    EXPECT_LE(paces["best"].longestWait, 2 * minute);
}

// Who travels knows the game: the first floors go faster than at home, but none for nothing.
TEST(PaceTest, EveryOtherTownIsEarnedToo)
{
    for (const auto& map : NamesOf(SceneId{}).Members())
    {
        const auto id = static_cast<SceneId>(map.value);
        if (id == SceneId::Main)
            continue;
        const auto pace = Player(id, HabitsOf("best")).Play(30);
        ASSERT_TRUE(pace.isComplete) << map.name;
        const double wanted = IsEventSceneId(id) ? 3 * day : 14 * day;
        EXPECT_TRUE(pace.opened.back().time >= wanted / 2 && pace.opened.back().time <= wanted * 1.5) << map.name;
        EXPECT_TRUE(pace.opened[4].played >= 4 * minute && pace.opened[4].played <= 30 * minute) << map.name;
    }
}

using BuildingWithoutPicturesTest = BuildingTest;

TEST_F(BuildingWithoutPicturesTest, EarnsWhatTheSceneEarns)
{
    auto& businesses = managers.BiDataManager();
    for (const int business : {2, 3})
        businesses.UnlockBi(business);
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

} // namespace

} // namespace game
