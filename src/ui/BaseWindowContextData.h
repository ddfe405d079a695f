// What a window is told when it is opened. A window that needs more than a value or two has a record of its own that
// derives from this one:
//
//     WindowControlUtil::ShowWindow(WindowID::ShopView, std::make_shared<ShopViewData>(ShopViewItemType::Diamond));
//
//     void ShopView::OnShowWindow(BaseWindowContextData* context)
//     {
//         section = DataAs<ShopViewData>(context).ItemViewType;
//     }
#pragma once

#include <array>
#include <stdexcept>

#include "ui/MessageValue.h"

namespace game
{

struct BaseWindowContextData
{
    BaseWindowContextData() = default;
    explicit BaseWindowContextData(MessageValue value) : parameters{std::move(value)} {}
    virtual ~BaseWindowContextData() = default;

    std::array<MessageValue, 3> parameters;
};

// The record as the window expects it. Throws when the window was opened with another one, or with none.
template <class T> T& DataAs(BaseWindowContextData* context)
{
    if (auto* data = dynamic_cast<T*>(context))
        return *data;
    throw std::invalid_argument("the window was opened without the data that it needs");
}

} // namespace game
