// Moves what lies below its node up and down behind the window of the node's panel: with the finger, with momentum, and
// with a spring at the ends. The content starts where the template put it; a widget below the node may say how far it
// reaches. What fits into the window stands still. Switched off, the view does so too and clips as before.
#pragma once

#include <functional>

#include "engine/widgets/DragArea.h"
#include "engine/widgets/Handlers.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Widget.h"

namespace engine
{

class ScrollView final : public DragArea
{
public:
    // At once: the node moves by the offset and the panel's window by its opposite.
    void MoveRelative(const Vec3& offset);
    void ResetPosition(); // back to the start, at once
    // A turn of the mouse wheel, upwards.
    void Push(float notches);

    // Handlers add up. The first are told when the player begins to drag or turns the mouse wheel, the second after
    // each step of a drag, of the wheel, of the momentum and of the spring.
    void AddDragStart(std::function<void()> handler) { dragStarts.Add(std::move(handler)); }
    void AddMove(std::function<void()> handler) { moves.Add(std::move(handler)); }

    engine::Panel& Panel() const { return *panel; }

    void Bind(Fields& fields) override;
    void OnCreate() override;
    void OnDisable() override;
    void OnAnimate() override;
    void OnLateUpdate() override;

protected:
    void OnDragDropStart() override;
    void OnDragDropMove(Vec2 step) override;
    void OnDragDropRelease(Node* surface) override;

private:
    // How far the window may stand from its start.
    struct Range
    {
        float least = 0, most = 0;
    };

    bool TakesDrag(Vec2 way) const override;
    bool Stop() override;
    bool Carries() const override { return false; }

    float Place() const { return panel->ClipOffset().y; } // of the window, from its start
    float Beyond() const;                                 // how far the window stands outside its range
    Range Measure() const;
    float Length() const { return panel->Height(); }
    float Stretched(float pull) const;
    float PullOf(float stretched) const;
    void Shift(float distance);
    void Roll(float seconds);
    void Spring(float seconds);
    void Glide(float seconds);

    Ref<engine::Panel> panel;
    Ref<Widget> content; // none: the room of all widgets below
    Handlers<> dragStarts, moves;
    float padding = 0; // room beyond the content at both ends
    bool loose = true; // without it there is neither momentum nor spring
    Range range;
    float length = 0;     // of the window, in the last frame
    float speed = 0;      // of the window, units a second
    float pulled = 0;     // by the finger, since the last frame
    float remembered = 0; // share of the speed's memory that the finger has filled
    float rolling = 0;    // what the mouse wheel has still to move
    bool gliding = false;
};

} // namespace engine
