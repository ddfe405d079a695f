/*
 * Fills a mascot's card from its id alone: the picture's name is built from it, while the rarity
 * that picks the frame is looked up in MascotManager.
 */
#include "views/common/MascotBaseItem.h"

#include "engine/core/Templates.h"
#include "game/collections/MascotManager.h"
#include "ui/LocalizationUtil.h"

namespace game
{

namespace
{

COMPONENT(MascotBaseItem)

std::string_view FrameOf(MascotRarity rarity)
{
    // Whatever is neither epic nor rare gets the normal frame.
    return rarity == MascotRarity::Epic ? "card@epic" : rarity == MascotRarity::Rare ? "card@rare" : "card@normal";
}

} // namespace

void MascotBaseItem::InitItem(std::string_view id) const
{
    _MascotIcon->SetSprite(fmt::format("Mascot/{}", id));
    _MascotRarity->SetSprite(FrameOf(MascotManager::Instance().GetMascotRarity(id)));
    LocalizationUtil::SetMascotName(*_MascotName, id);
}

} // namespace game
