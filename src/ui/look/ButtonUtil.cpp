#include "ui/look/ButtonUtil.h"

#include "engine/widgets/Collider.h"

namespace game::ButtonUtil
{

namespace
{

void SetTappable(const engine::Node& button, bool on)
{
    if (auto* collider = button.Get<engine::Collider>())
        collider->SetEnabled(on);
}

} // namespace

void SetButtonState(engine::Node& button, bool on)
{
    SetTappable(button, on);
    SetSpriteState(button, on);
}

void SetPayState(engine::Sprite& button, bool on)
{
    SetTappable(button.Host(), on);
    button.SetSprite(on ? "button-green" : "button-grey");
}

void SetSpriteState(engine::Node& node, bool on)
{
    if (auto* sprite = node.Get<engine::Sprite>())
        sprite->SetLook(on ? engine::Look::Normal : engine::Look::Gray);
}

} // namespace game::ButtonUtil
