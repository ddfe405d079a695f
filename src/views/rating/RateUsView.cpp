// Asks the player to rate the game in its store. Only for phones that have one.
#include "engine/core/Templates.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class RateUsView final : public WindowBase
{
    engine::Ref<engine::Node> _YesBtn, _NoBtn, _MaskBtn;
    FIELDS(_YesBtn, _NoBtn, _MaskBtn)

    void OnShowWindow() override
    {
        for (const auto& button : {_YesBtn, _MaskBtn})
            OnClick(button, [this] { OnClickRate(); });
        OnClick(_NoBtn, [this] { Close(); });
        if (!CommonDataHandle::Instance().RatedUs.Get())
            return;
        _YesBtn->SetActive(false); // once is enough
        _NoBtn->SetPosition(0, _NoBtn->Position().y);
    }

    void OnClickRate() const
    {
        engine::Platform::Instance().phone->OpenStorePage(engine::Device::Instance().programId);
        CommonDataHandle::Instance().RatedUs.Set(true);
        Close();
    }
};
COMPONENT(RateUsView)

} // namespace

} // namespace game
