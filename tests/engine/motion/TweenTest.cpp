/*
 * Checks tweens, path moves and clips by advancing the scene a number of frames and comparing the
 * node with values worked out by hand. The expected numbers rest on a frame of 0.1 seconds: a move
 * to 100 in one second stands at 50 after five frames. Each test adds its components to the shared
 * fixture node or builds a small template, and faults thrown by handlers are counted in the
 * scene's error list.
 */
#include "engine/motion/Tween.h"

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/PathMove.h"
#include "Stage.h"

using engine::AlphaTween;
using engine::ClipPlayer;
using engine::Curve;
using engine::PathMove;
using engine::PositionTween;
using engine::RotationTween;
using engine::ScaleTween;
using engine::Vec3;

class Tweens : public Stage
{
protected:
    engine::Node& node = world.Root().AddChild("Node");
};

TEST_F(Tweens, CurvesPassTheirKeysAndTurnOnlyThere)
{
    const Curve curve({{0, 0}, {0.2f, 0.5f}, {0.6f, 1.2f}, {1, 1}});
    EXPECT_FLOAT_EQ(curve.At(0.2f), 0.5f);
    EXPECT_FLOAT_EQ(curve.At(0.6f), 1.2f);
    float former = 0;
    // Samples between the keys as well, because a smooth curve could pass its keys and still swing
    // beyond them. Values may only rise up to the key at 0.6 and only fall after it.
    for (float time = 0; time <= 1; time += 0.01f)
    {
        const float value = curve.At(time);
        EXPECT_TRUE(time <= 0.6f ? value >= former : value <= former) << time;
        former = value;
    }
    EXPECT_FLOAT_EQ(Curve().At(0.3f), 0.3f);
    EXPECT_GT(Curve::Named("Bomb")->At(0.6f), 1);
    EXPECT_FLOAT_EQ(Curve::Named("Line")->At(0.3f), 0.3f);
    // Names are matched with their case, and an unknown one gives null instead of an error.
    EXPECT_EQ(Curve::Named("bomb"), nullptr);
}

TEST_F(Tweens, TheStartShowsDuringTheDelayAndTheEndIsReportedOnce)
{
    auto& tween = node.Add<ScaleTween>();
    tween.from = {0, 0, 0};
    tween.to = {2, 2, 0};
    tween.delay = 0.2f;
    tween.duration = 0.4f;
    int ends = 0;
    tween.OnFinish([&] { ++ends; });
    tween.PlayForward();
    // No frame has run yet, so PlayForward itself must have put the node at the start value.
    EXPECT_EQ(node.Scale().x, 0);
    Frames(2);
    EXPECT_EQ(node.Scale().x, 0);
    Frames(2);
    // Four frames are 0.4 seconds; less the delay of 0.2, half of the duration has passed, which
    // gives half of 2.
    EXPECT_NEAR(node.Scale().x, 1, 0.001f);
    EXPECT_EQ(ends, 0);
    Frames(5);
    EXPECT_EQ(node.Scale(), Vec3(2, 2, 0));
    EXPECT_EQ(ends, 1);
    // The tween already stands at its end, so playing forward again must not report a second
    // finish.
    tween.PlayForward();
    Frames(5);
    EXPECT_EQ(ends, 1);
}

TEST_F(Tweens, ReverseBeginsWhereItStandsAndResetGoesToTheStartOfTheLastDirection)
{
    auto& tween = node.Add<PositionTween>();
    tween.to = {100, 0, 0};
    tween.duration = 1;
    Frames(5);
    EXPECT_NEAR(node.Position().x, 50, 0.01f);
    tween.PlayReverse();
    Frames(2);
    EXPECT_NEAR(node.Position().x, 30, 0.01f);
    tween.ResetToBeginning();
    // The last direction was reverse, so its beginning is the far end, 100. Replay then turns the
    // tween forward again and starts from 0.
    EXPECT_FLOAT_EQ(node.Position().x, 100);
    tween.Replay();
    EXPECT_FLOAT_EQ(node.Position().x, 0);
    Frames(1);
    EXPECT_NEAR(node.Position().x, 10, 0.01f);
}

TEST_F(Tweens, HiddenOnesStandStillAndDestroyedOnesEndSilently)
{
    auto& tween = node.Add<PositionTween>();
    tween.to = {100, 0, 0};
    tween.duration = 1;
    tween.OnFinish([] { FAIL(); });
    Frames(5);
    node.SetActive(false);
    // Two seconds would be more than enough to finish, yet only the frame after showing the node
    // again counts: 50 becomes 60.
    Frames(20);
    node.SetActive(true);
    Frames(1);
    EXPECT_NEAR(node.Position().x, 60, 0.01f);
    node.Destroy();
    Frames(20);
    EXPECT_TRUE(errors.empty());
}

TEST_F(Tweens, AnEndMayTakeTheTweenAwayAndStartAnother)
{
    auto& first = node.Add<AlphaTween>();
    auto& picture = node.AddChild("Picture").Add<Glass>();
    first.OnFinish(
        [&]
        {
            first.Destroy();
            node.Add<AlphaTween>().to = 0.5f;
        });
    // Both handlers have to run although one of them destroys the tween. The exception ends up as
    // the single error counted below, and the tween added by the other handler still plays to 0.5.
    first.OnFinish([&] { throw std::runtime_error("contained"); });
    Frames(4);
    EXPECT_EQ(picture.alpha, 1);
    Frames(5);
    EXPECT_EQ(picture.alpha, 0.5f);
    EXPECT_EQ(node.Components().size(), 1u);
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(Tweens, TurnsArePlainNumbersAndStopAtTheTarget)
{
    auto& tween = node.Add<RotationTween>();
    tween.from = {0, 0, 60};
    tween.to = {0, 0, -660};
    tween.duration = 1;
    tween.curve = Curve({{0, 0, true}, {0.5f, 1.5f, true}, {1, 1, true}});
    Frames(1);
    EXPECT_NEAR(node.Rotation().z, 204, 0.1f); // 60 - 216
    Frames(3);
    // After 0.4 seconds the curve gives 1.2, which would be 60 - 864 and read as 276. Held at
    // -660, the angle reads as 60.
    EXPECT_NEAR(node.Rotation().z, 60, 0.1f); // held, not 900 degrees away
}

TEST_F(Tweens, TemplatesDescribeTweensThatWaitOrRepeat)
{
    auto& built = Build(R"(<node><ScaleTween to="2 2 1" duration="0.2" curve="Bomb"/>
                           <PositionTween from="0 0 0" to="8 0 0" duration="0.4" repeat="PingPong" play="true"/></node>)");
    Frames(5);
    // Without play="true" a tween from a template waits, whereas those added in code above start
    // by themselves.
    EXPECT_EQ(built.Scale().x, 1);
    // The way there takes 0.4 seconds, so 0.5 is a quarter of the way back: 8 - 2.
    EXPECT_NEAR(built.Position().x, 6, 0.01f); // on the way back
    EXPECT_THROW(Build(R"(<node><ScaleTween curve="Boom"/></node>)"), engine::TemplateError);
}

TEST_F(Tweens, APathIsWalkedEvenlyAndCanBeLeft)
{
    world.Root().SetScale(1);
    auto& parent = world.Root().AddChild("Far");
    parent.SetPosition(500, 0);
    auto& walker = parent.AddChild("Walker");
    // The points lie unevenly on purpose. Equal time for each stretch would put the walker at 1
    // after half a second; equal speed puts it at 1 after the first frame. They are world
    // positions, so the parent at 500 must not show.
    const Vec3 points[] = {{0, 0, 0}, {1, 0, 0}, {10, 0, 0}};
    engine::Ref<PathMove> move = walker.Add<PathMove>();
    move->Start(points, 1);
    for (float x = 1; x <= 4; ++x)
    {
        Frames(1);
        EXPECT_NEAR(walker.WorldPosition().x, x, 0.2f);
    }
    move->Destroy();
    Frames(3);
    EXPECT_NEAR(walker.WorldPosition().x, 4, 0.2f);

    move = walker.Add<PathMove>();
    move->Start(points, 1);
    Frames(12);
    EXPECT_NEAR(walker.WorldPosition().x, 10, 0.001f);
    // The component removes itself on arrival, and the reference turns empty with it.
    EXPECT_FALSE(move);
}

TEST_F(Tweens, ClipsMoveTheNodesOfATemplate)
{
    auto& built = Build(R"(<node name="Root">
        <ClipPlayer>
          <clip name="pay"><track node="@Coin" linear="true" position="0 0 0, 0.4 0 60" active="0 1, 0.3 0"/></clip>
          <clip name="turn" loop="true"><track node="@Coin" linear="true" rotation="0 0, 0.4 360" scale="0 2 3"/></clip>
        </ClipPlayer><node name="Coin" active="false"/></node>)");
    auto& player = *built.Get<ClipPlayer>();
    auto& coin = *built.Find("Coin");
    int ends = 0;
    Frames(1);
    player.OnFinish([&] { ++ends; });
    player.Play();
    EXPECT_TRUE(coin.ActiveSelf());
    Frames(2);
    EXPECT_NEAR(coin.Position().y, 30, 0.01f);
    player.Stop();
    // Stopping jumps to the last keys instead of leaving the coin halfway, so it is also switched
    // off as the track demands.
    EXPECT_EQ(coin.Position().y, 60);
    EXPECT_FALSE(coin.ActiveSelf());
    player.Play("pay");
    Frames(6);
    // One end is counted for two runs, the stopped one and the complete one.
    EXPECT_EQ(ends, 1);

    player.Play("turn");
    Frames(5);
    EXPECT_TRUE(player.IsPlaying());
    // Half a second is 0.1 into the second round of 0.4, a quarter of 360 degrees.
    EXPECT_NEAR(coin.Rotation().z, 90, 0.1f);
    EXPECT_EQ(coin.Scale(), Vec3(2, 3, 1));
    player.Play("gone");
    EXPECT_EQ(errors.size(), 1u);
    EXPECT_THROW(
        Build(R"(<node><ClipPlayer><clip name="a"><track node="@." position="0 0"/></clip></ClipPlayer></node>)"),
        engine::TemplateError);
}
