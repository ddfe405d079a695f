#include "ui/look/ColorUtil.h"

#include <fmt/format.h>

namespace game::ColorUtil
{

void UpdateEnoughColor(engine::Label& label, bool enough)
{
    static const auto ink = engine::Color::Parse("ink"), cream = engine::Color::Parse("cream");
    label.SetColor(enough ? engine::Color{} : RedColor);
    label.SetEffectColor(enough ? ink : cream); // so that red is read on a green button, too
}

void UpdateEnoughColor(engine::Label& label, double have, int need)
{
    label.SetText(have < need ? fmt::format("[{}]{}[-]/{}", RedCode, have, need) : fmt::format("{}/{}", have, need));
}

} // namespace game::ColorUtil
