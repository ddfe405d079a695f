// The badge that says how many customers are at a place. There is none where nobody is.
#pragma once

#include "engine/core/Fields.h"
#include "ui/LocalizationUtil.h"
#include "ui/LocalizeKeyConst.h"

namespace game
{

struct CustomerCount
{
    engine::Ref<engine::Node> badge;
    engine::Ref<engine::Label> label;

    // Without a capacity the place is never full.
    void Show(int number, int capacity) const
    {
        if (capacity > 0 && number >= capacity)
            LocalizationUtil::SetLabel(LocalizeKeyConst::CUSTOMERS_FULL, *label, std::to_string(number));
        else
            label->SetText(std::to_string(number));
        badge->SetScale(number > 0 ? 1.0f : 0.0f);
    }
};

} // namespace game
