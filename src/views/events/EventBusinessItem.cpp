/*
 * Fills the card of a business with its pictures and the state of its director, for subclasses to
 * call.
 */
#include "views/events/EventBusinessItem.h"

#include "foundation/content/ResourceName.h"
#include "game/collections/CardManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

void EventBusinessItem::ShowBusiness(SceneId map, int business) const
{
    const ThemedBusiness shown(business, map);
    // The director is looked up on the business's own map, as the number alone does not tell which
    // business is meant.
    const auto& directors = Managers().CardManager().DirectorController(map);
    const bool hasDirector = directors.IsUnlock(shown.Type);
    ThemeUtil::SetCountryIcon(*_CountryIcon, map);
    ThemeUtil::SetFoodSprite(*_FoodIcon, shown, ResourceName::FoodAtlas);
    ThemeUtil::SetDirectorSprite(*_DirectorIcon, shown, ResourceName::DirectorIconAtlas);
    for (const auto& object : _DirectorObjs)
        object->SetActive(hasDirector);
    _EmployObj->SetActive(!hasDirector);
    // Set with or without a director, so the stars do not keep an earlier level.
    _Stars->InitStars(directors.GetCollectionSaveModel(shown.Type).Level);
}

} // namespace game
