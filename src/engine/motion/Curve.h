// How a value runs over time: keys, and smooth or straight ways between them. A tween's curve runs over 0..1 and says
// how far the tween is; tracks of clips and figures use the same keys over seconds.
#pragma once

#include <span>
#include <string_view>
#include <vector>

namespace engine
{

class Curve
{
public:
    struct Key
    {
        float at = 0;
        float value = 0;
        bool straight = false; // the way to the next key
        float slope = 0;       // of a smooth way; set by Smooth
    };

    Curve() = default; // a straight line from 0 to 1
    explicit Curve(std::vector<Key> keys);

    float At(float time) const { return keys.empty() ? time : At(keys, time); }

    // A curve of the table "Config/TweenCurves", by its exact name; null when it has none of that name.
    static const Curve* Named(std::string_view name);

    // The value at a time; before the first and after the last key it stands still. The keys must not be empty.
    static float At(std::span<const Key> keys, float time);

    // Lets the keys' slopes ease out of every turning point and pass evenly through the keys between. When the first
    // and the last value agree, a repeated run has no edge either.
    static void Smooth(std::span<Key> keys);

private:
    std::vector<Key> keys;
};

} // namespace engine
