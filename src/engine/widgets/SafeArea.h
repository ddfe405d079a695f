// Keeps a whole page clear of the notch that a phone may have at the upper edge of its screen. Its node moves into the
// middle of the rest, and the anchors and stretched widgets at and below it keep to the edges of the rest.
#pragma once

#include "engine/core/Component.h"

namespace engine
{

class SafeArea final : public Component
{
public:
    void OnCreate() override;

    static float NotchAbove(const Node& node); // the height that does not count there
};

} // namespace engine
