/*
 * Builds a figure's skeleton and clips from JSON and computes from them where each bone lies at a
 * given time. Load reads a file together with those it extends, and the constructor flattens
 * bones, slots, clips, tracks and keys into vectors that refer to each other by index. For a
 * frame, Read fills a pose from a clip's tracks, Mix may blend it with another, and Place turns it
 * into transforms. Place overwrites the turns in the pose, so reading and mixing must come before
 * it.
 */
#include "engine/motion/Rig.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <numbers>
#include <stdexcept>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "engine/services/Content.h"

namespace engine
{

namespace
{

using Json = nlohmann::ordered_json;

// In the order of Pose::Value up to Alpha: no turn, no move, full scale.
constexpr std::array<float, Rig::Pose::Alpha> rest{0, 0, 0, 1, 1};

// A member that may be missing; it then counts as empty.
const Json& Part(const Json& file, std::string_view name)
{
    static const auto* none = new Json;
    return file.contains(name) ? file.at(name) : *none;
}

Json ReadFile(const std::string& name)
{
    const auto text = Content::Instance().Text("Figures/rigs/" + name);
    if (!text)
        throw std::runtime_error("there is no rig '" + name + "'");
    const auto own = Json::parse(*text);
    if (!own.contains("extends"))
        return own;

    // The other rig may itself extend a third, so the deepest one is read first and each nearer
    // one is laid over it.
    auto file = ReadFile(own.at("extends"));
    for (const auto* point : {"origin", "still"})
    {
        if (own.contains(point))
            file[point] = own.at(point);
    }
    // Added at the end, so that new bones can name inherited ones as parents and new slots are
    // drawn in front.
    for (const auto* list : {"bones", "slots"})
    {
        for (const auto& added : Part(own, list))
            file[list].push_back(added);
    }
    // A clip of the same name is replaced as a whole, not merged.
    for (const auto& [clip, motion] : Part(own, "clips").items())
        file["clips"][clip] = motion;
    return file;
}

// A clip with what it takes over from others.
Json Whole(const Json& clips, const Json& clip)
{
    if (!clip.contains("extends"))
        return clip;
    auto whole = Whole(clips, clips.at(clip.at("extends").get<std::string>()));
    // Merges objects member by member, but replaces lists: new "rotate" keys for a bone displace
    // the inherited ones, while its "move" keys stay.
    whole.merge_patch(clip);
    return whole;
}

Vec2 Pair(const Json& file, std::string_view name)
{
    return file.contains(name) ? Vec2{file.at(name).at(0), file.at(name).at(1)} : Vec2{0, 0};
}

} // namespace

const Rig& Rig::Load(const std::string& name)
{
    static auto* rigs = new std::map<std::string, std::unique_ptr<Rig>>;
    // If reading throws, the entry stays null and the next call tries again.
    auto& rig = (*rigs)[name];
    if (!rig)
        rig = std::make_unique<Rig>(ReadFile(name));
    return *rig;
}

Rig::Rig(const Json& file)
    : origin(Pair(file, "origin")),
      still(Pair(file, file.contains("still") ? "still" : "origin"))
{
    for (const auto& bone : file.at("bones"))
    {
        // IndexOf knows only the bones added so far, so a parent has a lower index than its
        // children. Place relies on that.
        const auto parent = bone.value("parent", "");
        bones.push_back({bone.at("name"), parent.empty() ? -1 : static_cast<int>(IndexOf(parent)), Pair(bone, "pivot"),
                         Pair(bone, "offset"), bone.value("upright", false)});
    }
    for (const auto& slot : file.at("slots"))
    {
        auto& added = slots.emplace_back(Slot{IndexOf(slot.at("bone").get<std::string>()), slot.at("part"), {}});
        if (slot.contains("tint"))
            added.tint = {slot.at("tint").at(0), slot.at("tint").at(1), slot.at("tint").at(2)};
    }
    const auto& motions = Part(file, "clips");
    for (const auto& [name, clip] : motions.items())
        AddClip(name, Whole(motions, clip));
    // Only now, when the list of clips no longer grows: pointers into it would not survive a
    // reallocation, and a clip may go on with one that stands later in the file.
    for (auto& clip : clips)
    {
        // Asks the clip as written in the file, not the merged one, so "next" is not inherited
        // through "extends".
        const auto next = motions.at(clip.name).value("next", "");
        clip.next = Find(next);
        if (!next.empty() && !clip.next)
            throw std::runtime_error("clip '" + clip.name + "' goes on with an unknown '" + next + "'");
    }
}

std::size_t Rig::IndexOf(std::string_view bone) const
{
    const auto found = std::ranges::find(bones, bone, &Bone::name);
    if (found == bones.end())
        throw std::runtime_error(fmt::format("there is no bone '{}', or it stands below what uses it", bone));
    return static_cast<std::size_t>(found - bones.begin());
}

void Rig::AddClip(const std::string& name, const Json& clip)
{
    const float duration = clip.at("duration");
    if (duration <= 0)
        throw std::runtime_error("clip '" + name + "' has no duration");
    // The tracks of one clip lie side by side, so a start and a count are enough to find them.
    const auto firstTrack = tracks.size();
    for (const auto& [bone, motion] : Part(clip, "bones").items())
    {
        AddTracks(motion, "rotate", IndexOf(bone), Pose::Turn, 1);
        AddTracks(motion, "move", IndexOf(bone), Pose::MoveX, 2);
        AddTracks(motion, "scale", IndexOf(bone), Pose::ScaleX, 2);
    }
    for (std::size_t i = 0; i < slots.size(); ++i)
    {
        // The slot's own track comes after that of the whole figure. Read goes through them in
        // order, so the slot's own value replaces the common one and is not multiplied with it.
        AddTracks(clip, "alpha", i, Pose::Alpha, 1);
        AddTracks(Part(Part(clip, "slots"), slots[i].part), "alpha", i, Pose::Alpha, 1);
    }
    clips.push_back({name, duration, nullptr, firstTrack, tracks.size() - firstTrack});
}

void Rig::AddTracks(const Json& motion, std::string_view kind, std::size_t target, Pose::Value first,
                    std::size_t values)
{
    if (!motion.contains(kind))
        return;
    const auto& list = motion.at(kind);
    // Splits keys of several values into one track for each: [0.4, 5, 7] under "move" gives 5 at
    // 0.4 to MoveX and 7 at 0.4 to MoveY.
    for (std::size_t i = 0; i < values; ++i)
    {
        const auto firstKey = keys.size();
        for (const auto& key : list)
            keys.push_back({key.at(0), key.at(i + 1), motion.value("linear", false)});
        Curve::Smooth(std::span(keys).subspan(firstKey));
        if (!list.empty())
            tracks.push_back({target, static_cast<Pose::Value>(first + i), firstKey, list.size()});
    }
}

const Rig::Clip* Rig::Find(std::string_view clip) const
{
    const auto found = std::ranges::find(clips, clip, &Clip::name);
    return found == clips.end() ? nullptr : &*found;
}

void Rig::Read(const Clip* clip, float time, Pose& pose) const
{
    // What no track of the clip touches stays at rest, even when the pose was used for another
    // clip before.
    pose.joints.assign(bones.size(), rest);
    pose.alphas.assign(slots.size(), 1);
    if (!clip)
        return;
    for (const auto& track : std::span(tracks).subspan(clip->firstTrack, clip->tracks))
    {
        const float value = Curve::At(std::span(keys).subspan(track.firstKey, track.keys), time);
        (track.value == Pose::Alpha ? pose.alphas[track.target] : pose.joints[track.target][track.value]) = value;
    }
}

void Rig::Pose::Mix(const Pose& other, float share)
{
    // A share of 0 changes nothing, 1 gives the other pose. Both must have been read from rigs
    // with equally many bones.
    for (std::size_t i = 0; i < joints.size(); ++i)
    {
        for (std::size_t k = 0; k < rest.size(); ++k)
            joints[i][k] += (other.joints[i][k] - joints[i][k]) * share;
    }
}

void Rig::Place(Pose& pose, const Affine& node, std::vector<Affine>& places) const
{
    constexpr float radians = std::numbers::pi_v<float> / 180;
    // Turns y around, as the drawing counts it downwards, and puts the origin on the node: with an
    // origin of (60, 154), that point comes to (60 - 60, 154 - 154), the node's zero.
    const Affine drawing{node.x, -node.y, node.Point({-origin.x, origin.y})};
    places.resize(bones.size());
    for (std::size_t i = 0; i < bones.size(); ++i)
    {
        const auto& bone = bones[i];
        auto& joint = pose.joints[i];
        const auto parent = static_cast<std::size_t>(std::max(bone.parent, 0));
        const float turned = bone.parent < 0 ? 0 : pose.joints[parent][Pose::Turn]; // with all above it
        // The parent's transform brings its whole turn along, so an upright bone takes it off
        // first: under a parent turned by 30, its own 5 becomes -25 here and 5 in the end.
        const float angle = (joint[Pose::Turn] - (bone.upright ? turned : 0)) * radians;
        const float sine = std::sin(angle), cosine = std::cos(angle);
        Affine own{Vec2{cosine, sine} * joint[Pose::ScaleX], Vec2{-sine, cosine} * joint[Pose::ScaleY], {0, 0}};
        // Turning and scaling happen about the pivot: this origin brings the pivot to itself plus
        // offset and move.
        own.origin =
            bone.pivot + bone.offset + Vec2{joint[Pose::MoveX], joint[Pose::MoveY]} - own.Direction(bone.pivot);
        places[i] = (bone.parent < 0 ? drawing : places[parent]) * own;
        // From here on the joint holds the sum for its children: 10 under a parent at 30 becomes
        // 40.
        joint[Pose::Turn] += bone.upright ? 0 : turned;
    }
}

} // namespace engine
