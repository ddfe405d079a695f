// What a component draws can be faded: widgets, panels, figures and particles implement this. Alpha tweens and clips
// find the first one on their node or below it, whatever that shows.
#pragma once

namespace engine
{

class Translucent
{
public:
    virtual ~Translucent() = default;

    virtual float Alpha() const = 0; // 0 unseen, 1 solid
    virtual void SetAlpha(float alpha) = 0;
};

} // namespace engine
