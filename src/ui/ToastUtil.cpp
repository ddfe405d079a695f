/*
 * Opens the toast window with the text's key and stores the argument as parameter 1 of its data.
 */
#include "ui/ToastUtil.h"

#include "ui/WindowControlUtil.h"

namespace game::ToastUtil
{

void ShowToastView(std::string_view key, std::string_view argument)
{
    const auto data = std::make_shared<BaseWindowContextData>(key);
    data->parameters[1] = argument;
    WindowControlUtil::ShowWindow(WindowID::ToastView, data);
}

} // namespace game::ToastUtil
