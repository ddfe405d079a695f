#include "ui/ColorUtil.h"

namespace game::ColorUtil
{

void UpdateEnoughColor(engine::Label& label, bool enough)
{
    // On paper texts are dark and have no outline.
    static const auto ink = engine::Color::Parse("ink");
    label.SetColor(!enough ? RedColor : label.Outline() > 0 ? engine::Color{} : ink);
}

void UpdateEnoughColor(engine::Label& label, int have, int need)
{
    label.SetText(have < need ? fmt::format("[FF3A30]{}[-]/{}", have, need) : fmt::format("{}/{}", have, need));
}

} // namespace game::ColorUtil
