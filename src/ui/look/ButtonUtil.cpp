/*
 * Switches the taps through the node's collider and the grey through its sprite; a node that lacks
 * one of them just skips that part.
 */
#include "ui/look/ButtonUtil.h"

#include "engine/widgets/Collider.h"
#include "engine/widgets/Sprite.h"

namespace game::ButtonUtil
{

void SetTappable(const engine::Node& button, bool on)
{
    if (auto* collider = button.Get<engine::Collider>())
        collider->SetEnabled(on);
}

void SetButtonState(engine::Node& button, bool on)
{
    SetTappable(button, on);
    SetSpriteState(button, on);
}

void SetSpriteState(engine::Node& node, bool on)
{
    if (auto* sprite = node.Get<engine::Sprite>())
        sprite->SetLook(on ? engine::Look::Normal : engine::Look::Gray);
}

} // namespace game::ButtonUtil
