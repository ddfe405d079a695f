#include "scene/CustomerCount.h"

#include "engine/core/Templates.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

COMPONENT(CustomerCount)

void CustomerCount::Show(int number, int capacity) const
{
    if (capacity > 0 && number >= capacity)
        LocalizationUtil::SetLabel(LocalizeKeyConst::CUSTOMERS_FULL, *_Label, std::to_string(number));
    else
        _Label->SetText(std::to_string(number));
    Host().SetScale(number > 0 ? 1.0f : 0.0f);
}

} // namespace game
