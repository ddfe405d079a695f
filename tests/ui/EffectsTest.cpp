/*
 * Tests two effects of the interface by running frames of a fixed length: a light that sweeps over
 * a button, and the display of the frame rate. For the light, a widget on the same node notes
 * whether light was drawn in a picture, and the fixture counts such pictures. Times can therefore
 * be read as numbers of pictures.
 */
#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "foundation/DebugManager.h"
#include "ui/EffectFlowLight.h"
#include "ui/FpsShowUtils.h"

namespace game
{

namespace
{

// Notes in which pictures light is drawn on it.
class Canvas : public engine::Widget
{
public:
    bool lit = false;

protected:
    void Fill(const engine::DrawContext&, const engine::Rect&, engine::Look look) override
    {
        // Several fills may come in one picture; one with light is enough, and later ones must not
        // undo it.
        lit |= look == engine::Look::Light;
    }
};

class EffectsTest : public Scene
{
protected:
    // Runs and draws one picture at a time. The exchange clears the mark, so each picture is
    // judged by itself.
    int LitPictures(int pictures, float seconds = 0.01f)
    {
        int lit = 0;
        for (int i = 0; i < pictures; ++i)
        {
            Frames(1, seconds);
            list.Collect(world.Root(), {});
            lit += std::exchange(canvas.lit, false);
        }
        return lit;
    }

    engine::DrawList list;
    // Must stand before canvas, which is added to it when the members are made in this order.
    engine::Node& node = world.Root().AddChild("Button");
    Canvas& canvas = node.Add<Canvas>();
};

TEST_F(EffectsTest, LightSweepsAgainAfterAPause)
{
    auto& light = node.Add<EffectFlowLight>();
    // At 0.01 s a picture, a sweep takes 0.3 s. The 10 + 100 dark pictures so far are 1.1 s of the
    // pause, so 40 more come before the next 30 lit ones.
    EXPECT_EQ(LitPictures(40), 30);
    EXPECT_EQ(LitPictures(100), 0);
    EXPECT_EQ(LitPictures(75), 30); // 1.5 s after the end of the first sweep

    // Starts a new sweep without waiting for the pause. After 5 lit pictures it is halted, and
    // PlayAgain goes on from there: 30 - 5 = 25 are left.
    light.ResetToPlay();
    EXPECT_EQ(LitPictures(5), 5);
    light.PauseFlash();
    EXPECT_EQ(LitPictures(5), 0);
    light.PlayAgain();
    EXPECT_EQ(LitPictures(40), 25);
}

TEST_F(EffectsTest, FrameRateIsForDevelopers)
{
    const Folder folder;
    folder.Write("Fps.xml", R"(<template><node name="Fps"><Label/><FpsShowUtils _FpsLabel="@."/></node></template>)");
    auto& templates = engine::Templates::Instance();
    templates.SetRoot(folder.path);
    // Builds a new display at each call, so that it starts with the switch as it is set at that
    // moment.
    const auto show = [&]() -> const engine::Label&
    { return *templates.Instantiate("Fps", world.Root()).Get<engine::Label>(); };

    DebugManager::Instance().SetSwitch(DebugName::IsDebug, false);
    EXPECT_FALSE(show().Enabled());

    DebugManager::Instance().SetSwitch(DebugName::IsDebug, true);
    const auto& label = show();
    EXPECT_TRUE(label.Enabled());
    // 1/64 and 1/16 are exact in binary, so the times add up without rounding. Both runs last at
    // least a second: 64 frames make 1 s, 20 frames 1.25 s.
    Frames(64, 1.0f / 64);
    EXPECT_EQ(label.Text(), "64.0");
    EXPECT_EQ(label.Color(), (engine::Color{0, 1, 0}));
    Frames(20, 1.0f / 16);
    EXPECT_EQ(label.Text(), "16.0");
    EXPECT_EQ(label.Color(), (engine::Color{1, 0, 0}));
}

} // namespace

} // namespace game
