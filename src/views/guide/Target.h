// Finds what a tutorial or a quiet hint points at.
#pragma once

#include <string_view>

#include "engine/core/Node.h"

namespace game::Target
{

// The first node on the screen with the last name of a path that lies anywhere below the others ("Bottom/Shop"); null
// when there is none.
engine::Node* Find(std::string_view path);

engine::Rect AreaOf(const engine::Node& node);   // that takes touches, in the node's units
engine::Vec3 MiddleOf(const engine::Node& node); // in the world
bool TakesTouches(const engine::Node& node);     // where it is now: nothing covers it, and it is on the screen
bool IsPartOf(const engine::Node& node, const engine::Node& whole);
bool IsCovered(const engine::Node& node);     // by a window that it is no part of
bool LiesOnPage(const engine::Node& node);    // that can be scrolled
bool LiesInItsPage(const engine::Node& node); // false: scrolled out of it
void BringIntoView(const engine::Node& node); // by scrolling the page that it lies on

} // namespace game::Target
