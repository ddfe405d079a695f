/*
 * Logs the click, shows the video now or leaves that to a loading window, and logs the watch and
 * runs the reward only once the video was watched.
 */
#include "services/advertisements/VideoUtil.h"

#include <fmt/format.h>

#include "services/advertisements/AdsManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

void Log(std::string_view what, ShowAdPlace place)
{
    // For "watch" the events are watch_video_main and watch_video_scene, both with the name of the
    // place.
    const auto name = engine::NameOf(place);
    EventLogger::Instance().LogMainEvent(fmt::format("{}_video_main", what), name);
    EventLogger::Instance().LogSceneEvent(fmt::format("{}_video_scene", what), name);
}

void Show(ShowAdPlace place, const std::function<void()>& onSuccess)
{
    AdsManager::Instance().ShowVideo(
        [place, onSuccess]
        {
            Log("watch", place);
            onSuccess();
        });
}

} // namespace

void VideoUtil::PlayVideo(ShowAdPlace place, std::function<void()> onSuccess)
{
    // Counted before it is known whether a video can be had, so clicks may outnumber watches.
    Log("click", place);
    if (AdsManager::Instance().IsCanShow())
    {
        Show(place, onSuccess);
        return;
    }
    WindowControlUtil::ShowWindow(WindowID::AdsLoadingView,
                                  VideoLoadingModel{[place, onSuccess] { Show(place, onSuccess); }});
}

} // namespace game
