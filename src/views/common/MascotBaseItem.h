// The card of a mascot: its picture in a frame that tells how rare it is, and its name.
#pragma once

#include <string_view>

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"

namespace game
{

class MascotBaseItem final : public engine::Component
{
public:
    void InitItem(std::string_view id) const;

private:
    engine::Ref<engine::Sprite> _MascotIcon, _MascotRarity;
    engine::Ref<engine::Label> _MascotName;
    FIELDS(_MascotIcon, _MascotRarity, _MascotName)
};

} // namespace game
