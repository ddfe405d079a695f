/*
 * Keeps a value and the two marks that show it in step, through SetValue.
 */
#include "engine/widgets/Toggle.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

COMPONENT(Toggle)

void Toggle::SetValue(bool on)
{
    value = on;
    if (onMark)
        onMark->SetActive(value);
    if (offMark)
        offMark->SetActive(!value);
}

void Toggle::Bind(Fields& fields)
{
    fields("on", onMark).Optional("off", offMark).Optional("value", value);
}

void Toggle::OnCreate()
{
    Need<Collider>(Host());
    // Brings the marks in line with the template's value, without telling the handlers.
    SetValue(value);
}

void Toggle::OnTap()
{
    SetValue(!value);
    changes.Tell(*this, value);
}

} // namespace engine
