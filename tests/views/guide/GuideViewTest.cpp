// What a step of a tutorial lets the player touch, and when it lets go.
#include "engine/widgets/Button.h"
#include "engine/widgets/Panel.h"
#include "guide/GuideManager.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

class GuideViewTest : public ViewTest
{
protected:
    // Counts its taps.
    struct Target
    {
        engine::Ref<engine::Node> node;
        int taps = 0;
    };

    void Add(Target& target, std::string_view name, engine::Vec2 place)
    {
        auto& node = world.Find("UI Root")->AddChild(name);
        node.SetPosition(place.x, place.y);
        node.Add<engine::Panel>();
        node.Add<engine::Widget>().SetSize(200, 90);
        engine::Button::Of(node).SetClick([&target](engine::Node&) { ++target.taps; });
        target.node = node;
    }

    // Two steps of the level-ups: a button, and something that is only looked at.
    void Begin()
    {
        Tutorial tutorial{.Group = GuideGroup::BusinessUpgrade, .Start = GuideTrigger::ToUpgradeBusiness};
        tutorial.OverWindow = true;
        tutorial.Reactions = {{GuideTrigger::ClickUpgradeBusiness, "Click_1", GuideMove::Next},
                              {GuideTrigger::OnClickGuideMeshCollider, "Click_Introduce_1", GuideMove::Next}};
        GuideManager::Instance().Init({tutorial}, false);
        GuideEventListener::Instance().SendTrigger(tutorial.Start);
        Frames(20, 0.05f);
    }
    static std::string Step() { return GuideManager::Instance().CurrentGuide()->CurrentDefineStep().StepName; }
};

TEST_F(GuideViewTest, OnlyTheTargetTakesTaps)
{
    Target target, other;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Add(other, "Other", {-200, -300});
    Begin();
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    Tap(target.node->WorldPosition());
    EXPECT_EQ(target.taps, 1);

    // The light is not there to be touched: a tap anywhere goes on.
    auto& hall = world.Find("UI Root")->AddChild("Hall");
    hall.AddChild("Middle");
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBusiness);
    EXPECT_EQ(Step(), "Click_Introduce_1");
    Frames(3);
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    EXPECT_EQ(Step(), "Click_2");
}

TEST_F(GuideViewTest, LetsGoWithoutATarget)
{
    Target other;
    Add(other, "Other", {-200, -300});
    Begin();
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    Frames(60);
    EXPECT_FALSE(GuideManager::Instance().IsGuiding());
    EXPECT_EQ(std::exchange(errors, {}).size(), 1);
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 1);
}

} // namespace

} // namespace game
