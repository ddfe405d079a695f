/*
 * Shows a film in a window of the game and reports its end as a rewarded video, through the
 * listener that other video ads use.
 */
#include "services/HouseFilms.h"

#include "engine/platform/Platform.h"
#include "ui/WindowControlUtil.h"

namespace game
{

void HouseFilms::Show()
{
    isShowing = true;
    const auto end = []
    {
        // The ads are looked up when the posted call runs, so nothing happens if they are no
        // longer house films.
        engine::Platform::Instance().Post(
            []
            {
                if (auto* films = dynamic_cast<HouseFilms*>(engine::Platform::Instance().ads.get()))
                    films->End();
            });
    };
    WindowControlUtil::ShowWindow(WindowID::VideoFilmView, VideoFilmModel{end});
    // Without a window nobody would report the end, so it is reported here, reward included.
    if (!WindowControlUtil::HasShowWindow(WindowID::VideoFilmView))
        end();
}

void HouseFilms::End()
{
    isShowing = false;
    if (const auto tell = listener) // it may replace itself
        tell(Event::Rewarded, "house@film");
}

} // namespace game
