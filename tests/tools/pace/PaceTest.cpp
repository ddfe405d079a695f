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

// Twice as fast or slow as the game is meant to be is a game that somebody has broken. What is meant stands in the
// balance.
TEST(PaceTest, TheMainMapTakesAMonth)
{
    ConnectGame();
    const auto pace = Player(SceneId::Main).Play(60);
    ASSERT_TRUE(pace.isComplete) << pace.opened.size();
    for (const auto& [business, from, to] :
         {std::tuple(2, 1.5 * minute, 5 * minute), std::tuple(5, 15 * minute, 40 * minute),
          std::tuple(10, 2 * hour, 8 * hour), std::tuple(20, 3 * day, 8 * day), std::tuple(30, 20 * day, 45 * day)})
    {
        const double opened = pace.opened.at(static_cast<std::size_t>(business - 1));
        EXPECT_TRUE(opened >= from && opened <= to) << business << " after " << opened;
    }
    EXPECT_NEAR(pace.firstLevelUp, 10, 5);
    EXPECT_LE(pace.longestWait, 3 * minute);
}

using SameBuildingTest = BuildingTest;

TEST_F(SameBuildingTest, EarnsWhatTheSceneEarns)
{
    auto& businesses = managers.BiDataManager();
    for (const int business : {2, 3})
        businesses.UnlockBi(business);
    managers.HallManager().LevelUp({5, 0, false});
    managers.ElevatorManager().LevelUp({10, 0, false});

    // What comes in within some minutes, from an empty building on.
    const auto earn = [&](const std::function<void(float)>& passFrame)
    {
        for (int place = -2; place <= 3; ++place)
            Place(static_cast<BusinessType>(place), 0);
        MapSaves().ElMoveSaveModel.SetJson(ElevatorMoveSaveModel());
        const auto before = managers.CurrencyManager().TotalCash();
        for (int frame = 0; frame < 7200; ++frame)
            passFrame(1.0f / 30);
        return (managers.CurrencyManager().TotalCash() - before) / BigNumber(1);
    };
    Open();
    const double shown = earn([&](float seconds) { Frames(1, seconds); });
    Close();
    Building building;
    const double simulated = earn([&](float seconds) { building.Pass(seconds); });
    EXPECT_NEAR(simulated, shown, shown / 20);
}

} // namespace

} // namespace game
