#include "views/common/PageUtil.h"

#include <algorithm>
#include <array>

#include "engine/widgets/ScrollView.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/WindowControlUtil.h"
#include "ui/WindowID.h"

namespace game::PageUtil
{

namespace
{

using enum WindowID;

constexpr std::array pages{ShopView,       MapView,    EventView,   EventPreparationView,
                           CollectionView, MascotView, KitchenView, SpinView};

constexpr float leastDistance = 220; // to the upper and lower edge of a list's window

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
    auto* list = node.GetInParents<engine::ScrollView>();
    if (!list)
        return;
    const auto window = list->Panel().Window();
    const float height = list->Host().ToLocal(middle).y;
    list->MoveRelative({0, std::clamp(height, window.bottom + leastDistance, window.top - leastDistance) - height, 0});
}

} // namespace game::PageUtil
