// The badge that says how many customers are at a place. There is none where nobody is.
#pragma once

#include "engine/core/Fields.h"
#include "engine/widgets/Label.h"
#include "foundation/towns/BusinessType.h"

namespace game
{

class CustomerCount final : public engine::Component
{
public:
    void Show(BusinessType place) const;

private:
    engine::Ref<engine::Label> _Label;
    FIELDS(_Label)
};

} // namespace game
