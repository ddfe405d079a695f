// Shows a share from 0 to 1 by the length of its bar.
#pragma once

#include "engine/widgets/Sprite.h"

namespace engine
{

class ProgressBar final : public Component
{
public:
    // What is below 0, above 1 or no number at all shows, and reads back, as the nearest sensible share.
    void SetValue(float share);
    float Value() const { return value; }

    void Bind(Fields& fields) override;

private:
    Ref<Sprite> bar;
    float value = 0;
};

} // namespace engine
