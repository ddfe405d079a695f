/*
 * Shortens a widget at the top on iOS screens with a notch, once when it is created; other screens
 * keep the layout.
 */
#include "ui/ScreenAdaptation.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Widget.h"
#include "foundation/DeviceUtil.h"

namespace game
{

namespace
{

COMPONENT(ScreenAdaptation)

constexpr float bangsOffset = 96;

} // namespace

void ScreenAdaptation::OnCreate()
{
    auto* widget = Host().Get<engine::Widget>();
    if (!widget || !DeviceUtil::IsIOSBangScreen())
        return;
    widget->SetHeight(widget->Height() - bangsOffset);
    // Height is lost around the pivot, so the node moves down by the pivot's share of it. At a
    // share of 0.5 it moves 48: the top edge sinks by 96 and the bottom edge stays.
    if (!noNeedUpdatePos)
        Host().SetPosition(Host().Position() - engine::Vec3{0, bangsOffset * ShareOf(widget->Pivot()).y, 0});
}

} // namespace game
