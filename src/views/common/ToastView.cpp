// A short message over everything else. It goes by itself and is never in the way of a tap; see ToastUtil.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "ui/LocalizationUtil.h"
#include "ui/ToastUtil.h"
#include "ui/Window.h"

namespace game
{

namespace
{

constexpr float showTime = 2;

class ToastView final : public Window
{
    engine::Ref<engine::Label> _ToastLabel;
    FIELDS(_ToastLabel)

    void OnShowWindow() override
    {
        const auto& [key, argument] = DataAs<ToastViewData>();
        LocalizationUtil::SetLabel(key, *_ToastLabel, argument);
        StartRoutine(CloseToast());
    }

    engine::Routine CloseToast() const
    {
        co_await engine::Seconds{showTime};
        Close();
    }
};
COMPONENT(ToastView)

} // namespace

} // namespace game
