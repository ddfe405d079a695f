#include "views/common/MascotBaseItem.h"

#include "engine/core/Templates.h"
#include "game/directors/MascotManager.h"
#include "ui/LocalizationUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<MascotBaseItem> mascotBaseItem("MascotBaseItem");

std::string_view FrameOf(MascotRarity rarity)
{
    return rarity == MascotRarity::Epic ? "card@epic" : rarity == MascotRarity::Rare ? "card@rare" : "card@normal";
}

} // namespace

void MascotBaseItem::Bind(engine::Fields& fields)
{
    fields("_MascotIcon", _MascotIcon)("_MascotRarity", _MascotRarity)("_MascotName", _MascotName);
}

void MascotBaseItem::InitItem(std::string_view id) const
{
    _MascotIcon->SetSprite(fmt::format("Mascot/{}", id));
    _MascotRarity->SetSprite(FrameOf(MascotManager::Instance().GetMascotRarity(id)));
    LocalizationUtil::SetMascotName(*_MascotName, id);
}

} // namespace game
