/*
 * Builds its list as child nodes on each opening and destroys them on closing, so changed items
 * show the next time it opens. A tap on a row sets the value and closes; a tap on the field
 * toggles, and disabling closes too.
 */
#include "engine/widgets/PopupList.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/Dim.h"
#include "engine/widgets/Panel.h"

namespace engine
{

namespace
{

COMPONENT(PopupList)

constexpr float beyondTheScreen = 10000;

} // namespace

void PopupList::Bind(Fields& fields)
{
    fields("label", label).Optional("background", background).Optional("row-size", row);
}

void PopupList::OnCreate()
{
    Need<Collider>(Host());
}

void PopupList::SetValue(std::string_view text)
{
    value = text;
    if (label)
        label->SetText(value);
}

void PopupList::OnTap()
{
    if (list)
        Close();
    else
        Open();
}

// The list lies over the whole window, and a tap beside it closes it.
void PopupList::Open()
{
    const auto* outer = Host().GetInParents<Panel>();
    auto& rows = Host().AddChild("List");
    list = rows;
    auto& panel = rows.Add<Panel>();
    panel.SetSortingOrder(outer ? outer->SortingOrder() : 0);
    panel.SetDepth((outer ? outer->Depth() : 0) + 100);
    rows.Add<Widget>().SetSize(beyondTheScreen, beyondTheScreen);
    Button::Of(rows).SetClick([this](Node&) { Close(); });
    for (int i = 0; i < static_cast<int>(items.size()); ++i)
        AddRow(rows, i);
}

void PopupList::AddRow(Node& rows, int index)
{
    const auto& text = items[static_cast<std::size_t>(index)];
    auto& node = rows.AddChild(text);
    // Starts one row below the field: with rows 70 high the first lies at -70, the second at -140.
    node.SetPosition(0, -row.y * static_cast<float>(index + 1));
    auto& back = node.Add<Dim>();
    back.SetSize(row.x, row.y);
    back.SetColor(background);
    back.SetDepth(1);
    // The lambda owns a copy of the text, so the row still works after Clear has emptied items.
    Button::Of(node).SetClick(
        [this, text](Node&)
        {
            SetValue(text);
            Close();
        });

    auto& caption = node.AddChild("Text").Add<Label>();
    // Needs a label to be set. It also copies the pivot, so the centring must follow it.
    caption.CopyStyle(*label);
    caption.SetPivot(Pivot::Center);
    caption.SetSize(row.x, row.y);
    caption.SetDepth(2);
    caption.SetText(text);
}

void PopupList::Close()
{
    // Forgets the list before destroying it, so a further Close finds nothing to do.
    if (auto* open = std::exchange(list, {}).Get())
        open->Destroy();
}

} // namespace engine
