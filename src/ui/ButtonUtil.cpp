/*
 * Switches a button's touch and look together, or its look alone; a node without a collider or a
 * sprite just skips that half.
 */
#include "ui/ButtonUtil.h"

#include "engine/widgets/Collider.h"
#include "engine/widgets/Sprite.h"

namespace game::ButtonUtil
{

void SetButtonState(engine::Node& button, bool on)
{
    if (auto* collider = button.Get<engine::Collider>())
        collider->SetEnabled(on);
    SetSpriteState(button, on);
}

void SetSpriteState(engine::Node& node, bool on)
{
    if (auto* sprite = node.Get<engine::Sprite>())
        sprite->SetLook(on ? engine::Look::Normal : engine::Look::Gray);
}

} // namespace game::ButtonUtil
