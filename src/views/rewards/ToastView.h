// A short message over everything else. It goes by itself and is never in the way of a tap; see ToastUtil.
#pragma once

#include "engine/widgets/Label.h"
#include "ui/WindowBase.h"

namespace game
{

class ToastView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Routine CloseToast() const;

    engine::Ref<engine::Label> _ToastLabel;
};

} // namespace game
