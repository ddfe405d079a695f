/*
 * Leads to a section of the shop, whether the shop is open or not. ShowShopView looks the section
 * up in rows, stores the origin in the field found there, and then either sends the section to the
 * open shop or opens the shop with it.
 */
#include "ui/windows/ShopViewUtil.h"

#include <algorithm>
#include <iterator>

#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::ShopViewUtil
{

namespace
{

struct Row
{
    ShopViewItemType section;
    // Points to a field of PageFromUtil, so that one line below can write to whichever field the
    // section uses.
    PageFrom PageFromUtil::* origin;
};

// Who looks at nothing in particular looks at the boxes.
constexpr Row rows[] = {{ShopViewItemType::Default, &PageFromUtil::DirectorBoxPageFrom},
                        {ShopViewItemType::DirectorBox, &PageFromUtil::DirectorBoxPageFrom},
                        {ShopViewItemType::IncomeProp, &PageFromUtil::IncomePropPageFrom},
                        {ShopViewItemType::SkipProp, &PageFromUtil::SkipPropPageFrom},
                        {ShopViewItemType::Diamond, &PageFromUtil::FreeDiamondPageFrom},
                        {ShopViewItemType::LimitOffer, &PageFromUtil::LimitOfferPageFrom}};

} // namespace

void ShowShopView(ShopViewItemType section, std::optional<PageFrom> from)
{
    // A section without a row, such as BiCardBox, opens just the same, but its origin isn't
    // stored. Without from, the earlier origin stays.
    const auto* row = std::ranges::find(rows, section, &Row::section);
    if (from && row != std::end(rows))
        PageFromUtil::Instance().*row->origin = *from;
    if (WindowControlUtil::HasShowWindow(WindowID::ShopView))
        MessageManager::Instance().SendMessage(MessageName::ShopStateChange, section);
    else
        WindowControlUtil::ShowWindow(WindowID::ShopView, ShopViewData{section});
}

void CloseShopView()
{
    WindowControlUtil::CloseWindow(WindowID::ShopView);
}

} // namespace game::ShopViewUtil
