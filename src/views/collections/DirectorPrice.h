// What a director's next level costs, on the button that pays it: diamonds, also for cards that are missing. Those have
// a row of their own, for which the window's paper grows.
#pragma once

#include "views/common/Portrait.h"

namespace game
{

class DirectorPrice final : public engine::Component
{
public:
    void Show(const Collectible& director) const;
    void ShowDiamonds(int price) const; // that the player has, beside it

private:
    engine::Ref<engine::Label> _DiamondLabel, _BuyMissingNumLabel;
    engine::Ref<engine::Node> _BuyMissObj;
    engine::Ref<Portrait> _DirectorItem;
    engine::Ref<engine::Sprite> _Bg; // the paper
    FIELDS(_DiamondLabel, _BuyMissingNumLabel, _BuyMissObj, _DirectorItem, _Bg)
};

} // namespace game
