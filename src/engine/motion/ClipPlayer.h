// Plays clips that a template describes: keys over time for nodes of the same template.
//
//     <ClipPlayer play="true">                                                  plays whenever the node becomes active
//       <clip name="pay">                                                       the first clip is the default one
//         <track node="@Coin" position="0 0 0, 0.4 0 60" alpha="0 1, 0.4 0"/>   each key: the time, then the value
//         <track node="@Star" scale="0 0 0, 0.2 1.3 1.3, 0.3 1 1" rotation="0 0, 0.3 -360" active="0 1, 0.3 0"/>
//       </clip>
//     </ClipPlayer>
#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Pace.h"

namespace engine
{

class ClipPlayer final : public Component
{
public:
    // From the start. Without a name the default clip; an unknown name stops the present one and is logged.
    void Play(std::string_view clip = {});
    // Puts the nodes where the clip would have left them, so that none stays half way.
    void Stop();
    bool IsPlaying() const { return playing; }

    // Called once, at the end of the present or the next run; a repeated clip has no end.
    void OnFinish(std::function<void()> handler) { finishHandlers.push_back(std::move(handler)); }

    void Bind(Fields& fields) override;
    void OnEnable() override;
    void OnAnimate() override;

private:
    using Keys = std::vector<Curve::Key>;

    struct Track
    {
        Ref<Node> node;
        std::array<Keys, 2> position, scale;
        Keys rotation, alpha, active;

        void Bind(Fields& fields);
        void Show(float time) const;
        float Length() const;
    };
    struct Clip
    {
        std::string name;
        bool loop = false;
        std::vector<Track> tracks;
        float length = 0;

        void Bind(Fields& fields);
        void Show(float time) const;
    };

    std::vector<Clip> clips;
    std::vector<std::function<void()>> finishHandlers;
    std::size_t current = 0;
    Pace pace;
    float time = 0;
    bool playing = false;
    bool playsWhenShown = false;
};

} // namespace engine
