#include "views/common/PageUtil.h"

#include <algorithm>
#include <array>

#include "game/kitchen/KitchenViewUtil.h"
#include "ui/WindowControlUtil.h"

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

} // namespace game::PageUtil
