// A business that can come to the event: what it cooks, where it is from, and who directs it there.
#pragma once

#include "engine/widgets/Sprite.h"
#include "foundation/towns/SceneId.h"
#include "ui/ItemBase.h"
#include "ui/look/LevelStarItem.h"

namespace game
{

class EventBusinessItem : public ItemBase
{
public:
    using Parent = EventBusinessItem;

protected:
    void ShowBusiness(SceneId map, int business) const;

    engine::Ref<engine::Sprite> _CountryIcon, _FoodIcon, _DirectorIcon;
    std::vector<engine::Ref<engine::Node>> _DirectorObjs; // while the business has a director
    engine::Ref<engine::Node> _EmployObj;                 // in place of one
    engine::Ref<LevelStarItem> _Stars;
    FIELDS_AFTER(ItemBase, _CountryIcon, _FoodIcon, _DirectorIcon, _DirectorObjs, _EmployObj, _Stars)
};

} // namespace game
