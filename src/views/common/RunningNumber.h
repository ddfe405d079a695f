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

    void Bind(engine::Fields& fields) override { fields("label", label).Optional("all-digits", allDigits); }
    void OnAnimate() override;

private:
    std::string Text(const BigNumber& amount) const;
    void Show(const BigNumber& amount);

    engine::Ref<engine::Label> label;
    bool allDigits = false; // instead of a short text with a unit
    BigNumber shown, target;
    bool hasValue = false;
    float timeLeft = 0; // until the target shows
};

} // namespace game
