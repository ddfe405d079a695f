// Waits a few seconds for a video that is not ready yet.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "services/advertisements/AdsManager.h"
#include "services/advertisements/VideoUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class AdsLoadingView final : public WindowBase
{
    static constexpr float longestWait = 4;
    static constexpr float timeBetweenChecks = 0.3f;

    void OnShowWindow() override { StartRoutine(Wait(DataAs<VideoLoadingModel>())); }
    bool IsPlaying() const override { return true; }

    // Takes the model by value, so that the routine has its own through all the waits.
    engine::Routine Wait(VideoLoadingModel model) const
    {
        const double end = engine::Now() + longestWait;
        while (engine::Now() < end)
        {
            // The last wait is cut to what is left: after 13 waits of 0.3 seconds 0.1 remains, so
            // the final check falls at 4 seconds and not at 4.2.
            co_await engine::Seconds{std::min(timeBetweenChecks, -engine::Since(end))};
            if (!AdsManager::Instance().IsCanShow())
                continue;
            Close();
            model.OnRewardVideoCanShowNow();
            co_return;
        }
        // Time ran out: the window goes and the callback isn't called.
        Close();
    }
};
COMPONENT(AdsLoadingView)

} // namespace

} // namespace game
