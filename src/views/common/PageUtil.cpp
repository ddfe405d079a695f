#include "views/common/PageUtil.h"

#include <algorithm>
#include <array>

#include "engine/widgets/ScrollView.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::PageUtil
{

namespace
{

using enum WindowID;

constexpr std::array pages{ShopView,       MapView,    EventView,   EventPreparationView,
                           CollectionView, MascotView, KitchenView, SpinView};

} // namespace

bool AnyOpen()
{
    return std::ranges::any_of(
        pages, [](WindowID page)
        { return page == KitchenView ? KitchenViewUtil::KitchenShown() : WindowControlUtil::HasShowWindow(page); });
}

void ShowBuilding()
{
    WindowControlUtil::CloseOthers({});
    KitchenViewUtil::CloseKitchen();
}

void Uncover(WindowID page)
{
    if (std::ranges::find(pages, page) == pages.end())
        return;
    // The event's page leads to its preparation and back.
    WindowControlUtil::CloseOthers({page, page == EventView ? EventPreparationView : page});
    if (page != KitchenView)
        KitchenViewUtil::CloseKitchen();
}

void BringIntoView(const engine::Node& node, const engine::Vec3& middle)
{
    constexpr float room = 220;
    auto* list = node.GetInParents<engine::ScrollView>();
    if (!list)
        return;
    const auto window = list->Panel().Window();
    const float height = list->Host().ToLocal(middle).y;
    list->MoveRelative({0, std::clamp(height, window.bottom + room, window.top - room) - height, 0});
}

} // namespace game::PageUtil
