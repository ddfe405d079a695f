// How much room the content of a node takes.
#pragma once

#include <optional>

#include "engine/core/Node.h"

namespace engine
{

// The room of all widgets below a node that are shown, in the node's units; none when there is no widget. Lists count
// with all their places, and panels that clip with their window.
std::optional<Rect> ContentOf(const Node& node);

} // namespace engine
