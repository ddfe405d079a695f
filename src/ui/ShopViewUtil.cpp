#include "ui/ShopViewUtil.h"

#include "ui/MessageManager.h"
#include "ui/WindowControUtil.h"

namespace game::ShopViewUtil
{

void ShowShopView(ShopViewItemType section)
{
    if (WindowControUtil::HasShowWindow(WindowID::ShopView))
        MessageManager::Instance().SendMessage(MessageName::ShopStateChange, section);
    else
        WindowControUtil::ShowWindow(WindowID::ShopView, std::make_shared<ShopViewData>(section));
}

void CloseShopView()
{
    WindowControUtil::CloseWindow(WindowID::ShopView);
}

} // namespace game::ShopViewUtil
