// A node that the player picks up and drops on another one. The node itself follows the finger and stays where it was
// let go; what a drop means is up to the class built on this. While it is dragged it takes no touches, so that the
// surface below is found.
#pragma once

#include "engine/core/Node.h"
#include "engine/widgets/DragArea.h"

namespace engine
{

class DragItem : public DragArea
{
public:
    void OnCreate() override;

protected:
    void OnDragDropMove(Vec2 step) override { Host().SetPosition(Host().Position() + Vec3{step, 0}); }
};

} // namespace engine
