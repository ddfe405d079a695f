/*
 * Tells pages from other windows by their sorting order and keeps one open at a time. The kitchen
 * is not among the shown windows, so each function deals with it separately through
 * KitchenViewUtil.
 */
#include "views/common/PageUtil.h"

#include <algorithm>

#include "engine/widgets/ScrollView.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowDepth.h"
#include "ui/windows/WindowID.h"

namespace game::PageUtil
{

namespace
{

bool IsPage(WindowID window)
{
    // A window without an object is not shown and so counts as no page.
    const auto* shown = WindowControlUtil::GetWindowObject(window);
    return shown && shown->Get<engine::Panel>()->SortingOrder() == WindowDepth::Page;
}

} // namespace

bool AnyOpen()
{
    return KitchenViewUtil::KitchenShown() || std::ranges::any_of(WindowControlUtil::CurrentShownWindowList(), IsPage);
}

void ShowBuilding()
{
    WindowControlUtil::CloseOthers({});
    KitchenViewUtil::CloseKitchen();
}

void Uncover(WindowID page)
{
    using enum WindowID;
    if (page != KitchenView && !IsPage(page))
        return;
    // The event's page leads to its preparation and back.
    WindowControlUtil::CloseOthers({page, page == EventView ? EventPreparationView : page});
    if (page != KitchenView)
        KitchenViewUtil::CloseKitchen();
}

void BringIntoView(const engine::Node& node, const engine::Vec3& middle)
{
    // Kept free at both ends, so the list must be at least 440 high: std::clamp needs its lower
    // bound not to exceed the upper.
    constexpr float room = 220;
    auto* list = node.GetInParents<engine::ScrollView>();
    if (!list)
        return;
    const auto window = list->Panel().Window();
    const float height = list->Host().ToLocal(middle).y;
    // Moves by the difference between the nearest allowed height and the present one. In a window
    // from -400 to 400 the range is -180 to 180: a node at 300 gives -120, one at 50 gives 0 and
    // the list stays.
    list->MoveRelative({0, std::clamp(height, window.bottom + room, window.top - room) - height, 0});
}

} // namespace game::PageUtil
