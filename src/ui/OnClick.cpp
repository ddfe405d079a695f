#include "ui/OnClick.h"

#include "engine/widgets/Button.h"

namespace game
{

namespace
{

void Answer(engine::Node& button, std::function<void()> action, std::optional<AudioClipType> sound,
            engine::Button::Slip slip)
{
    engine::Button::Of(button).SetClick(
        [action = std::move(action), sound](engine::Node&)
        {
            if (sound)
                SoundManager::Instance().PlayAudioClip(*sound);
            action();
        },
        slip);
}

} // namespace

void OnClick(engine::Node& button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    Answer(button, std::move(action), sound, engine::Button::Slip::Harmless);
}

void OnSingleClick(engine::Node& button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    Answer(button, std::move(action), sound, engine::Button::Slip::Undoes);
}

void OnPaidClick(engine::Node& button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    Answer(button, std::move(action), sound, engine::Button::Slip::Pays);
}

} // namespace game
