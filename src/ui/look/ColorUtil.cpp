#include "ui/look/ColorUtil.h"

#include <fmt/format.h>

namespace game::ColorUtil
{

void UpdateEnoughColor(engine::Label& label, bool enough)
{
    // On paper texts are dark and have no outline; on a coloured button a full red would shout.
    static const auto ink = engine::Color::Parse("ink");
    static const auto rose = engine::Color::Parse("rose");
    const bool onPaper = label.Outline() <= 0;
    if (enough)
        label.SetColor(onPaper ? ink : engine::Color{});
    else
        label.SetColor(onPaper ? RedColor : rose);
}

void UpdateEnoughColor(engine::Label& label, int have, int need)
{
    label.SetText(have < need ? fmt::format("[FF3A30]{}[-]/{}", have, need) : fmt::format("{}/{}", have, need));
}

} // namespace game::ColorUtil
