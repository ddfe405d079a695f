// Shows who somebody is: a director or a mascot in a frame that tells how far they have come or how rare they are, in
// front of the colour by which one finds them again, with the stars of a level and what they do on it. A template
// leaves out what it has no room for.
#pragma once

#include "engine/widgets/Label.h"
#include "ui/look/LevelStarItem.h"
#include "views/common/Collectible.h"

namespace game
{

class Portrait final : public engine::Component
{
public:
    void Show(const Collectible& who, int level) const;
    void Show(const Collectible& who) const { Show(who, who.Saved().Level); }
    void LandStars(int first, float delay) const { _Stars->LandStars(first, delay); } // see LevelStarItem

    void Bind(engine::Fields& fields) override;

private:
    engine::Ref<engine::Sprite> _Picture, _Field;
    std::vector<engine::Ref<engine::Sprite>> _Frame; // behind the picture and in front of it
    engine::Ref<LevelStarItem> _Stars;
    engine::Ref<engine::Label> _NameLabel;
    engine::Ref<engine::Sprite> _FoodIcon, _CountryIcon; // where a director works
    engine::Ref<engine::Sprite> _EffectIcon;
    engine::Ref<engine::Label> _EffectLabel;
};

} // namespace game
