/*
 * Opens the toast window with a key and an argument, copied into strings so that the caller's text
 * needn't outlive the call.
 */
#include "ui/windows/ToastUtil.h"

#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::ToastUtil
{

void ShowToastView(std::string_view key, std::string_view argument)
{
    WindowControlUtil::ShowWindow(WindowID::ToastView, ToastViewData{std::string(key), std::string(argument)});
}

void ShowCommingSoonToast()
{
    ShowToastView(ToastConst::COMMON_SOON);
}

} // namespace game::ToastUtil
