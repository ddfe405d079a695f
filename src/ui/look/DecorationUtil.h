// What makes a new decoration of the building shine.
#pragma once

#include "engine/motion/Particles.h"
#include "engine/widgets/Sprite.h"

namespace game::DecorationUtil
{

// The drawing lights up and fades back within a second. The sprite itself stays as it is.
void PlayGlowAnim(engine::Sprite& sprite);

// The effect is a system with another one below it; it sparkles white or golden.
void SetDecorationParticleColor(engine::Particles& sparks, engine::Particles& glow, bool isGolden);

} // namespace game::DecorationUtil
