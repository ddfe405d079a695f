// Says that the widget of its node hides all that lies below. Nothing is drawn there in vain.
#pragma once

#include "engine/widgets/Widget.h"

namespace engine
{

class Cover final : public Component
{
public:
    void OnDraw(DrawContext& context) override;
};

} // namespace engine
