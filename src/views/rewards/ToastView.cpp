/*
 * Fills the label when the window is shown and starts a routine that closes the window by its ID
 * once the time is up.
 */
#include "views/rewards/ToastView.h"

#include "engine/core/Templates.h"
#include "ui/LocalizationUtil.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<ToastView> toastView("ToastView");

constexpr float showTime = 2;

} // namespace

void ToastView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_ToastLabel", _ToastLabel);
}

void ToastView::OnShowWindow(BaseWindowContextData* context)
{
    // The first parameter is the key of the text, the second the argument that goes with it; the
    // third isn't used.
    const auto& [key, argument, none] = DataAs<BaseWindowContextData>(context).parameters;
    LocalizationUtil::SetLabel(key.As<std::string>(), *_ToastLabel, argument.As<std::string>());
    StartRoutine(CloseToast());
}

engine::Routine ToastView::CloseToast() const
{
    co_await engine::Seconds{showTime};
    WindowControlUtil::CloseWindow(ID());
}

} // namespace game
