// Letters on a badge or a rosette in the colour of their grade, which SS and SSS share.
#pragma once

#include <string_view>

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"

namespace game
{

class GradeBadge final : public engine::Component
{
public:
    void Show(std::string_view grade) const;

private:
    std::string _Drawing;
    engine::Ref<engine::Sprite> _Sprite;
    engine::Ref<engine::Label> _Label;
    FIELDS(_Drawing, _Sprite, _Label)
};

} // namespace game
