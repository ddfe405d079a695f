// Lays out the active children of its node in equal cells, in the order of the children. It does so on request, at
// once, and by itself before it is first shown.
#pragma once

#include <optional>

#include "engine/widgets/Widget.h"

namespace engine
{

// Where the next cell lies. Full lines go on below (Right) or to the right (Down, Up).
NAMED_ENUM(Arrangement, Right, Down, Up)

class Grid final : public Component
{
public:
    void Reposition();

    float CellWidth() const { return cell.x; }
    float CellHeight() const { return cell.y; }

    void Bind(Fields& fields) override;
    void OnStart() override { Reposition(); }

private:
    Vec2 PlaceOf(int index) const;

    Arrangement arrangement = Arrangement::Right;
    Vec2 cell{100, 100};
    int maxPerLine = 0;         // 0: one line
    std::optional<Pivot> pivot; // the point of all cell centres that lies on the node; none: the first cell
};

} // namespace engine
