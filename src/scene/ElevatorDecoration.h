// The elevator's shaft and car; they get richer with its level.
#pragma once

#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

class ElevatorDecoration final : public ItemBase
{
public:
    void UpdateDecoration(bool glow);

private:
    void OnItemInit() override { UpdateDecoration(false); }

    engine::Ref<engine::Sprite> _Wall, _Elevator;
    engine::Ref<engine::Sprite> _Front; // the part of the car before those who ride in it
    FIELDS(_Wall, _Elevator, _Front)
};

} // namespace game
