// Which features and maps are open.
#include "game/economy/BusinessDataManager.h"
#include "game/Game.h"

namespace game
{

namespace
{

// Opens businesses one at a time and checks what the GameStateManager singleton then answers about
// features and maps. The thresholds come from the configuration, so the tests approach each one
// from below, check that the answer is still no, and then cross it.
class UnlocksTest : public GameTest
{
protected:
    void OpenUpTo(int business)
    {
        // Starts at 2 because business 1 is open from the beginning, so OpenUpTo(1) does nothing.
        for (int next = 2; next <= business; ++next)
            managers.BiDataManager().UnlockBi(next);
    }

    GameStateManager& features = GameStateManager::Instance();
    const UnlockConfig& config = features.UnlockConfig();
};

TEST_F(UnlocksTest, FeaturesOpenWithTheirBusiness)
{
    // The steps below open businesses of the main map, so they only mean something if the skip
    // feature counts those.
    ASSERT_EQ(config.Skip.Scene, SceneId::Main);
    OpenUpTo(config.Skip.BiId - 1);
    EXPECT_FALSE(features.UnlockSkipProp());
    managers.BiDataManager().UnlockBi(config.Skip.BiId);
    EXPECT_TRUE(features.UnlockSkipProp());
    // The "unlocking" answer holds only while the newest business is the one that opened the
    // feature; the next business ends it.
    EXPECT_TRUE(features.UnlockingSkipProp());
    managers.BiDataManager().UnlockBi(config.Skip.BiId + 1);
    EXPECT_TRUE(features.UnlockSkipProp());
    EXPECT_FALSE(features.UnlockingSkipProp());
    EXPECT_FALSE(features.UnlockEvent());
    EXPECT_FALSE(features.UnlockLimitOffer());

    Enter(SceneId::Scene2); // where only the first business is open
    EXPECT_TRUE(features.UnlockSpin());
    EXPECT_FALSE(features.UnlockingSpin());
    EXPECT_FALSE(features.UnlockEvent()); // asks for the main map's businesses wherever it is asked
    EXPECT_TRUE(features.UnlockLimitOffer());
    Enter(SceneId::Main);
    EXPECT_TRUE(features.UnlockLimitOffer()); // for good
}

TEST_F(UnlocksTest, MapsOpenOneAfterTheOther)
{
    const auto open = [&](int map) { return features.MapUnlock(static_cast<SceneId>(map)); };
    EXPECT_TRUE(open(1));
    for (int map = 2; map <= 4; ++map)
    {
        EXPECT_FALSE(open(map));
        // Each round opens businesses in the map entered at the end of the round before.
        OpenUpTo(features.MapUnlockBi(static_cast<SceneId>(map)).BiId);
        EXPECT_TRUE(open(map)) << map;
        EXPECT_TRUE(features.UnlockingMap());
        features.SetEntered(static_cast<SceneId>(map));
        EXPECT_FALSE(features.UnlockingMap());
        Enter(static_cast<SceneId>(map));
    }
    EXPECT_FALSE(open(101));
}

} // namespace

} // namespace game
