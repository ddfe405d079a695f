// A jointed figure: a person, an animal or an effect whose parts are moved by clips.
//
//     figure.SetData("Customer/1/3");
//     figure.Play("walk", true);
//
// A figure that can't be loaded shows nothing, an unknown clip the rest pose; both still report their ends, so that
// whoever waits for one goes on. A node turned about y by 180 degrees mirrors its figure.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/motion/FigureData.h"
#include "engine/motion/Pace.h"
#include "engine/motion/Renderer.h"

namespace engine
{

class Figure final : public Renderer
{
public:
    // Takes another figure and initialises it; none shows nothing.
    void SetData(const FigureData* figure);
    void SetData(std::string_view path) { SetData(FigureData::Load(path)); }

    // Back to the beginning: forgets the clip, its time scale and all handlers, and plays the template's clip, if it
    // has one.
    void Initialize();

    // From its start, in place of the present clip. Once, or over and over; when that isn't said, as the template has
    // it.
    void Play(std::string_view clip, std::optional<bool> loop = {});

    // Called at the end of every run of a clip, the passes of a repeated one included, until the figure is initialised.
    // A handler may play the next clip.
    void OnComplete(std::function<void()> handler) { completeHandlers.push_back(std::move(handler)); }

    void SetTimeScale(float scale) { timeScale = scale; }

    void Bind(Fields& fields) override;
    void OnEnable() override { pace.Begin(); }
    void OnAnimate() override;
    void OnDraw(DrawContext& context) override;

private:
    // A moment of a clip; without a clip the rest pose.
    struct Moment
    {
        const Rig::Clip* clip = nullptr;
        float time = 0;
    };

    void Begin(const Rig::Clip* clip, bool forever);
    float Length() const;
    void DrawParts(const DrawContext& context, Rig::Pose& pose) const;

    const FigureData* data = nullptr;
    std::string firstClip;
    bool firstLoop = true;
    bool varied = false; // one of a crowd: it begins its endless clips in the middle, never in step with the others

    Moment now, before;
    float mixed = 0; // seconds since the clip took over from the one before
    float timeScale = 1;
    bool looping = false;
    bool reporting = false; // the end of the run is still to come
    std::vector<std::function<void()>> completeHandlers;
    Pace pace;
};

} // namespace engine
