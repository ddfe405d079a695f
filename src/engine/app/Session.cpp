/*
 * Runs a game frame by frame on the shared world and services. The constructor gives the world its
 * scene loader and drivers before the game's start runs. Each step then looks for a stall,
 * updates, shows the picture and ends the frame; pausing and quitting also update the web requests
 * and the store.
 */
#include "engine/app/Session.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Audio.h"
#include "engine/services/Content.h"
#include "engine/services/Http.h"
#include "engine/services/Store.h"

namespace engine
{

namespace
{

constexpr std::int64_t longestStall = 5000; // milliseconds

std::string& ReasonToEnd()
{
    static auto& reason = *new std::string;
    return reason;
}

// Grows while there are no frames.
std::int64_t DayAhead()
{
    // With a driven clock both parts move together, so the difference stays and no stall is found.
    const auto& time = World::Instance().Time();
    return time.UtcMilliseconds() - std::llround(time.Now() * 1000.0);
}

} // namespace

void GiveUp(std::string reason)
{
    ReasonToEnd() = std::move(reason);
}

Session::Session(const std::function<void()>& start) : dayAhead(DayAhead())
{
    Templates::Instance().SetRoot(Content::Instance().Root());

    auto& world = World::Instance();
    world.SetSceneLoader(
        [](Node& parent, std::string_view scene, bool checkOnly)
        {
            const auto path = "Scenes/" + std::string(scene);
            if (!checkOnly)
                Templates::Instance().InstantiateScene(path, parent);
            return Templates::Instance().Exists(path);
        });
    world.AddDriver("web requests", [] { Http::Instance().Update(); });
    world.AddDriver("platform", [] { Platform::Instance().Update(); });
    start();
}

void Session::Step(float seconds, const std::function<void()>& show)
{
    auto& world = World::Instance();
    // After a minute asleep the difference has grown by about 60000, well over the limit.
    if (DayAhead() - dayAhead > longestStall)
    {
        Pause(true);
        Pause(false);
    }
    dayAhead = DayAhead();
    world.Update(seconds);
    Audio::Instance().Update();
    if (show)
        show();
    world.EndFrame();
    // Checked once the frame has ended. The exchange empties the reason, so a later session
    // doesn't end at once; an empty reason ends nothing.
    if (!ReasonToEnd().empty())
        throw GameOver(std::exchange(ReasonToEnd(), {}));
}

void Session::Pause(bool on)
{
    World::Instance().Pause(on);
    Audio::Instance().Pause(on);
    if (on)
    {
        Http::Instance().Update(); // what was sent just now goes out: there may be no further frame
        Store::Instance().SaveWhole();
    }
    // Without this the next step would take the time in the background for another stall.
    dayAhead = DayAhead();
}

void Session::Quit()
{
    World::Instance().Quit();
    Http::Instance().Update();
    Store::Instance().Close();
}

} // namespace engine
