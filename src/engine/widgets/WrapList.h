// Shows a long list with few rows. The rows are the children of its node, which it lays out one below the other; a row
// that scrolls out of the window moves to the other end and shows another entry. The places count 0, -1, -2 … from the
// top.
#pragma once

#include <functional>

#include "engine/core/Fields.h"
#include "engine/widgets/Panel.h"

namespace engine
{

class WrapList final : public Component
{
public:
    // Gets a row that has moved, its place among the children, and the place in the list that it has now.
    using Binder = std::function<void(Node& row, int wrapIndex, int realIndex)>;

    void SetBinder(Binder value) { binder = std::move(value); }
    // The list's places: from 1 - count to 0.
    void SetRange(int least, int most);

    // The room of the whole list in the node's units. It has no width.
    Rect Area() const;

    void Bind(Fields& fields) override { fields("row-height", rowHeight); }
    void OnStart() override;
    void OnLateUpdate() override;

private:
    void Arrange();

    Binder binder;
    Ref<Panel> panel;
    float rowHeight = 100;
    int minIndex = 0, maxIndex = 0;
    Vec2 seen{0, 0}; // the window's offset at the last look
};

} // namespace engine
