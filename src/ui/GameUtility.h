// The order in which what lies below a node is drawn, over panels and over the figures and particles that stand outside
// of them. For windows and items that must come to lie above others.
#pragma once

#include "engine/core/Node.h"

namespace game::GameUtility
{

// The highest sorting order of what is shown below a node; 20 when all is below that.
int GetMaxTargetSortOrder(const engine::Node& target);

// Lifts all below a node by a number of sorting orders. It keeps its order among itself.
void SetTargetMinPanelSortedOrder(const engine::Node& target, int order);

// Brings the figures and particles, or the panels, of an item just above its window's panel.
void SetItemRenderSortOrder(const engine::Node& item, int order);
void SetItemPanelSortOrder(const engine::Node& item, int order);

} // namespace game::GameUtility
