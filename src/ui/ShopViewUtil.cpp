/*
 * Leads to a section of the shop: one that is already open is told by message to change over, a
 * closed one is opened with the section as its data.
 */
#include "ui/ShopViewUtil.h"

#include "ui/MessageManager.h"
#include "ui/MessageName.h"
#include "ui/WindowControlUtil.h"
#include "ui/WindowID.h"

namespace game::ShopViewUtil
{

void ShowShopView(ShopViewItemType section)
{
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
