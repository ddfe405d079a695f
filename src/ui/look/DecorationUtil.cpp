/*
 * Lays a short-lived bright copy over a sprite, and colours the two particle systems of the
 * effect.
 */
#include "ui/look/DecorationUtil.h"

#include "engine/motion/Tween.h"

namespace game::DecorationUtil
{

void PlayGlowAnim(engine::Sprite& sprite)
{
    auto& node = sprite.Host().AddChild("Glow");
    auto& glow = node.Add<engine::Sprite>();
    glow.CopyLook(sprite);
    glow.SetLook(engine::Look::Light); // unlike White it needs no picture of its own
    glow.SetDepth(sprite.Depth() + 1);

    auto& fade = node.Add<engine::AlphaTween>();
    fade.from = 1;
    fade.to = 0;
    fade.duration = 0.83f;
    // The copy is a child node of its own, so destroying it at the end of the fade leaves the
    // sprite untouched.
    fade.OnFinish([&node] { node.Destroy(); });
}

void SetDecorationParticleColor(engine::Particles& sparks, engine::Particles& glow, bool isGolden)
{
    using engine::Color;
    sparks.SetStartColor(isGolden ? Color::FromBytes(195, 109, 27) : Color{});
    glow.SetStartColor(isGolden ? Color::FromBytes(255, 177, 0, 18) : Color::FromBytes(100, 100, 102, 26));
}

} // namespace game::DecorationUtil
