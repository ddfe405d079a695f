// What developers see of the screen's speed, and what the game knows of its shape.
#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Device.h"
#include "engine/widgets/Label.h"
#include "foundation/settings/DebugManager.h"
#include "ui/screen/DeviceUtil.h"

namespace game
{

namespace
{

class ScreenTest : public Scene
{
};

TEST_F(ScreenTest, FrameRateIsForDevelopers)
{
    const Folder folder;
    folder.Write("Fps.xml", R"(<template><node name="Fps"><Label/><FpsShowUtils _FpsLabel="@."/></node></template>)");
    auto& templates = engine::Templates::Instance();
    templates.SetRoot(folder.path);
    // Builds a new counter at each call, so that each setting of the switch meets one that starts
    // under it.
    const auto show = [&]() -> const engine::Label&
    { return *templates.Instantiate("Fps", world.Root()).Get<engine::Label>(); };

    DebugManager::Instance().SetSwitch(DebugName::IsDebug, false);
    EXPECT_FALSE(show().Enabled());

    DebugManager::Instance().SetSwitch(DebugName::IsDebug, true);
    world.Time().DriveUtc(0);
    const auto& label = show();
    EXPECT_TRUE(label.Enabled());
    Frames(64, 1.0f / 64);
    EXPECT_EQ(label.Text(), "64.0");
    EXPECT_EQ(label.Color(), (engine::Color{0, 1, 0}));
    // 20 frames of 1/16 s last 1.25 s, long enough that the 64 quick frames before no longer count
    // in the rate shown.
    Frames(20, 1.0f / 16);
    EXPECT_EQ(label.Text(), "16.0");
    EXPECT_EQ(label.Color(), (engine::Color{1, 0, 0}));
}

TEST(DeviceUtilTest, KnowsNotches)
{
    auto& model = engine::Device::Instance().model;
    // The model is shared state, so it is put back at the end. The checks in between are EXPECT,
    // which go on after a failure, so the last line is reached.
    const auto former = std::exchange(model, "iPhone10,3");
    EXPECT_TRUE(DeviceUtil::IsIOSBangScreen());
    // One digit more must not pass: a known model at the beginning of the name is not enough.
    model = "iPhone10,33";
    EXPECT_FALSE(DeviceUtil::IsIOSBangScreen());
    model = former;
}

} // namespace

} // namespace game
