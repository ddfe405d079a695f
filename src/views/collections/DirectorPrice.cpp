#include "views/collections/DirectorPrice.h"

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ColorUtil.h"

namespace game
{

namespace
{

COMPONENT(DirectorPrice)

constexpr float rowHeight = 210; // of the missing cards

} // namespace

void DirectorPrice::ShowDiamonds(int price) const
{
    ColorUtil::UpdateEnoughColor(*_DiamondLabel, Managers().CurrencyManager().CurrentDiamondNum(), price);
}

void DirectorPrice::Show(const Collectible& director) const
{
    ShowDiamonds(director.Price());
    const int missing = director.MissingCards();
    _BuyMissObj->SetActive(missing > 0);
    if (missing == 0)
        return;
    _DirectorItem->Show(director);
    _BuyMissingNumLabel->SetText(fmt::format("x{}", missing));
    // The paper only grows downwards. So the button leaves the place where a finger has just promoted somebody else.
    _Bg->SetHeight(_Bg->Height() + rowHeight);
    Host().SetPosition(0, Host().Position().y - rowHeight);
}

} // namespace game
