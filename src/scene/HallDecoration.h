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

    void Bind(engine::Fields& fields) override { fields("_Wall", _Wall)("_Floor", _Floor)("_Things", _Things); }

protected:
    void OnItemInit() override { UpdateDecoration(false); }

private:
    engine::Ref<engine::Sprite> _Wall, _Floor;
    engine::Ref<engine::Sprite> _Things; // what the wall's stage brings along
};

} // namespace game
