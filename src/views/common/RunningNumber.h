// Lets a label count up or down to a new amount, in the same short time however far it is. Small changes show at once,
// and a gain that is worth a look bumps the label.
#pragma once

#include "engine/widgets/Label.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

class RunningNumber final : public engine::Component
{
public:
    void SetValue(const BigNumber& amount); // the first one shows at once

    void Bind(engine::Fields& fields) override { fields("label", label); }
    void OnAnimate() override;

private:
    void Show(const BigNumber& amount);

    engine::Ref<engine::Label> label;
    BigNumber shown, target;
    bool hasValue = false;
    float timeLeft = 0; // until the target shows
};

} // namespace game
