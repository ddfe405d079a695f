/*
 * Joins the drawing's name and the grade into a sprite name: "badge" and "S" give "badge-S".
 */
#include "views/common/GradeBadge.h"

#include <fmt/format.h>

#include "engine/core/Templates.h"

namespace game
{

COMPONENT(GradeBadge)

void GradeBadge::Show(std::string_view grade) const
{
    _Label->SetText(grade);
    _Sprite->SetSprite(fmt::format("{}-{}", _Drawing, grade));
}

} // namespace game
