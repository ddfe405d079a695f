#include "ui/OnClick.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/InputDriver.h"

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

void OnSingleClick(engine::Node& button, std::function<void()> action)
{
    const auto once = [action = std::move(action)]
    {
        if (engine::InputDriver::Instance().IsSecondTap())
            return;
        SoundManager::Instance().PlayAudioClip(AudioClipType::Click);
        action();
    };
    OnClick(button, once, {});
}

void OnPaidClick(engine::Node& button, std::function<void()> action)
{
    OnSingleClick(button,
                  [action = std::move(action)]
                  {
                      auto& input = engine::InputDriver::Instance();
                      if (input.TapsOn())
                          return input.ForgetTap();
                      action();
                  });
}

} // namespace game
