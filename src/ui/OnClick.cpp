/*
 * Puts an action on a button, with an optional sound before it. The three public functions share
 * one path and differ only in the slip that they hand to the button, which tells it how to treat a
 * tap too many.
 */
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
            // The sound comes before the action, so it is asked for even if the action throws. An
            // empty value makes the button silent.
            if (sound)
                SoundManager::Instance().PlayAudioClip(*sound);
            action();
        },
        slip);
}

} // namespace

void OnClick(ButtonNode button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    // Of the three this is the one for actions that a quick second tap may simply repeat.
    Answer(button.node, std::move(action), sound, engine::Button::Slip::Harmless);
}

void OnSingleClick(ButtonNode button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    Answer(button.node, std::move(action), sound, engine::Button::Slip::Undoes);
}

void OnPaidClick(ButtonNode button, std::function<void()> action, std::optional<AudioClipType> sound)
{
    Answer(button.node, std::move(action), sound, engine::Button::Slip::Pays);
}

} // namespace game
