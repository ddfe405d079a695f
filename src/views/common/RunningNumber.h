// Lets a label count up or down to a new amount, in the same short time however far it is. A gain bumps it.
#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

class RunningNumber final : public engine::Tween
{
public:
    RunningNumber() { duration = 0.4f; }

    void SetValue(const BigNumber& amount); // the first one shows at once

private:
    void Apply(float share) override;

    engine::Ref<engine::Label> label;
    FIELDS_AFTER(Tween, label)

    BigNumber from, to;
    std::optional<BigNumber> shown;
};

} // namespace game
