#include "engine/platform/Platform.h"

#include <algorithm>
#include <iterator>
#include <thread>

#include <SDL_misc.h>
#include <SDL_thread.h>

#include "engine/core/World.h"

namespace engine
{

namespace
{

class DesktopPhone : public Phone
{
public:
    void OpenAddress(std::string_view address) override
    {
        // Anything else might start a program of this machine.
        if (!address.starts_with("https://") && !address.starts_with("http://"))
        {
            LogError("'{}' is no web address", address);
            return;
        }
        // The browser is started without a shell, and the call returns only when the starter has ended.
        std::thread(
            [text = std::string(address)]
            {
                if (SDL_OpenURL(text.c_str()) != 0)
                    LogError("no browser opened {}", text);
                SDL_TLSCleanup(); // an error text would stay behind with the thread
            })
            .detach();
    }

    void ShowToast(std::string_view text) override { LogInfo("{}", text); }
};

} // namespace

Platform& Platform::Instance()
{
    static auto* platform = new Platform;
    return *platform;
}

Platform::Platform()
{
    phone = std::make_unique<DesktopPhone>();
}

void Platform::Post(std::function<void()> action, float seconds)
{
    std::scoped_lock hold(lock);
    posted.push_back({std::move(action), seconds});
}

void Platform::Update()
{
    const float seconds = World::Instance().Time().Delta();
    std::vector<Posted> due;
    {
        std::scoped_lock hold(lock);
        for (auto& waiting : posted)
            waiting.seconds -= seconds;
        const auto firstDue =
            std::stable_partition(posted.begin(), posted.end(), [](const Posted& one) { return one.seconds > 0; });
        due.assign(std::move_iterator(firstDue), std::move_iterator(posted.end()));
        posted.erase(firstDue, posted.end());
    }
    for (const auto& [action, rest] : due)
        Contain("platform", "a posted action", action);
}

} // namespace engine
