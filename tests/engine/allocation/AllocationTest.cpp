/*
 * Builds one tree out of many kinds of widget, lets it settle for three frames, and then expects a
 * hundred more rounds of updating, collecting the draw list and ending the frame to leave the
 * allocation count unchanged.
 */
#include "engine/Allocations.h"
#include "engine/widgets/Play.h"

TEST_F(Play, StandingWidgetsAllocateNothing)
{
    Build(R"(<node><Panel/><Widget/><Stretch/>
        <node><Sprite width="50"/><Button/><PressArea/></node>
        <node><Label text="Level 3" outline="4"/></node>
        <node x="200"><Dim color="ink"/><Anchor side="top"/></node>
        <node name="Bar"><Sprite/><ProgressBar bar="@." value="0.5"/></node>
        <node><Panel width="300" height="300"/><ScrollView/><node><Grid/><WrapList row-height="100"/>
            <node><Widget/><Toggle on="@Mark"/><node name="Mark"/></node></node></node>
        <node><Widget/><Input label="@Text"/><node name="Text"><Label/></node></node></node>)");
    // Kept outside the frame so that its storage can be used again.
    engine::DrawList list;
    const auto frame = [&]
    {
        world.Update(0.02f);
        list.Collect(world.Root(), engine::Screen::Current());
        world.EndFrame();
    };
    // First-time work and growing buffers may allocate here, before the count is taken.
    for (int i = 0; i < 3; ++i)
        frame();
    const auto before = AllocationCount();
    for (int i = 0; i < 100; ++i)
        frame();
    EXPECT_EQ(AllocationCount(), before);
}
