// Lets a progress bar slide to its new value. The first one shows at once.
#pragma once

#include "engine/motion/Tween.h"
#include "engine/widgets/ProgressBar.h"

namespace game
{

class SlidingBar final : public engine::ValueTween<float>
{
public:
    SlidingBar() : ValueTween(0, 0) { duration = 0.4f; }

    void SetValue(float share);

private:
    void Set(const float& share) override { bar->SetValue(share); }

    engine::Ref<engine::ProgressBar> bar;
    FIELDS_AFTER(Tween, bar)

    bool hasValue = false;
};

} // namespace game
