// The way into the shop from everywhere else: ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, PageFrom::maintop).
#pragma once

#include <optional>

#include "engine/core/Enum.h"
#include "ui/windows/PageFrom.h"

namespace game
{

// The sections of the shop. Those of boxes have the numbers of their boxes' types.
NAMED_ENUM(ShopViewItemType, Default = 1, BiCardBox, DirectorBox, IncomeProp, SkipProp, Diamond, LimitOffer)

struct ShopViewData
{
    ShopViewItemType ItemViewType; // is in view when the shop opens
};

namespace ShopViewUtil
{

// An open shop stays, and hears of the section by ShopStateChange.
void ShowShopView(ShopViewItemType section, std::optional<PageFrom> from = {});
void CloseShopView();

} // namespace ShopViewUtil

} // namespace game
