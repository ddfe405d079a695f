// Reminds players who have left the game that their building goes on earning. Whoever comes back hears no more of it.
// Phones show that; a desktop stays silent.
#pragma once

#include "engine/core/Component.h"
#include "engine/platform/Platform.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

class LocalNotificationManager final : public engine::Component
{
public:
    void OnPause(bool paused) override
    {
        auto& notifications = *engine::Platform::Instance().notifications;
        notifications.CancelAll();
        if (!paused)
            return;
        constexpr int hour = 3600;
        const auto title = LocalizationUtil::GetLocalValue("Offline_Notify_title");
        const engine::Color color{0, 0.6f, 1};
        notifications.Schedule({5 * hour, title, LocalizationUtil::GetLocalValue("Offline_Notify_5_hours"), color});
        notifications.Schedule({10 * hour, title, LocalizationUtil::GetLocalValue("Offline_Notify_10_hours"), color});
    }
};

} // namespace game
