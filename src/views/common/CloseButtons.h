// The buttons with which a player leaves a window, most often its cross and the dimmed screen behind it.
#pragma once

#include <initializer_list>

#include "ui/WindowBase.h"

namespace game
{

void SetCloseButtons(const WindowBase& window, std::initializer_list<engine::Ref<engine::Node>> buttons);

} // namespace game
