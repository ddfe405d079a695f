// What one figure looks like: its rig, and the pictures of its parts. The file "Figures/PATH.json":
//
//     {"rig": "customer", "atlas": "People", "folder": "1", "scale": 0.8,
//      "parts": {"torso": {"sprite": "torso/3", "x": 41.5, "y": 72}, ...}}
//
// x, y: where the picture's upper left corner lies in the drawing. A part that the figure does not have is not drawn.
// A figure without a folder shows the drawings of the current country.
#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Atlas.h"
#include "engine/motion/Rig.h"

namespace engine
{

class FigureData
{
public:
    struct Part
    {
        std::size_t slot, bone;
        Color tint;
        Texture* page;
        Patch picture; // in the drawing, y down
    };

    // Kept for good; null when the figure can't be had (logged once).
    static const FigureData* Load(std::string_view path);

    // From the node's units to those in which the rig is drawn.
    Affine Size() const;
    const Rig& Build() const { return rig; }
    const std::vector<Part>& Parts() const { return parts; } // back to front
    const Rect& Reach() const { return reach; }              // where it can draw, in the node's units

    const Rig::Clip* Find(std::string_view clip) const; // null when there is none (logged once)

private:
    FigureData(std::string_view path, const nlohmann::ordered_json& file);

    std::string path;
    const Rig& rig;
    float scale;
    std::vector<Part> parts;
    Rect reach;
    mutable std::set<std::string, std::less<>> missing;
};

} // namespace engine
