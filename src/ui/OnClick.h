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

// The button, by its node or by one of its components.
struct ButtonNode
{
    ButtonNode(engine::Node& node) : node(node) {}
    ButtonNode(const engine::Ref<engine::Node>& node) : node(*node) {}
    template <class T> ButtonNode(const engine::Ref<T>& component) : node(component->Host()) {}

    engine::Node& node;
};

void OnClick(ButtonNode button, std::function<void()> action,
             std::optional<AudioClipType> sound = AudioClipType::Click);

// A double tap counts as one: for what the next tap undoes or does to something else, such as a switch, a page that
// opens and closes or a choice.
void OnSingleClick(ButtonNode button, std::function<void()> action,
                   std::optional<AudioClipType> sound = AudioClipType::Click);

// For what costs diamonds, jokers or a boost that was won, for journeys, and for choices that cost income. A tap too
// many does nothing: neither the second half of a double tap, nor one that goes on where something else was a moment
// ago, such as the cards of a box.
void OnPaidClick(ButtonNode button, std::function<void()> action,
                 std::optional<AudioClipType> sound = AudioClipType::Click);

} // namespace game
