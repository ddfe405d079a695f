// Where a mascot works: the player sends it to the map in play or calls it back from wherever it is.
#pragma once

#include "engine/widgets/Sprite.h"
#include "ui/Item.h"

namespace game
{

class MascotDuty final : public Item
{
public:
    void Show(std::string_view mascotId); // one whom the player has

private:
    void OnItemInit() override;

    engine::Ref<engine::Node> _EquipBtn, _UnloadBtn;
    engine::Ref<engine::Node> _EquippedObj; // in place of the first button
    engine::Ref<engine::Sprite> _CountryIcon;
    FIELDS(_EquipBtn, _UnloadBtn, _EquippedObj, _CountryIcon)

    std::string mascot;
};

} // namespace game
