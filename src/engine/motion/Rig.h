// The bones of a jointed figure and its motions, shared by all figures of one build. The file "Figures/rigs/NAME.json":
//
//     {"extends": "person",           takes over bones, slots and clips of another rig
//      "origin": [60, 154],           the point of the drawing that lies on the node
//      "still": [60, 126],            the point that small and tall figures have in common; the origin, if not given
//      "bones": [{"name": "thigh", "parent": "hips", "pivot": [66, 115], "offset": [-12, 0]},         parents first
//                {"name": "bag", "parent": "hand", "pivot": [70, 115], "upright": true}, ...],  hangs straight down
//      "slots": [{"bone": "thigh", "part": "thigh", "tint": [1, 1, 1]}, ...],                         back to front
//      "clips": {"walk": {"duration": 0.8,
//                         "bones": {"thigh": {"rotate": [[0, 30], [0.4, -26], [0.8, 30]],
//                                             "move": [[0, 0, 0], ...], "scale": [[0, 1, 1], ...]}},
//                         "slots": {"hand": {"alpha": [[0, 1], [0.3, 0]]}},
//                         "alpha": [[0, 1], [0.3, 0]]},                         of the whole figure
//                "run": {"extends": "walk", "duration": 0.6, "next": "walk"}}}  takes over all else but "next"
//
// Keys begin with their time in seconds. Everything else is in units of the drawing, y down, and in degrees; positive
// turns bring a hanging limb to the left. Ways between keys are smooth, unless the bone says "linear": true. A clip
// that was played once goes on with its "next" clip, over and over, so that nobody stands frozen; without one it keeps
// its last pose.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

#include "engine/core/Math.h"
#include "engine/motion/Curve.h"

namespace engine
{

class Rig
{
public:
    struct Bone
    {
        std::string name;
        int parent; // -1: none
        Vec2 pivot, offset;
        bool upright; // its turn is not added to those of its parents
    };
    struct Slot
    {
        std::size_t bone;
        std::string part;
        Color tint;
    };
    struct Clip
    {
        std::string name;
        float duration = 0;
        const Clip* next = nullptr;
        std::size_t firstTrack = 0, tracks = 0;
    };

    // What a clip does to the bones and slots at one moment. It can be reused, and then needs no memory.
    struct Pose
    {
        enum Value
        {
            Turn,
            MoveX,
            MoveY,
            ScaleX,
            ScaleY,
            Alpha
        };
        std::vector<std::array<float, Alpha>> joints;
        std::vector<float> alphas;

        void Mix(const Pose& other, float share); // the joints only
    };

    // Kept for good. Throws when there is no such rig, or a fault in it.
    static const Rig& Load(const std::string& name);
    explicit Rig(const nlohmann::ordered_json& file);
    Rig(const Rig&) = delete;
    Rig& operator=(const Rig&) = delete;

    Vec2 Origin() const { return origin; }
    Vec2 Still() const { return still; }
    const std::vector<Slot>& Slots() const { return slots; }
    const Clip* Find(std::string_view clip) const; // null when there is none

    // Without a clip: the rest pose.
    void Read(const Clip* clip, float time, Pose& pose) const;

    // Where the pose puts each bone: transforms from the drawing to wherever the node's units are put. Uses up the
    // pose.
    void Place(Pose& pose, const Affine& node, std::vector<Affine>& places) const;

private:
    struct Track
    {
        std::size_t target; // a bone, or a slot for its alpha
        Pose::Value value;
        std::size_t firstKey, keys;
    };

    std::size_t IndexOf(std::string_view bone) const;
    void AddClip(const std::string& name, const nlohmann::ordered_json& clip);
    void AddTracks(const nlohmann::ordered_json& motion, std::string_view kind, std::size_t target, Pose::Value first,
                   std::size_t values);

    Vec2 origin{0, 0}, still{0, 0};
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Clip> clips;
    std::vector<Track> tracks;
    std::vector<Curve::Key> keys;
};

} // namespace engine
