/*
 * Writes a place's current number of customers on a label, in a localized "full" wording once
 * capacity is reached.
 */
#include "scene/CustomerCount.h"

#include "engine/core/Templates.h"
#include "game/building/CustomerManager.h"
#include "game/building/Place.h"
#include "game/SingletonManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

COMPONENT(CustomerCount)

void CustomerCount::Show(BusinessType place) const
{
    const int number = Managers().CustomerManager().CurCustomerNum(place);
    // The first test matters at capacity 0: an empty place would otherwise pass 0 >= 0 and count
    // as full.
    if (number > 0 && number >= Managers().Place(place).Capacity())
        LocalizationUtil::SetLabel(LocalizeKeyConst::CUSTOMERS_FULL, *_Label, std::to_string(number));
    else
        _Label->SetText(std::to_string(number));
    // Scale 0 hides the badge without deactivating its node.
    Host().SetScale(number > 0 ? 1.0f : 0.0f);
}

} // namespace game
