// Finds what a tutorial or a quiet hint points at.
#pragma once

#include <string_view>

#include "engine/core/Node.h"

namespace game::Target
{

// The first node on the screen that a path means ("Bottom/Shop"); null when there is none.
engine::Node* Find(std::string_view path);

bool TakesTouches(const engine::Node& node);  // where it is now: nothing covers it, and it is on the screen
bool IsCovered(const engine::Node& node);     // by a window that it is no part of
bool LiesOnPage(const engine::Node& node);    // that can be scrolled
bool LiesInItsPage(const engine::Node& node); // false: scrolled out of it
void BringIntoView(const engine::Node& node); // by scrolling the page that it lies on

} // namespace game::Target
