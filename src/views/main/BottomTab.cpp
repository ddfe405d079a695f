/*
 * Builds a tab's picture from two stored values, the plate name and whether the tab is selected.
 * Both setters store the new value and redraw only when it differs from the old one.
 */
#include "views/main/BottomTab.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Sprite.h"

namespace game
{

COMPONENT(BottomTab)

void BottomTab::Bind(engine::Fields& fields)
{
    fields.Optional("plate", plate);
    fields("_Content", _Content)("_Lock", _Lock)("_RedDot", _RedDot)("_UnlockAnim", _UnlockAnim);
}

void BottomTab::SetSelected(bool on)
{
    if (std::exchange(isSelected, on) == on)
        return;
    ShowPlate();
    _Content->Play(on);
}

void BottomTab::SetPlate(std::string_view name)
{
    if (std::exchange(plate, name) != name)
        ShowPlate();
}

void BottomTab::ShowPlate() const
{
    auto& sprite = *Host().Get<engine::Sprite>();
    // With plate "func" and isSelected true, the name is "bottomFunc/func_select".
    sprite.SetSprite(fmt::format("bottomFunc/{}_{}", plate, isSelected ? "select" : "unselect"));
    if (const auto* drawing = sprite.Image())
        sprite.SetHeight(drawing->size.y);
}

} // namespace game
