/*
 * Turns lists of numbers into keys and moves nodes along them. Binding splits every attribute into
 * one list of keys for each value and works out how long a clip lasts. Play shows the first moment
 * at once, OnAnimate then adds the frame's time and shows the clip anew, and the end of a run
 * calls the waiting handlers. The tracks hold no state of a run: the player keeps the time, so
 * showing a clip needs nothing but a moment.
 */
#include "engine/motion/ClipPlayer.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/draw/Translucent.h"

namespace engine
{

namespace
{

COMPONENT(ClipPlayer)

// Splits "time value value, time value value" into one list of keys for each value.
void Read(Fields& fields, std::string_view name, bool straight, std::span<std::vector<Curve::Key>> lines)
{
    std::vector<float> numbers;
    fields.Optional(name, numbers);
    // A position has two lines, so its stride is 3: "0 0 0, 0.4 0 60" gives x the keys 0:0 and
    // 0.4:0, and y the keys 0:0 and 0.4:60.
    const auto stride = lines.size() + 1;
    if (numbers.size() % stride != 0)
        fields.Fail(name, fmt::format("needs {} numbers for each key", stride));
    for (std::size_t i = 0; i < numbers.size(); i += stride)
    {
        // Later searches take the first key behind a time, which finds the right neighbours only
        // when the times rise.
        if (i > 0 && numbers[i] <= numbers[i - stride])
            fields.Fail(name, "needs keys in the order of their times");
        for (std::size_t k = 0; k < lines.size(); ++k)
            lines[k].push_back({numbers[i], numbers[i + k + 1], straight});
    }
    for (auto& keys : lines)
        Curve::Smooth(keys);
}

} // namespace

void ClipPlayer::Track::Bind(Fields& fields)
{
    bool linear = false;
    fields("node", node).Optional("linear", linear);
    Read(fields, "position", linear, position);
    Read(fields, "scale", linear, scale);
    Read(fields, "rotation", linear, {&rotation, 1});
    Read(fields, "alpha", linear, {&alpha, 1});
    Read(fields, "active", linear, {&active, 1});
}

float ClipPlayer::Track::Length() const
{
    float length = 0;
    // Both lines of a position or a scale have the same times, so the first stands for the two.
    for (const auto* keys : {&position[0], &scale[0], &rotation, &alpha, &active})
        length = keys->empty() ? length : std::max(length, keys->back().at);
    return length;
}

void ClipPlayer::Track::Show(float time) const
{
    auto* shown = node.Get();
    if (!shown)
        return;
    // A value without keys is left as the node has it; Curve::At must not get an empty list.
    if (!position[0].empty())
        shown->SetPosition(Curve::At(position[0], time), Curve::At(position[1], time));
    if (!scale[0].empty())
        shown->SetScale(Vec3{Curve::At(scale[0], time), Curve::At(scale[1], time), 1});
    if (!rotation.empty())
        shown->SetRotation({shown->Rotation().x, shown->Rotation().y, Curve::At(rotation, time)});
    if (auto* faded = alpha.empty() ? nullptr : shown->GetInChildren<Translucent>(true))
        faded->SetAlpha(std::clamp(Curve::At(alpha, time), 0.0f, 1.0f));
    if (!active.empty())
    {
        // Activity steps instead of blending: the last key reached counts, and before the first
        // key the first. With "0 1, 0.3 0" the node is active at 0.2 and inactive from 0.3 on.
        const auto next = std::ranges::find_if(active, [time](const Curve::Key& key) { return key.at > time; });
        shown->SetActive((next == active.begin() ? *next : next[-1]).value != 0);
    }
}

void ClipPlayer::Clip::Bind(Fields& fields)
{
    fields("name", name).Optional("loop", loop)("track", tracks);
    length = std::ranges::max(tracks | std::views::transform(&Track::Length));
}

void ClipPlayer::Clip::Show(float time) const
{
    for (const auto& track : tracks)
        track.Show(time);
}

void ClipPlayer::Bind(Fields& fields)
{
    fields("clip", clips).Optional("play", playsWhenShown);
}

void ClipPlayer::OnEnable()
{
    // A clip that was still playing goes on from its old time, without a jump in this frame.
    pace.Begin();
    if (playsWhenShown)
        Play();
}

void ClipPlayer::Play(std::string_view name)
{
    // Without any clips begin is also end, so the default clip too ends in the error below.
    const auto wanted = name.empty() ? clips.begin() : std::ranges::find(clips, name, &Clip::name);
    if (wanted == clips.end())
    {
        LogError("{} has no clip '{}'", Host().Path(), name);
        return Stop();
    }
    current = static_cast<std::size_t>(wanted - clips.begin());
    time = 0;
    playing = true;
    pace.Begin();
    wanted->Show(0);
}

void ClipPlayer::Stop()
{
    // Does nothing when no clip plays. The handlers are not called here; they wait for the end of
    // a later run.
    if (std::exchange(playing, false))
        clips[current].Show(clips[current].length);
}

void ClipPlayer::OnAnimate()
{
    if (!playing)
        return;
    const auto& clip = clips[current];
    time += pace.Step();
    // At 0.5 a clip of 0.4 goes on at 0.1. A clip without length can't be wrapped, as fmod by zero
    // gives no number, so it ends even when it loops.
    if (time >= clip.length && clip.loop && clip.length > 0)
        time = std::fmod(time, clip.length);
    playing = time < clip.length;
    clip.Show(time);
    if (playing)
        return;
    // The list is emptied before the calls, so a handler can play a clip and register for its end
    // without changing the list being walked.
    for (const auto& handler : std::exchange(finishHandlers, {}))
        Contain(*this, "end of the clip", handler);
}

} // namespace engine
