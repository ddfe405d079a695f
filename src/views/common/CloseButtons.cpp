#include "views/common/CloseButtons.h"

#include "engine/widgets/Button.h"
#include "game/state/SoundManager.h"
#include "ui/WindowControUtil.h"

namespace game
{

void SetCloseButtons(const WindowBase& window, std::initializer_list<engine::Ref<engine::Node>> buttons)
{
    for (const auto& button : buttons)
    {
        engine::Button::Of(*button).SetClick(
            [id = window.ID()](engine::Node&)
            {
                SoundManager::Instance().PlayCloseClip();
                WindowControUtil::CloseWindow(id);
            });
    }
}

} // namespace game
