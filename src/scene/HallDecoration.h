// Wall and floor of the hall; they get richer with its level.
#pragma once

#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

class HallDecoration final : public ItemBase
{
public:
    void UpdateDecoration(bool glow);

private:
    void OnItemInit() override { UpdateDecoration(false); }

    engine::Ref<engine::Sprite> _Wall, _Floor;
    engine::Ref<engine::Sprite> _Things; // what the wall's stage brings along
    FIELDS(_Wall, _Floor, _Things)
};

} // namespace game
