// The order in which what lies below a node is drawn, over panels and over the figures and particles that stand outside
// of them. For windows and items that must come to lie above others.
#pragma once

#include <string_view>

#include "engine/core/Node.h"
#include "engine/draw/Atlas.h"

namespace game::GameUtility
{

// The highest sorting order of what is shown below a node; 20 when all is below that.
int GetMaxTargetSortOrder(const engine::Node& target);

// Of the shown panels; -1 without any.
int GetMaxTargetDepth(const engine::Node& target);
// The node whose panel has the highest depth, or the lowest; null without any.
engine::Node* GetPanelDepthMaxMin(const engine::Node& target, bool isMax, bool includeInactive);

// Lifts all below a node by a number of sorting orders. It keeps its order among itself.
void SetTargetMinPanelSortedOrder(const engine::Node& target, int order);

// Brings the figures and particles, or the panels, of an item just above its window's panel.
void SetItemRenderSortOrder(const engine::Node& item, int order);
void SetItemPanelSortOrder(const engine::Node& item, int order);

// A ground behind a window that keeps taps from what lies below it, made once. It shows a drawing, or nothing. Pop-ups
// have theirs from their frame.
engine::Node& AddColliderBgToTarget(engine::Node& target, std::string_view sprite, const engine::Atlas* atlas,
                                    bool transparent);

} // namespace game::GameUtility
