// Makes its node a button with which the player leaves the window that it is in.
#pragma once

#include "engine/core/Component.h"

namespace game
{

class CloseWindow final : public engine::Component
{
public:
    void OnCreate() override;
};

} // namespace game
