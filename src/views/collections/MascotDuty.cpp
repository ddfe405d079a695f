#include "views/collections/MascotDuty.h"

#include "engine/core/Templates.h"
#include "game/collections/MascotManager.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

COMPONENT(MascotDuty)

void MascotDuty::OnItemInit()
{
    OnSingleClick(_EquipBtn, [this] { MascotManager::Instance().EquipMascot(mascot); });
    OnSingleClick(_UnloadBtn, [this] { MascotManager::Instance().UnequipMascot(mascot); });
}

void MascotDuty::Show(std::string_view mascotId)
{
    mascot = mascotId;
    const auto& saved = MascotManager::Instance().GetMascotSaveModel(mascot);
    const auto effect = MascotManager::Instance().GetEffectString(mascot, saved.Level);
    _BuffValueLabel->SetText(effect.starts_with('x') ? "X " + effect.substr(1) : effect);
    _EquipBtn->SetActive(!saved.IsEquipped());
    _EquippedObj->SetActive(saved.IsEquipped());
    if (saved.IsEquipped())
        ThemeUtil::SetCountryIcon(*_CountryIcon, saved.EquipScene);
}

} // namespace game
