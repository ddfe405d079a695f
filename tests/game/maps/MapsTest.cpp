// Moving from map to map: whose managers are in play, what is taken along, and what happens when a map is broken.
#include "game/Game.h"
#include "game/money/CurrencyManager.h"

namespace game
{

namespace
{

// Switches between maps and checks which managers, routines and saved marks belong to the one in
// play. The scene loader is replaced by one that builds a single node, gives none for Scene3 and
// reports Scene4 as missing. SwitchScenes only takes down a wish, and the change itself happens in
// the frames that follow, so the tests run some frames before they look.
class MapsTest : public GameTest
{
protected:
    MapsTest()
    {
        world.SetSceneLoader(
            [this](engine::Node& parent, std::string_view scene, bool checkOnly)
            {
                // A mere check must leave no trace: it asks whether the scene exists and neither
                // notes the folder nor adds a node.
                if (!checkOnly)
                    look = engine::Atlases::Instance().currentFolder;
                if (!checkOnly && scene != "Scene3") // which is damaged
                {
                    auto building = engine::Node::Make("Building");
                    building->SetActive(false);
                    parent.AddChild(std::move(building));
                }
                return scene != "Scene4"; // which is missing
            });
        maps.InitScene(SceneId::Main);
        Frames(2);
    }

    static engine::Routine Count(int* frames)
    {
        // Waits first and counts afterwards, so the number is that of the frames in which the
        // routine was resumed.
        for (;; ++*frames)
            co_await engine::NextFrame{};
    }

    std::string look; // of the scene's templates
};

TEST_F(MapsTest, KeepTheirManagers)
{
    auto& main = managers.CurrencyManager();
    EXPECT_TRUE(managers.HasKitchen());
    // Asked for before the map is entered; entering it has to use this same manager and not make a
    // second one.
    auto& early = managers.BiDataManager(SceneId::Scene2);

    Enter(SceneId::Scene2);
    EXPECT_NE(&managers.CurrencyManager(), &main);
    EXPECT_EQ(&managers.BiDataManager(), &early);

    Enter(SceneId::Event1);
    EXPECT_FALSE(managers.HasKitchen());
    EXPECT_THROW(managers.FoodDataManager(), std::logic_error);
    EXPECT_THROW(managers.OrderManager(), std::logic_error);

    Enter(SceneId::Main);
    EXPECT_EQ(&managers.CurrencyManager(), &main);
}

TEST_F(MapsTest, AreLeftAndEntered)
{
    int served = 0, walked = 0;
    MainThreadDispatcher::Instance().StartRoutine(Count(&served));
    CustomerThreadDispatcher::Instance().StartRoutine(Count(&walked));
    auto& main = managers.CurrencyManager();
    const auto before = main.CurrentCash();
    CurrencyGrants::Instance().Grant({{CurrencyType::Cash, 500}});

    maps.SwitchScenes(SceneId::Scene2);
    EXPECT_EQ(maps.CurrentSceneId(), SceneId::Main);
    // The map hasn't changed yet, but the grant is already paid to the managers of the map being
    // left.
    EXPECT_EQ(main.CurrentCash(), before + 500); // before it could get lost
    Frames(2);
    EXPECT_EQ(maps.CurrentSceneId(), SceneId::Scene2);
    EXPECT_TRUE(world.Find("Building"));
    EXPECT_TRUE(saved.Entered(SceneId::Scene2).Get());
    EXPECT_EQ(saved.LastQuitMapId.Get(), 2);
    // The customers' routine ended with its map before it had a turn. The one of the main
    // dispatcher goes on across both switches and has counted 2 + 2 frames.
    EXPECT_EQ(walked, 0);

    maps.SwitchScenes(SceneId::Event2);
    Frames(2);
    EXPECT_TRUE(maps.IsEvent());
    EXPECT_EQ(look, "2");
    EXPECT_EQ(saved.LastQuitMapId.Get(), 2); // an event is over some day
    EXPECT_EQ(served, 4);
    EXPECT_TRUE(errors.empty()) << errors.front();
}

TEST_F(MapsTest, LeadBackWhenTheyAreBroken)
{
    // The two break differently: Scene3 loads without a building, Scene4 isn't there at all. Both
    // must end on the map before, with one error told.
    for (const auto broken : {SceneId::Scene3, SceneId::Scene4})
    {
        maps.SwitchScenes(SceneId::Scene2);
        Frames(2);
        errors.clear();
        maps.SwitchScenes(broken);
        // Twice the frames of a plain switch, as the way back has to fit in too.
        Frames(4);
        EXPECT_EQ(maps.CurrentSceneId(), SceneId::Scene2);
        EXPECT_TRUE(world.Find("Building"));
        EXPECT_EQ(errors.size(), 1u);
    }
}

TEST_F(MapsTest, FollowTheLastWish)
{
    maps.SwitchScenes(SceneId::Scene2);
    // Replaces the first wish before a frame has run, so Scene2 is never entered and leaves no
    // mark in the save.
    maps.SwitchScenes(SceneId::Event1);
    Frames(3);
    EXPECT_EQ(maps.CurrentSceneId(), SceneId::Event1);
    EXPECT_FALSE(saved.Entered(SceneId::Scene2).Get());

    maps.SwitchScenes(SceneId::Main);
    // The last wish is the map still in play. It must be there with its building, whether it was
    // kept or loaded again.
    maps.SwitchScenes(SceneId::Event1); // the one that is being left
    Frames(3);
    EXPECT_EQ(maps.CurrentSceneId(), SceneId::Event1);
    EXPECT_TRUE(world.Find("Building"));
}

} // namespace

} // namespace game
