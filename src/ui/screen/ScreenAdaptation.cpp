/*
 * Takes the notch off the widget's height once, on creation; without a notch or a widget nothing
 * changes.
 */
#include "ui/screen/ScreenAdaptation.h"

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"
#include "engine/widgets/Widget.h"

namespace game
{

namespace
{

COMPONENT(ScreenAdaptation)

} // namespace

void ScreenAdaptation::OnCreate()
{
    auto* widget = Host().Get<engine::Widget>();
    const float notch = engine::Screen::Current().notch;
    if (!widget || notch == 0)
        return;
    widget->SetHeight(widget->Height() - notch);
    // With a notch of 40 and a share of 0.5 the node moves down by 20, so the bottom edge stays
    // and the whole cut is at the top.
    if (!noNeedUpdatePos)
        Host().SetPosition(Host().Position() - engine::Vec3{0, notch * ShareOf(widget->Pivot()).y, 0});
}

} // namespace game
