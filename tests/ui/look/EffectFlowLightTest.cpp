/*
 * Counts in how many pictures of a run a button's light effect reaches a canvas.
 */
#include "ui/look/EffectFlowLight.h"

#include "engine/Scene.h"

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
        lit |= look == engine::Look::Light;
    }
};

class EffectFlowLightTest : public Scene
{
protected:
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
    engine::Node& node = world.Root().AddChild("Button");
    Canvas& canvas = node.Add<Canvas>();
};

// At 0.01 s a picture, 30 lit ones make a sweep of 0.3 s. The pause is 150 pictures: 10 left of
// the first 40, then 100, then 40 of the next 75, which leaves 30 lit and 5 dark. After
// PauseFlash, PlayAgain goes on with the 25 that remain of the sweep.
TEST_F(EffectFlowLightTest, LightSweepsAgainAfterAPause)
{
    auto& light = node.Add<EffectFlowLight>();
    EXPECT_EQ(LitPictures(40), 30);
    EXPECT_EQ(LitPictures(100), 0);
    EXPECT_EQ(LitPictures(75), 30); // 1.5 s after the end of the first sweep

    light.ResetToPlay();
    EXPECT_EQ(LitPictures(5), 5);
    light.PauseFlash();
    EXPECT_EQ(LitPictures(5), 0);
    light.PlayAgain();
    EXPECT_EQ(LitPictures(40), 25);
}

} // namespace

} // namespace game
