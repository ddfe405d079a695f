/*
 * Lights stars from the front: level 2 of five lights two, level 0 none, and a level above the
 * count all.
 */
#include "ui/LevelStarItem.h"

#include "engine/core/Templates.h"

namespace game
{

COMPONENT(LevelStarItem)

void LevelStarItem::InitStars(int level)
{
    int place = 0;
    for (const auto& star : _StarList)
        star->SetSprite(place++ < level ? "star" : "star_hide");
}

} // namespace game
