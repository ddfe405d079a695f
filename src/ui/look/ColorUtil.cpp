#include "ui/look/ColorUtil.h"

#include <fmt/format.h>

namespace game::ColorUtil
{

void UpdateEnoughColor(engine::Label& label, bool enough)
{
    label.SetColor(enough ? engine::Color{} : RedColor);
}

void UpdateEnoughColor(engine::Label& label, int have, int need)
{
    label.SetText(have < need ? fmt::format("[FF3A30]{}[-]/{}", have, need) : fmt::format("{}/{}", have, need));
}

} // namespace game::ColorUtil
