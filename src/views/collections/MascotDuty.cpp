/*
 * Shows the effect of one mascot and offers to equip or unequip it, depending on its saved state.
 * Show() sets the mascot on which both buttons act, and when a row passes to another mascot it
 * starts a short pause that the buttons' locks check.
 */
#include "views/collections/MascotDuty.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Touch.h"
#include "game/collections/MascotManager.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

namespace
{

constexpr float deafTime = 0.7f; // seconds

COMPONENT(MascotDuty)

} // namespace

void MascotDuty::OnItemInit()
{
    // The lock asks anew through the lambda, so Show() only has to move deafUntil. It starts at 0,
    // which leaves the buttons open at first.
    for (const auto& button : {_EquipBtn, _UnloadBtn})
        engine::Need<engine::TouchLock>(*button).CloseWhile([this] { return engine::Now() < deafUntil; });
    OnPaidClick(_EquipBtn, [this] { MascotManager::Instance().EquipMascot(mascot); });
    OnPaidClick(_UnloadBtn, [this] { MascotManager::Instance().UnequipMascot(mascot); });
}

void MascotDuty::Show(std::string_view mascotId)
{
    // The list is sorted as soon as one is chosen: whoever taps on would choose another one.
    if (!mascot.empty() && mascot != mascotId)
        deafUntil = engine::Now() + deafTime;
    mascot = mascotId;
    const auto& saved = MascotManager::Instance().GetMascotSaveModel(mascot);
    const auto effect = MascotManager::Instance().GetEffectString(mascot, saved.Level);
    // Sets a multiplier apart from its sign: "x1.5" becomes "X 1.5", while "+4" stays as it is.
    _BuffValueLabel->SetText(effect.starts_with('x') ? "X " + effect.substr(1) : effect);
    _EquipBtn->SetActive(!saved.IsEquipped());
    _EquippedObj->SetActive(saved.IsEquipped());
    if (saved.IsEquipped())
        ThemeUtil::SetCountryIcon(*_CountryIcon, saved.EquipScene);
}

} // namespace game
