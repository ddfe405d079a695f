/*
 * Adds to the size of the node's widget and panel whatever is still missing, again at each
 * OnAnimate, so that a change of the screen or the parent is followed.
 */
#include "engine/widgets/Stretch.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/SafeArea.h"
#include "engine/widgets/Widget.h"

namespace engine
{

namespace
{

COMPONENT(Stretch)

template <class T> void Grow(T* sized, Vec2 by)
{
    if (sized)
        sized->SetSize(sized->Width() + by.x, sized->Height() + by.y);
}

} // namespace

void Stretch::Bind(Fields& fields)
{
    fields.Optional("to", to).Optional("axes", axes).Optional("margin", margin);
}

void Stretch::OnCreate()
{
    // Needed by the first OnAnimate, which follows at once.
    notch = SafeArea::NotchAbove(Host());
    OnAnimate();
}

void Stretch::OnAnimate()
{
    auto* widget = Host().Get<Widget>();
    Vec2 step{0, 0};
    if (to == StretchTo::Screen)
    {
        // Only the difference to what was added before: 100 units beyond the design and a notch of
        // 30 give 70 once, then 0.
        step = Screen::Current().BeyondDesign() - Vec2{0, notch} - applied;
        applied += step;
    }
    else if (const auto* outer = Host().Parent()->Get<Widget>(); outer && widget)
    {
        step = outer->Size() - margin * 2.0f - widget->Size();
    }
    if (axes == StretchAxes::Width)
        step.y = 0;
    if (axes == StretchAxes::Height)
        step.x = 0;
    if (step == Vec2{0, 0})
        return;
    Grow(widget, step);
    Grow(Host().Get<Panel>(), step);
}

} // namespace engine
