#include "ui/screen/ScreenAdaptation.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Widget.h"
#include "ui/screen/DeviceUtil.h"

namespace game
{

namespace
{

COMPONENT(ScreenAdaptation)

} // namespace

float ScreenAdaptation::NotchHeight()
{
    return DeviceUtil::IsIOSBangScreen() ? 96 : 0;
}

void ScreenAdaptation::OnCreate()
{
    auto* widget = Host().Get<engine::Widget>();
    const float notch = NotchHeight();
    if (!widget || notch == 0)
        return;
    widget->SetHeight(widget->Height() - notch);
    if (!noNeedUpdatePos)
        Host().SetPosition(Host().Position() - engine::Vec3{0, notch * ShareOf(widget->Pivot()).y, 0});
}

} // namespace game
