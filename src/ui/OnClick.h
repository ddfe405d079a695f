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

// A double tap counts as one: for what the next tap undoes or does to something else, such as a switch, a page that
// opens and closes or a choice.
void OnSingleClick(engine::Node& button, std::function<void()> action,
                   std::optional<AudioClipType> sound = AudioClipType::Click);

// For what costs diamonds, jokers or a boost that was won. A tap too many pays nothing: neither the second half of a
// double tap, nor one that goes on where something else was a moment ago, such as the cards of a box.
void OnPaidClick(engine::Node& button, std::function<void()> action,
                 std::optional<AudioClipType> sound = AudioClipType::Click);

template <class T> engine::Node& NodeOf(const engine::Ref<T>& button)
{
    if constexpr (std::is_same_v<T, engine::Node>)
        return *button;
    else
        return button->Host();
}

template <class T>
void OnClick(const engine::Ref<T>& button, std::function<void()> action,
             std::optional<AudioClipType> sound = AudioClipType::Click)
{
    OnClick(NodeOf(button), std::move(action), sound);
}

template <class T>
void OnSingleClick(const engine::Ref<T>& button, std::function<void()> action,
                   std::optional<AudioClipType> sound = AudioClipType::Click)
{
    OnSingleClick(NodeOf(button), std::move(action), sound);
}

template <class T>
void OnPaidClick(const engine::Ref<T>& button, std::function<void()> action,
                 std::optional<AudioClipType> sound = AudioClipType::Click)
{
    OnPaidClick(NodeOf(button), std::move(action), sound);
}

} // namespace game
