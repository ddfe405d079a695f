// The mascot at work on the map in play, alive, with what it does there; without one, what invites to choose one.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Figure.h"
#include "game/collections/MascotManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "views/common/Portrait.h"

namespace game
{

namespace
{

class MascotContent final : public ItemBase
{
    engine::Ref<engine::Node> _MascotObj, _EmployObj; // one of them
    engine::Ref<engine::Figure> _MascotSkele;
    engine::Ref<Portrait> _MascotItem;
    FIELDS(_MascotObj, _EmployObj, _MascotSkele, _MascotItem)

    std::string equippedMascotId;

    void OnItemInit() override
    {
        Refresh();
        using enum MessageName;
        On({MascotEquipStateChange, LevelUpMascot, LevelUpDirector, LanguageChange}, [this] { Refresh(true); });
    }

    void Refresh(bool hops = false)
    {
        const auto* mascot = MascotManager::Instance().EquippedMascotModel();
        _MascotObj->SetActive(mascot);
        _EmployObj->SetActive(!mascot);
        const auto before = std::exchange(equippedMascotId, mascot ? mascot->Id : "");
        if (!mascot)
            return;
        _MascotItem->Show(Collectible(mascot->Id));
        if (before == mascot->Id) // goes on with what it does
            return;
        _MascotSkele->SetData("Mascot/" + mascot->Id);
        _MascotSkele->Play("animation01", true);
        if (auto* hop = _MascotObj->Get<engine::ClipPlayer>(); hop && hops)
            hop->Play();
    }
};
COMPONENT(MascotContent)

} // namespace

} // namespace game
