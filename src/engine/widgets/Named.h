// Nodes as tutorials, hints and scripts name them, and the place where a finger touches them.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Node.h"

namespace engine
{

// All active nodes with the last name of a path that lie anywhere below the others ("Hall/LevelUp"), in tree order.
std::vector<Node*> FindNamed(std::string_view path);

bool IsPartOf(const Node& node, const Node& whole); // the whole itself, or anything below it

Rect AreaOf(const Node& node);   // that takes touches, in the node's units
Vec3 MiddleOf(const Node& node); // of that area, in the world

} // namespace engine
