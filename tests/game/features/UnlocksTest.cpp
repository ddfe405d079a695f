// Which features and maps are open.
#include "config/CsvConfigManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/features/Features.h"
#include "game/Game.h"

namespace game
{

namespace
{

// Whether something is open depends on the map the player is on and on the businesses open there,
// so the tests change these two and ask again.
class UnlocksTest : public GameTest
{
protected:
    const Features& features = Features::Instance();
    const UnlockConfig& config = CsvConfigManager::Instance().CommonConfig().UnlockConfig;
};

TEST_F(UnlocksTest, FeaturesOpenWithTheirBusiness)
{
    ASSERT_EQ(config.Skip.Scene, SceneId::Main);
    OpenUpTo(config.Skip.BiId - 1);
    EXPECT_FALSE(features.IsOpen(Feature::Skip));
    // New means that the business which opens the feature is the latest one. One more business,
    // and it is open but no longer new.
    managers.BiDataManager().UnlockBi(config.Skip.BiId);
    EXPECT_TRUE(features.IsOpen(Feature::Skip) && features.IsNew(Feature::Skip));
    managers.BiDataManager().UnlockBi(config.Skip.BiId + 1);
    EXPECT_TRUE(features.IsOpen(Feature::Skip));
    EXPECT_FALSE(features.IsNew(Feature::Skip));
    EXPECT_FALSE(features.IsOpen(Feature::Event) || features.IsOpen(Feature::LimitOffer));

    Enter(SceneId::Scene2); // where only the first business is open
    // These ask for a business of the main map. On a later map that counts as done, however few
    // businesses are open there.
    EXPECT_TRUE(features.IsOpen(Feature::Spin) && features.IsOpen(Feature::LimitOffer));
    EXPECT_FALSE(features.IsNew(Feature::Spin));
    EXPECT_FALSE(features.IsOpen(Feature::Event)); // asks for the main map's businesses wherever it is asked
}

TEST_F(UnlocksTest, OnEarlierMapsTheirOwnBusinessOpensAFeature)
{
    auto& opening = const_cast<UnlockLevelModel&>(config.Skip); // the table has no such row
    // The table is shared with the tests that follow, so the former row is kept and put back at
    // the end. Nothing in between may leave the test early, which is why there is no ASSERT.
    const auto former = std::exchange(opening, {SceneId::Scene2, 7});
    EXPECT_FALSE(features.IsOpen(Feature::Skip));
    // The row names Scene2, but on the main map before it, business 7 of that map is enough. In
    // Scene2 the same feature waits for Scene2's own business 7, and on Scene3 it is open without
    // one.
    OpenUpTo(7);
    EXPECT_TRUE(features.IsOpen(Feature::Skip));
    Enter(SceneId::Scene2);
    EXPECT_FALSE(features.IsOpen(Feature::Skip));
    Enter(SceneId::Scene3);
    EXPECT_TRUE(features.IsOpen(Feature::Skip));
    opening = former;
}

TEST_F(UnlocksTest, MapsOpenOneAfterTheOther)
{
    const auto& state = GameStateManager::Instance();
    const auto open = [&](int map) { return state.MapUnlock(static_cast<SceneId>(map)); };
    EXPECT_TRUE(open(1));
    for (int map = 2; map <= 4; ++map)
    {
        EXPECT_FALSE(open(map));
        // The business that opens a map is one of the map before it, so each pass has to end by
        // entering the new map; otherwise the next OpenUpTo would work on the wrong one.
        OpenUpTo(state.MapUnlockBi(static_cast<SceneId>(map)).BiId);
        EXPECT_TRUE(open(map)) << map;
        EXPECT_TRUE(state.UnlockingMap());
        state.SetEntered(static_cast<SceneId>(map));
        EXPECT_FALSE(state.UnlockingMap());
        Enter(static_cast<SceneId>(map));
    }
    // Having opened the towns in turn does not open an event's map.
    EXPECT_FALSE(open(101));
}

TEST_F(UnlocksTest, ACountryStaysOpenWhenANewVersionOpensItLater)
{
    const auto& state = GameStateManager::Instance();
    ASSERT_FALSE(state.UnlockMap());
    // Having been there is enough: the map is entered without a single business opened for it.
    state.SetEntered(SceneId::Scene2);
    Enter(SceneId::Scene2);
    EXPECT_TRUE(state.UnlockMap()); // there is a way home
}

} // namespace

} // namespace game
