#include "ui/OnClick.h"

#include "engine/widgets/Button.h"

namespace game
{

void OnClick(engine::Node& button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    engine::Button::Of(button).SetClick(
        [action = std::move(action), sound](engine::Node&)
        {
            if (sound)
                SoundManager::Instance().PlayAudioClip(*sound);
            action();
        });
}

} // namespace game
