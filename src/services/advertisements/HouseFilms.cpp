/*
 * Marks a film as showing, opens its window and, when that calls back, lets End clear the mark
 * before the listener is told of the reward.
 */
#include "services/advertisements/HouseFilms.h"

#include "engine/platform/Platform.h"
#include "ui/SoundManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

void HouseFilms::Show()
{
    SetShowing(true);
    const auto end = []
    {
        engine::Platform::Instance().Post(
            []
            {
                // Looked up anew, as the platform may hold other ads, or none, by the time this
                // runs.
                if (auto* films = dynamic_cast<HouseFilms*>(engine::Platform::Instance().ads.get()))
                    films->End();
            });
    };
    WindowControlUtil::ShowWindow(WindowID::VideoFilmView, VideoFilmModel{end});
    // A window that did not open can't call back, so the film ends here and the mark does not stay
    // set.
    if (!WindowControlUtil::HasShowWindow(WindowID::VideoFilmView))
        end();
}

void HouseFilms::SetShowing(bool on)
{
    isShowing = on;
    SoundManager::Instance().SetFilmShown(on);
}

void HouseFilms::End()
{
    SetShowing(false);
    if (const auto tell = listener) // it may replace itself
        tell(Event::Rewarded, "house@film");
}

} // namespace game
