// The film of the house, for players who can't be shown another one. A tap ends it early; its reward comes all the
// same.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/ProgressBar.h"
#include "services/advertisements/HouseFilms.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class VideoFilmView final : public WindowBase
{
    static constexpr float length = 4;
    static constexpr float leastLength = 1;

    engine::Ref<engine::Node> _Screen;
    engine::Ref<engine::ProgressBar> _Time;
    FIELDS(_Screen, _Time)

    double start = 0;

    void OnShowWindow() override
    {
        start = engine::Now();
        OnClick(_Screen, [this] { OnClickClose(); }, {});
    }

    void OnWindowUpdate() override
    {
        _Time->SetValue(std::min(engine::Since(start) / length, 1.0f));
        if (engine::Since(start) >= length)
            Close();
    }

    bool IsPlaying() const override { return true; }

    void OnClickClose() override
    {
        if (engine::Since(start) >= leastLength)
            Close();
    }

    void OnDestroyWindow() override { DataAs<VideoFilmModel>().OnEnd(); }
};
COMPONENT(VideoFilmView)

} // namespace

} // namespace game
