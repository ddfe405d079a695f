// Keeps the widget of its node clear of the notch that some iPhones have at the top of the screen. It stands beside a
// Stretch, which fits the widget to the rest of the screen.
#pragma once

#include "engine/core/Fields.h"

namespace game
{

class ScreenAdaptation final : public engine::Component
{
public:
    void Bind(engine::Fields& fields) override { fields.Optional("noNeedUpdatePos", noNeedUpdatePos); }
    void OnCreate() override;

private:
    bool noNeedUpdatePos = false; // shorter at both ends
};

} // namespace game
