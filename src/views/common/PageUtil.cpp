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

// The event's page leads to its preparation and back.
bool StayTogether(WindowID shown, WindowID other)
{
    return shown == other || (shown == EventView && other == EventPreparationView);
}

} // namespace

void Show(WindowID page)
{
    WindowControlUtil::ShowWindow(page);
    CloseOthers(page);
}

bool AnyOpen()
{
    return std::ranges::any_of(
        pages, [](WindowID page)
        { return page == KitchenView ? KitchenViewUtil::KitchenShown() : WindowControlUtil::HasShowWindow(page); });
}

void CloseOthers(WindowID shown)
{
    const bool isPage = shown != EventPreparationView && std::ranges::find(pages, shown) != pages.end();
    if (shown != MainView && !isPage)
        return;
    for (const auto page : pages)
    {
        if (StayTogether(shown, page))
            continue;
        if (page == KitchenView)
            KitchenViewUtil::CloseKitchen();
        else
            WindowControlUtil::CloseWindow(page);
    }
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
