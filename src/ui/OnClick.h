// What a tap on a button does. The player hears it, mostly as a click.
//
//     OnClick(_OkBtn, [this] { Close(); });
//
// Whoever wants to know how long a button is held uses engine/widgets/PressArea.h.
#pragma once

#include <functional>
#include <optional>

#include "engine/core/Node.h"
#include "ui/SoundManager.h"

namespace game
{

void OnClick(engine::Node& button, std::function<void()> action,
             std::optional<AudioClipType> sound = AudioClipType::Click);

template <class T>
void OnClick(const engine::Ref<T>& button, std::function<void()> action,
             std::optional<AudioClipType> sound = AudioClipType::Click)
{
    if constexpr (std::is_same_v<T, engine::Node>)
        OnClick(*button, std::move(action), sound);
    else
        OnClick(button->Host(), std::move(action), sound);
}

} // namespace game
