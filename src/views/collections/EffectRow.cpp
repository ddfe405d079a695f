/*
 * Fills a row with somebody's effect at their level and, if asked, at the next, which is otherwise
 * left empty.
 */
#include "views/collections/EffectRow.h"

#include "ui/texts/LocalizationUtil.h"

namespace game
{

void EffectRow::Show(const Collectible& who, bool withNextLevel) const
{
    Icon->SetSprite(who.EffectIcon());
    LocalizationUtil::SetLocalize(*Label, who.EffectInfo());
    const int level = who.Saved().Level;
    Value.Show(who.Effect(level), withNextLevel ? who.Effect(level + 1) : "");
}

} // namespace game
