// What a mascot does, and where: the player sends it to the map in play or calls it back from wherever it is.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

class MascotDuty final : public ItemBase
{
public:
    void Show(std::string_view mascotId); // one whom the player has

private:
    void OnItemInit() override;

    engine::Ref<engine::Node> _EquipBtn, _UnloadBtn;
    engine::Ref<engine::Node> _EquippedObj; // in place of the first button
    engine::Ref<engine::Sprite> _CountryIcon;
    engine::Ref<engine::Label> _BuffValueLabel;
    FIELDS(_EquipBtn, _UnloadBtn, _EquippedObj, _CountryIcon, _BuffValueLabel)

    std::string mascot;
    double deafUntil = 0;
};

} // namespace game
