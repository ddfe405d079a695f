// How widgets show what is possible and what is new.
#include "engine/Scene.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Collider.h"
#include "ui/look/ButtonUtil.h"
#include "ui/look/ColorUtil.h"
#include "ui/look/DecorationUtil.h"

namespace game
{

namespace
{

class StatesTest : public Scene
{
protected:
    engine::Node& node = world.Root().AddChild("Node");
    engine::Sprite& sprite = node.Add<engine::Sprite>();
};

TEST_F(StatesTest, AButtonThatIsOffIsGreyAndDeaf)
{
    // No collider is added here, and the next line reads one without a check, so adding the button
    // must bring it along.
    node.Add<engine::Button>();
    const auto& collider = *node.Get<engine::Collider>();
    ButtonUtil::SetButtonState(node, false);
    EXPECT_TRUE(sprite.Look() == engine::Look::Gray && !collider.Enabled());
    ButtonUtil::SetButtonState(node, true);
    EXPECT_TRUE(sprite.Look() == engine::Look::Normal && collider.Enabled());
    // This one greys the picture alone and leaves the collider on.
    ButtonUtil::SetSpriteState(node, false);
    EXPECT_TRUE(sprite.Look() == engine::Look::Gray && collider.Enabled());
    ButtonUtil::SetButtonState(world.Root(), false); // has neither
}

TEST_F(StatesTest, WhatIsMissingIsRed)
{
    auto& label = node.Add<engine::Label>();
    const auto color = label.Color();
    ColorUtil::UpdateEnoughColor(label, 5, 5);
    EXPECT_EQ(label.Text(), "5/5");
    // Of 3 out of 10 just the 3 is marked red, inside the text, so the label's own colour stays as
    // it was. The overload with a bool colours the whole label instead.
    ColorUtil::UpdateEnoughColor(label, 3, 10);
    EXPECT_EQ(label.Text(), "[FF3A30]3[-]/10");
    EXPECT_EQ(label.Color(), color);
    ColorUtil::UpdateEnoughColor(label, false);
    EXPECT_EQ(label.Color(), ColorUtil::RedColor);
    ColorUtil::UpdateEnoughColor(label, true);
    EXPECT_EQ(label.Color(), engine::Color{});
}

TEST_F(StatesTest, NewThingsFlashOnce)
{
    sprite.SetSprite("wall");
    sprite.SetDepth(3);
    // The glow is a child with the same picture, one depth higher (3 gives 4). It is partly faded
    // after five frames and destroyed within ten, so the reference to it must not be read after
    // that.
    DecorationUtil::PlayGlowAnim(sprite);
    const auto& glow = *node.Child(0).Get<engine::Sprite>();
    EXPECT_TRUE(glow.SpriteName() == "wall" && glow.Look() == engine::Look::Light && glow.Depth() == 4);
    Frames(5);
    EXPECT_TRUE(glow.Alpha() > 0.2f && glow.Alpha() < 0.8f);
    Frames(5);
    EXPECT_EQ(node.ChildCount(), 0);
    EXPECT_EQ(sprite.Look(), engine::Look::Normal);
}

} // namespace

} // namespace game
