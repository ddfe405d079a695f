#include "engine/widgets/ProgressBar.h"

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(ProgressBar)

void ProgressBar::SetValue(float share)
{
    value = share > 0 ? std::min(share, 1.0f) : 0; // no number is not above 0 either
    if (bar)
        bar->SetFillAmount(value < 0.01f ? 0 : value); // less would be a hairline
}

void ProgressBar::Bind(Fields& fields)
{
    fields("bar", bar).Optional("value", value);
    SetValue(value);
}

} // namespace engine
