#include "engine/widgets/Caption.h"

#include "engine/core/Templates.h"

namespace engine
{

namespace
{

COMPONENT(Caption)

void MoveTo(Node& node, float x)
{
    node.SetPosition(x, node.Position().y);
}

} // namespace

void Caption::Bind(Fields& fields)
{
    fields("icon", icon)("label", label)("width", width).Optional("gap", gap);
}

// It comes before its children are drawn, so that a text that has just changed is never seen in the wrong place.
void Caption::OnDraw(DrawContext&)
{
    const bool hasIcon = icon->Enabled() && icon->Host().ActiveSelf() && icon->Image();
    const float taken = hasIcon && !label->Text().empty() ? icon->Width() + gap : 0;
    label->SetWidth(width - taken);
    MoveTo(label->Host(), taken / 2);
    if (hasIcon)
        MoveTo(icon->Host(), taken > 0 ? -(label->PrintedSize().x + gap) / 2 : 0);
}

} // namespace engine
