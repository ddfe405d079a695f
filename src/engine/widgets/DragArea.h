// Takes the drags that begin on its node or below it. Each start has exactly one end: also when the finger is lost, or
// when the node is hidden or destroyed meanwhile. By itself it does nothing with them: its node takes taps, but no
// swipes.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace engine
{

class DragArea : public Component
{
public:
    bool IsDragged() const { return dragged; }
    void CancelDrag() { EndDrag(nullptr); }

    void OnDisable() override { CancelDrag(); }

    // What lies there takes what is carried.
    virtual Vec2 DropPoint() const { return finger; }

protected:
    Vec2 Finger() const { return finger; } // where it is or, afterwards, was, in the world

    virtual void OnDragDropStart() {}
    virtual void OnDragDropMove(Vec2) {}     // a step, in the units of the node's parent
    virtual void OnDragDropRelease(Node*) {} // what lies at the drop point; null: nothing, or the drag was lost

private:
    friend class InputDriver;

    // Whether a finger that has come this way (pixels, y up) means this area, not one further up the tree.
    virtual bool TakesDrag(Vec2) const { return true; }
    // A finger comes down on it. Whether it takes it at once, without waiting for it to move.
    virtual bool Stop() { return false; }
    // Whether it carries something to another node.
    virtual bool Carries() const { return true; }

    void StartDrag(Vec2 worldPoint);
    void MoveDrag(Vec2 worldPoint);
    void EndDrag(Node* surface);

    Vec2 finger{0, 0};
    bool dragged = false;
};

} // namespace engine
