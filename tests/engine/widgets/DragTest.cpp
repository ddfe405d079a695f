/*
 * Drags an item over a drop area with the finger and reads from a log which start and which end it
 * was told. Drags that are broken off, or whose target vanishes, must still end once, with no
 * surface.
 */
#include "engine/widgets/DragItem.h"
#include "engine/widgets/DropArea.h"
#include "engine/widgets/Play.h"

using namespace engine;

namespace
{

// Writes down what happens to it.
class Food final : public DragItem
{
public:
    Vec2 DropPoint() const override { return Vec2{Host().ToWorld({0, hangs, 0})}; }

    std::string log;
    float hangs = 0;

protected:
    void OnDragDropStart() override { log += "start "; }
    void OnDragDropRelease(Node* surface) override
    {
        log += (surface ? surface->Name() : "none") + ' ';
        Host().SetActive(false); // handlers may hide the item
        Host().SetActive(true);
    }
};

class Drag : public Play
{
protected:
    // Depth 3 puts the item above the cell, so a finger that goes down where both lie takes the
    // item.
    Node& node = Box(ui, "food", {-200, 0}, {100, 100}, 3);
    Food& food = node.Add<Food>();
    Node& cell = Key(ui, "cell", {200, 0}, {150, 150});
};

} // namespace

TEST_F(Drag, TheItemFollowsTheFingerAndFindsTheSurfaceBelow)
{
    std::string visits;
    DropArea::Of(cell).AddOver([&](Node&) { visits += "over "; });
    DropArea::Of(cell).AddOut([&](Node&) { visits += "out "; });

    // Taken 10 units beside its middle, the item keeps that distance: the finger ends at 210, the
    // item at 200.
    Pull({-190, 10}, {210, 10});
    EXPECT_NEAR(node.Position().x, 200, 0.01f);
    EXPECT_EQ(visits, "over ");
    finger.Up(Pixel({210, 10}));
    EXPECT_EQ(food.log, "start cell ");
    EXPECT_EQ(visits, "over out ");
    EXPECT_NEAR(node.Position().x, 200, 0.01f);

    Pull({200, 0}, {200, 600});
    finger.Up(Pixel({200, 600}));
    EXPECT_EQ(food.log, "start cell start none ");
    EXPECT_EQ(taps, "");
}

TEST_F(Drag, WhatHangsAboveTheFingerFallsWhereItHangs)
{
    food.hangs = 100;
    std::string visits;
    DropArea::Of(cell).AddOver([&](Node&) { visits += "over "; });
    // The cell reaches from -75 to 75, so the finger at -150 misses it. The drop point hangs 100
    // higher, at -50, and hits.
    Pull({-200, 0}, {200, -150});
    EXPECT_EQ(visits, "over ");
    finger.Up(Pixel({200, -150}));
    EXPECT_EQ(food.log, "start cell ");
}

TEST_F(Drag, EachStartHasOneEnd)
{
    // Begins a drag, breaks it off in the given way, and then moves and lifts the finger as if
    // nothing had happened, which must not add a second end.
    const auto lose = [this](const std::function<void()>& how)
    {
        food.log.clear();
        node.SetPosition(-200, 0);
        Pull({-200, 0}, {200, 0});
        how();
        finger.Move(Pixel({200, 10}));
        finger.Up(Pixel({200, 10}));
        return food.log;
    };
    EXPECT_EQ(lose([&] { finger.Cancel(); }), "start none ");
    EXPECT_EQ(lose([&] { node.SetActive(false); }), "start none ");
    node.SetActive(true);
    EXPECT_EQ(lose([&] { food.SetEnabled(false); }), "start none ");
    food.SetEnabled(true);
    // Comes last, as the other cases need the node again.
    EXPECT_EQ(lose([&] { node.Destroy(); }), "start none ");
}

TEST_F(Drag, ATargetThatIsGoneIsNotFound)
{
    Pull({-200, 0}, {200, 0});
    cell.Destroy();
    Frames(1);
    finger.Up(Pixel({200, 0}));
    EXPECT_EQ(food.log, "start none ");
}
