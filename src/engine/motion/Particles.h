// Throws small pictures: coins that burst out of a box, sparks, steam. They appear all at once (a burst), one after the
// other (a rate), or both, for a while or for ever.
//
// A system plays when its node becomes active, unless the template says play="false". It has stopped when it throws no
// more and nothing that it threw is left; in the frame in which it begins it never has.
#pragma once

#include <algorithm>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/Atlas.h"
#include "engine/motion/Pace.h"
#include "engine/motion/Renderer.h"

namespace engine
{

struct Particle
{
    Vec3 position;        // in the world, or in the node's units
    Vec3 velocity;        // a second
    float lifetime;       // seconds, when it was thrown
    float remaining;      // seconds
    float size;           // width of the picture
    float rotation, spin; // degrees, and degrees a second
    Color color;
};

class Particles final : public Renderer
{
public:
    // Throws again, together with the systems below its node. One that is throwing just goes on.
    void Play();
    void Stop() { throwing = false; } // what flies, flies on
    bool IsStopped() const { return !throwing && living.empty(); }

    int MaxCount() const { return maxCount; } // that fly at once
    void SetMaxCount(int count) { maxCount = std::max(count, 0); }
    void SetLooping(bool on) { loop = on; }
    void SetWorldSpace(bool on) { world = on; } // on: what was thrown does not follow the node
    void SetStartColor(const engine::Color& color) { colors = {color}; }

    const std::string& SpriteName() const { return sprite; }
    void SetSprite(const Atlas* atlas, std::string_view name);

    // Copies the living particles into a buffer, as many as it holds, and returns their number.
    int Read(std::span<Particle> buffer) const;
    // Puts them back, changed; those with no time remaining are gone.
    void Write(std::span<const Particle> changed);

    void Bind(Fields& fields) override;
    void OnEnable() override;
    void OnAnimate() override;
    void OnDraw(DrawContext& context) override;

private:
    void Begin();
    void Throw(int count);
    void Move(float step);

    std::string sprite;
    const SpriteImage* image = nullptr;
    bool playsWhenShown = true;
    bool loop = false;
    bool world = false;
    int maxCount = 100;
    int burst = 0;
    float rate = 0;                                     // a second
    float duration = 1;                                 // seconds of throwing
    Vec2 life{1, 1};                                    // least and most, like speed and size
    Vec2 speed{100, 200};                               // units a second
    Vec2 size{40, 40};                                  // units
    float endSize = 1;                                  // share of the size that is left at the end of its life
    float direction = 90;                               // degrees, counter-clockwise from the right
    float spread = 360;                                 // degrees
    float gravity = 0;                                  // units a second, each second
    float spin = 0;                                     // most degrees a second, either way
    float fade = 0.3f;                                  // share of the life in which it vanishes
    Vec2 area{0, 0};                                    // width and height of where it starts
    std::vector<engine::Color> colors{engine::Color{}}; // one of them for each

    std::vector<Particle> living;
    Pace pace;
    bool throwing = false;
    bool bursting = false; // the burst is still to come
    float elapsed = 0;
    float due = 0; // particles of the rate, with fractions
};

} // namespace engine
