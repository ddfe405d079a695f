/*
 * Plays the clips of a jointed figure and draws its parts. Play looks a clip up and Begin makes it
 * the present moment, keeping the former one to blend from. OnAnimate moves the time on and
 * handles the end of a run; OnDraw only reads these moments, turns them into a pose and writes the
 * parts. Taking another figure goes through Initialize, so no moment can point into the clips of
 * the old rig.
 */
#include "engine/motion/Figure.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/motion/Chance.h"

namespace engine
{

namespace
{

COMPONENT(Figure)

constexpr float mixTime = 0.1f;     // in which a clip takes over from the one before
// Gives a missing clip an end to report, and a length above zero for fmod.
constexpr float missingTime = 0.5f; // length of a clip that doesn't exist

} // namespace

void Figure::Bind(Fields& fields)
{
    std::string path;
    Renderer::Bind(fields);
    fields.Optional("data", path).Optional("clip", firstClip).Optional("loop", firstLoop).Optional("varied", varied);
    // Comes last, because SetData starts the first clip with the fields read above.
    if (!path.empty())
        SetData(path);
}

void Figure::SetData(const FigureData* figure)
{
    data = figure;
    Initialize();
}

void Figure::Initialize()
{
    now = before = {};
    timeScale = 1;
    looping = reporting = false;
    completeHandlers.clear();
    if (!firstClip.empty())
        Play(firstClip);
}

void Figure::Play(std::string_view clip, std::optional<bool> loop)
{
    const auto* found = data && !clip.empty() ? data->Find(clip) : nullptr;
    Begin(found, loop.value_or(firstLoop));
    // Set even when the clip was not found, so its end is still reported. An empty name gives the
    // rest pose and reports nothing.
    reporting = !clip.empty();
}

void Figure::Begin(const Rig::Clip* clip, bool forever)
{
    // The former clip stands still at this time while it fades out. Without one, mixed starts at
    // its limit and nothing is blended.
    before = now;
    mixed = before.clip ? 0 : mixTime;
    looping = forever;
    const bool endless = forever || (clip && clip->next == clip);
    now = {clip, 0};
    // Length already refers to the new clip. The same clip goes on from where it was; another
    // begins at a random time.
    if (varied && endless)
        now.time = clip == before.clip ? std::fmod(before.time, Length()) : Between(0, Length());
    pace.Begin();
}

float Figure::Length() const
{
    return now.clip ? now.clip->duration : missingTime;
}

void Figure::OnAnimate()
{
    if (!looping && !reporting)
        return;
    const float step = pace.Step() * timeScale;
    mixed += step;
    now.time += step;
    if (now.time < Length())
        return;

    // Remembered here because the end clears the flag, and a following clip started by Begin
    // repeats without reports.
    const bool report = reporting;
    if (looping)
    {
        // A long step reports once, however many passes it skips: 2.3 in a clip of 1 goes on at
        // 0.3.
        now.time = std::fmod(now.time, Length());
    }
    else
    {
        now.time = Length();
        reporting = false;
        // Happens before the handlers run, so that a clip played by one of them replaces the
        // follower.
        if (now.clip && now.clip->next)
            Begin(now.clip->next, true);
    }
    if (!report)
        return;
    // A copy, since a handler may add others or clear them all through Initialize.
    for (const auto& handler : std::vector(completeHandlers))
        Contain(*this, "end of the clip", handler);
}

void Figure::OnDraw(DrawContext& context)
{
    if (!data || !context.Shows(data->Reach()) || context.alpha * Alpha() <= 0)
        return;
    // Working memory shared by all figures, so two of them must not be drawn at the same time.
    static Rig::Pose pose, former;
    data->Build().Read(now.clip, now.time, pose);
    if (mixed < mixTime)
    {
        data->Build().Read(before.clip, before.time, former);
        // The former pose's share falls from 1 to 0; after 0.025 seconds it is 0.75.
        pose.Mix(former, 1 - mixed / mixTime);
    }
    DrawParts(Sorted(context), pose);
}

void Figure::DrawParts(const DrawContext& context, Rig::Pose& pose) const
{
    static std::vector<Affine> places;
    data->Build().Place(pose, context.matrix * data->Size(), places);
    const auto& parts = data->Parts();
    for (auto part = parts.begin(); part != parts.end();)
    {
        auto& page = *part->page;
        // Neighbouring parts on one page go out as one batch. Parts are not regrouped beyond that,
        // as their order decides what covers what.
        const auto end = std::find_if(part, parts.end(), [&page](const auto& other) { return other.page != &page; });
        auto quads = context.list.Quads(context, Depth(), page, Look::Normal, static_cast<int>(end - part));
        for (; part != end; ++part, quads = quads.subspan(4))
        {
            auto tint = part->tint;
            tint.a *= pose.alphas[part->slot];
            part->picture.Write(quads, places[part->bone], Shade(context, tint));
        }
    }
}

} // namespace engine
