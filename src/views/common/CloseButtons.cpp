#include "views/common/CloseButtons.h"

#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "game/state/SoundManager.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

// A window can open by itself under the finger of a player who taps away at something else.
constexpr float deafTime = 0.5f;

float Now()
{
    return engine::World::Instance().Time().Now();
}

} // namespace

void SetCloseButtons(const WindowBase& window, std::initializer_list<engine::Ref<engine::Node>> buttons)
{
    for (const auto& button : buttons)
    {
        engine::Button::Of(*button).SetClick(
            [id = window.ID(), shown = Now()](engine::Node&)
            {
                if (Now() - shown < deafTime)
                    return;
                SoundManager::Instance().PlayCloseClip();
                WindowControlUtil::CloseWindow(id);
            });
    }
}

} // namespace game
