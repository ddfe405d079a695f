/*
 * Tests when routines run, stop, fail and let go of what they hold. Stage offers routines that
 * write their progress into steps; the tests start them through StartRoutine and then drive the
 * world frame by frame. A routine runs at once up to its first wait, and later steps come in
 * Update or, for EndOfFrame, in EndFrame.
 */
#include "engine/Scene.h"

using engine::Component;
using engine::EndOfFrame;
using engine::NextFrame;
using engine::Ref;
using engine::Routine;
using engine::Seconds;

namespace
{

class Stage : public Component
{
public:
    std::vector<std::string> steps;

    // The name is taken by value so that it lives in the routine's own frame; a reference could be
    // gone by the time the pause ends.
    Routine Play(std::string name, float pause)
    {
        steps.push_back(name + " begins");
        co_await Seconds{pause};
        steps.push_back(name + " ends");
    }

    Routine PlayBoth()
    {
        co_await Play("inner", 0.2f);
        steps.push_back("outer goes on");
        co_await NextFrame{};
        steps.push_back("outer ends");
    }

    // Destroys its own node and stops itself in the middle of a step. The step still runs to its
    // next wait, the new routine is refused without a first step, and the wait never returns.
    Routine CloseAndGoOn()
    {
        co_await NextFrame{};
        Host().Destroy();
        StopAllRoutines();
        steps.push_back("after closing");
        StartRoutine(Play("refused", 0));
        co_await NextFrame{};
        steps.push_back("never");
    }

    // Only what runs at the time of the call is stopped, this routine included; the one started
    // right after it lives on.
    Routine StopSelf(std::string next)
    {
        co_await NextFrame{};
        StopAllRoutines();
        StartRoutine(Play(next, 0.1f));
        co_await NextFrame{};
        steps.push_back("never");
    }

    Routine Fail()
    {
        co_await NextFrame{};
        throw std::runtime_error("no such shelf");
    }

    // Catches the first failure like one from a plain call and lets the second escape to whoever
    // awaits or runs it.
    Routine Guard()
    {
        try
        {
            co_await Fail();
        }
        catch (const std::runtime_error&)
        {
            steps.push_back("caught");
        }
        co_await Fail();
    }

    // Throws after it has been stopped but before its step is over, so the error must still reach
    // the log although Outlive no longer goes on.
    Routine FailAtTheEnd()
    {
        co_await NextFrame{};
        StopAllRoutines();
        throw std::runtime_error("no such shelf");
    }

    Routine Outlive()
    {
        co_await FailAtTheEnd();
        steps.push_back("never");
    }

    Routine Photograph()
    {
        co_await EndOfFrame{};
        steps.push_back("photo");
        co_await EndOfFrame{};
        steps.push_back("second photo");
    }
};

// The parameter is a copy inside the routine's frame, so the count of owners shows whether that
// frame has been freed.
Routine Hold(std::shared_ptr<int> goods)
{
    co_await NextFrame{};
    ++*goods;
}

using Steps = std::vector<std::string>;

} // namespace

class Routines : public Scene
{
protected:
    // Made after Scene's constructor has cleared the world, so the clearing doesn't take it away.
    Stage& stage = world.Root().AddChild("stage").Add<Stage>();
};

TEST_F(Routines, TheFirstStepRunsAtOnceAndTheOuterOneGoesOnInTheFrameInWhichTheInnerOneEnds)
{
    stage.StartRoutine(stage.PlayBoth());
    EXPECT_EQ(stage.steps, (Steps{"inner begins"}));
    // 0.15 s is short of the 0.2 s pause; the next frame brings it to 0.3 s, and inner and outer
    // both go on in it.
    Frames(1, 0.15f);
    EXPECT_EQ(stage.steps.size(), 1u);
    Frames(1, 0.15f);
    EXPECT_EQ(stage.steps, (Steps{"inner begins", "inner ends", "outer goes on"}));
    Frames(1);
    EXPECT_EQ(stage.steps.back(), "outer ends");
}

TEST_F(Routines, OneThatClosesItsOwnWindowFinishesItsStep)
{
    auto& steps = stage.steps;
    stage.StartRoutine(stage.CloseAndGoOn());
    Ref<Stage> ref = stage;
    world.Update(0.1f);
    // Read between Update and EndFrame, as the destroyed stage and its list live only until the
    // frame ends.
    EXPECT_EQ(steps, (Steps{"after closing"}));
    world.EndFrame();
    EXPECT_FALSE(ref);
    Frames(2);
    EXPECT_TRUE(errors.empty());
}

TEST_F(Routines, StoppingAllFromInsideSparesWhatStartsAfterwards)
{
    stage.StartRoutine(stage.StopSelf("successor"));
    const auto other = stage.StartRoutine(stage.Play("other", 5));
    Frames(4);
    EXPECT_EQ(stage.steps, (Steps{"other begins", "successor begins", "successor ends"}));
    EXPECT_FALSE(world.Routines().IsRunning(other));
    stage.StopRoutine(other); // harmless
}

TEST_F(Routines, AnErrorGoesToTheOuterRoutineAndAtLastToTheLog)
{
    stage.StartRoutine(stage.Guard());
    Frames(3);
    EXPECT_EQ(stage.steps, (Steps{"caught"}));
    stage.StartRoutine(stage.Outlive());
    Frames(3);
    EXPECT_EQ(stage.steps, (Steps{"caught"}));
    // One error for each start: Guard's second failure, and the one that Outlive doesn't catch.
    ASSERT_EQ(errors.size(), 2u);
    for (const auto& error : errors)
        EXPECT_NE(error.find("no such shelf"), std::string::npos);
}

TEST_F(Routines, SomeWaitForThePictureOfTheFrame)
{
    stage.StartRoutine(stage.Photograph());
    world.Update(0.1f);
    EXPECT_TRUE(stage.steps.empty());
    world.EndFrame();
    EXPECT_EQ(stage.steps, (Steps{"photo"}));
    // The second wait began inside the first EndFrame and is not served by it but by the next.
    Frames(1);
    EXPECT_EQ(stage.steps.back(), "second photo");
}

TEST_F(Routines, WhatTheyHeldIsFreeAfterwards)
{
    const auto goods = std::make_shared<int>();
    stage.StartRoutine(Hold(goods));
    Frames(2);
    EXPECT_EQ(*goods, 1);
    // Only the test's own pointer is left, so the finished routine has been freed with its copy.
    EXPECT_EQ(goods.use_count(), 1);
}

TEST_F(Routines, SwitchingTheNodeOffEndsThem)
{
    stage.StartRoutine(stage.Play("interrupted", 0.1f));
    stage.Host().SetActive(false);
    EXPECT_FALSE(stage.StartRoutine(stage.Play("refused", 0)));
    stage.Host().SetActive(true);
    // Enough time for the pause to end, yet switching the node on again doesn't revive the
    // routine.
    Frames(3);
    EXPECT_EQ(stage.steps, (Steps{"interrupted begins"}));
}
