/*
 * Drives scrolling views with a finger and a wheel and reads how far the content has gone. A pull
 * runs frame by frame, which gives it a speed; lifting the finger lets the view glide, and
 * settling runs frames until it rests. Going down makes the offset negative while the node moves
 * up by as much. Taps write down the row they hit, so they also tell where the rows are and
 * whether a touch counted as a tap.
 */
#include <set>

#include "engine/widgets/Play.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/WrapList.h"

using namespace engine;

namespace
{

// A window of 600 x 1000 over ten rows of 200 units, the first at its upper edge: it can go 1000 units down.
class Scroll : public Play
{
protected:
    // Row 0 has its middle at 400 and its upper edge at 500, the edge of the window. Row 9 ends at
    // -1500, which is 1000 below the window's lower edge at -500.
    Scroll()
    {
        node.Add<Panel>().SetSize(600, 1000);
        view = node.Add<ScrollView>();
        rows.SetPosition(0, 400);
        for (int i = 0; i < 10; ++i)
            Key(rows, std::to_string(i), {0, -200.0f * static_cast<float>(i)}, {500, 200});
        Frames(1);
    }

    float Offset() const { return node.Get<Panel>()->ClipOffset().y; }
    // Ten seconds at 60 frames a second.
    void Settle() { Frames(600, 1.0f / 60); }

    Node& node = ui.AddChild("Scroll");
    Node& rows = node.AddChild("Rows");
    Ref<ScrollView> view;
};

} // namespace

TEST_F(Scroll, AFingerThatMovesScrollsAndOneThatStaysTaps)
{
    int starts = 0, moves = 0;
    view->AddDragStart([&] { ++starts; });
    view->AddMove([&] { ++moves; });

    Tap({0, 190});
    // Row 1 reaches from 100 to 300, so it lies under 190.
    EXPECT_EQ(taps, "1 ");
    Pull({0, 0}, {0, 300}, 30);
    EXPECT_EQ(starts, 1);
    EXPECT_NEAR(Offset(), -290, 11); // the finger's first units only told that it moves
    EXPECT_NEAR(node.Position().y, -Offset(), 0.01f);
    Frames(30, 1.0f / 60); // it rests before it leaves
    finger.Up(Pixel({0, 300}));
    const float rest = Offset();
    Settle();
    EXPECT_NEAR(Offset(), rest, 1);
    EXPECT_GT(moves, 20);
    EXPECT_EQ(taps, "1 ");

    Tap({0, 190}); // row 2 or 3 has come up here
    EXPECT_EQ(taps, "1 2 ");
    Tap({0, 600}); // outside the window
    EXPECT_EQ(taps, "1 2 ");
}

TEST_F(Scroll, TheMouseWheelMovesWhatLiesUnderItAtOnce)
{
    finger.Wheel(Pixel({0, 0}), -1);
    finger.Wheel(Pixel({0, 0}), 0); // sideways
    Frames(9, 1.0f / 60);
    // Row 4 lies between -500 and -300, so it is at the middle of the screen once the offset has
    // passed -300. The tap there must not end the movement, which goes on to about -350.
    EXPECT_LT(Offset(), -300);
    Tap({0, 0}); // row 4 has come up here, and stays
    Settle();
    EXPECT_EQ(taps, "4 ");
    EXPECT_NEAR(Offset(), -350, 35);
    taps.clear();
    finger.Wheel(Pixel({0, 600}), -1); // outside the window
    Settle();
    EXPECT_NEAR(Offset(), -350, 35);
    finger.Wheel(Pixel({0, 0}), 5);
    Settle();
    EXPECT_EQ(Offset(), 0);
    EXPECT_EQ(taps, "");
}

TEST_F(Scroll, ItGlidesOnAndSpringsBackFromItsEnds)
{
    // 50 units a frame, or 3000 a second, so the view still has speed when the finger leaves.
    Pull({0, 0}, {0, 150}, 3);
    finger.Up(Pixel({0, 150}));
    const float left = Offset();
    Frames(10, 1.0f / 60);
    EXPECT_LT(Offset(), left - 100);

    // A finger stops it, and that is no tap.
    Tap({0, 0});
    EXPECT_EQ(taps, "");
    const float stopped = Offset();
    Settle();
    EXPECT_NEAR(Offset(), stopped, 1);

    Pull({0, 400}, {0, -450}, 40);
    EXPECT_GT(Offset(), 20);
    EXPECT_LT(Offset(), 400) << "beyond the end it follows more slowly";
    finger.Move(Pixel({0, 400}));
    // What the finger went beyond the end is remembered and not lost: back where it began, the
    // view is back too.
    EXPECT_NEAR(Offset(), stopped, 30) << "and comes back with the finger";
    finger.Move(Pixel({0, -450}));
    finger.Up(Pixel({0, -450}));
    Settle();
    EXPECT_EQ(Offset(), 0);

    // Four pulls of 800 units are far more than the 1000 there are, so the view must stop at its
    // end.
    for (int i = 0; i < 4; ++i)
    {
        Pull({0, -400}, {0, 400}, 4);
        finger.Up(Pixel({0, 400}));
    }
    Settle();
    EXPECT_NEAR(Offset(), -1000, 0.01f);
    node.Get<Panel>()->SetSize(600, 1400);
    Frames(1);
    // The window's lower edge has gone from -500 to -700. The rows end at -1500, which leaves 800.
    EXPECT_NEAR(Offset(), -800, 0.01f) << "a taller window has no room beyond the last row either";
}

TEST_F(Scroll, WhatFitsStandsStillAndASwipeOverItIsNoTap)
{
    // Five rows of 200 fill the window of 1000 exactly, which leaves nothing to scroll.
    for (int i = 5; i < 10; ++i)
        rows.Find(std::to_string(i))->SetActive(false);
    Pull({0, 0}, {0, 60}, 3);
    EXPECT_EQ(Offset(), 0);
    finger.Up(Pixel({0, 60}));
    Settle();
    EXPECT_EQ(Offset(), 0);
    EXPECT_EQ(taps, "");
}

TEST_F(Scroll, AShortFlickGoesAsFarAsALongOne)
{
    // The same speed over 200 and over 600 units; the glide must depend on the speed and not on
    // the length of the pull.
    for (const int frames : {4, 12})
    {
        view->ResetPosition();
        const float end = 50 * static_cast<float>(frames); // 3000 units a second
        Pull({0, 0}, {0, end}, frames);
        finger.Up(Pixel({0, end}));
        const float left = Offset();
        Frames(15, 1.0f / 60);
        EXPECT_NEAR(Offset() - left, -590, 90) << frames;
    }
}

TEST_F(Scroll, AFlickGlidesOnWhereASlowMachineSeesItInASingleFrame)
{
    finger.Down(Pixel({0, 0}));
    // No frame runs between these calls, so the speed has to come from the moves themselves. The
    // first 50 units show that the finger moves; the other 200 within a frame of 1/15 second make
    // 3000 a second.
    finger.Move(Pixel({0, 50}));
    finger.Move(Pixel({0, 250}));
    finger.Up(Pixel({0, 250}));
    const float left = Offset();
    Frames(4, 1.0f / 15);
    EXPECT_NEAR(Offset() - left, -620, 90); // 3000 units a second

    finger.Down(Pixel({0, 0}));
    finger.Move(Pixel({0, -50}));
    finger.Move(Pixel({0, -250}));
    const float hidden = Offset();
    // Hidden with the finger still down and the view in motion: the speed must be dropped, not
    // kept for later.
    node.SetActive(false);
    node.SetActive(true);
    Frames(4, 1.0f / 15);
    EXPECT_EQ(Offset(), hidden) << "but not when it comes back";
}

TEST_F(Scroll, CodeMovesItAtOnceAndEndsItsMovement)
{
    view->MoveRelative({0, 700, 0});
    EXPECT_EQ(node.Position().y, 700);
    EXPECT_EQ(Offset(), -700);
    view->ResetPosition();
    EXPECT_EQ(node.Position(), Vec3(0, 0, 0));

    // A handler that keeps the view in its place wins over the finger and the momentum.
    view->AddMove(
        [&]
        {
            // At an offset of -300 this moves by -250, back to -50. There the condition no longer
            // holds, so the handler's own move cannot set it off again.
            if (Offset() < -50)
                view->MoveRelative({0, Offset() + 50, 0});
        });
    Pull({0, 0}, {0, 300}, 3);
    EXPECT_NEAR(Offset(), -50, 0.01f);
    finger.Up(Pixel({0, 300}));
    Frames(10, 1.0f / 60);
    EXPECT_NEAR(Offset(), -50, 0.01f);
    // A touch on a gliding view would stop it and be no tap, so the tap shows that the speed is
    // gone as well.
    Tap({0, 190});
    EXPECT_EQ(taps, "1 ") << "nothing moves any more";

    view->SetEnabled(false);
    Pull({0, 0}, {0, -40}, 3);
    finger.Up(Pixel({0, -40}));
    EXPECT_NEAR(Offset(), -50, 0.01f);
}

TEST_F(Scroll, ASwipeToTheSideMovesAndTapsNothing)
{
    // 300 units to the side and 20 up: a swipe that is neither a scroll nor a tap, though it began
    // on row 1.
    Pull({100, 200}, {-200, 220}, 30);
    finger.Up(Pixel({-200, 220}));
    Settle();
    EXPECT_EQ(Offset(), 0);
    EXPECT_EQ(taps, "");

    // 50 to the side and 10 up is still little enough for a tap.
    Pull({100, 200}, {50, 210}, 3); // a finger that rolls
    finger.Up(Pixel({50, 210}));
    EXPECT_EQ(taps, "1 ");
}

TEST_F(Play, OneThatIsNotLooseKeepsToTheFinger)
{
    // The sea reaches from 500 to -1500, so this view has the same 1000 units to go as the rows
    // above.
    auto& map = Build(R"(<node name="Map"><Panel width="600" height="1000"/><ScrollView loose="false"/>
        <node name="Sea" y="-500"><Widget width="600" height="2000"/></node></node>)");
    const auto offset = [&] { return map.Get<Panel>()->ClipOffset().y; };

    Pull({0, 0}, {0, 150}, 3);
    finger.Up(Pixel({0, 150}));
    const float left = offset();
    EXPECT_LT(left, -50);
    Frames(60, 1.0f / 60);
    // No glide after the finger has left, though the pull was as fast as one that makes a loose
    // view run on.
    EXPECT_EQ(offset(), left);
    Pull({0, 400}, {0, -400});
    EXPECT_EQ(offset(), 0) << "at its end, while the finger goes on";
    finger.Up(Pixel({0, -400}));
}

TEST_F(Play, FewRowsShowALongList)
{
    auto& scroll = Build(R"(<node><Panel width="600" height="1000"/><ScrollView/>
        <node name="Rows" y="400"><WrapList row-height="200"/></node></node>)");
    auto& rows = scroll.Child(0);
    // Seven nodes have to serve fifty places: the window shows five whole rows, or six when it
    // stands between two.
    for (int i = 0; i < 7; ++i)
        Box(rows, std::to_string(i), {0, 0}, {500, 200}).SetActive(false);
    Frames(1);
    for (const auto& row : rows.Children()) // the first entries have come
        row->SetActive(true);
    std::string places;
    auto& list = *rows.Get<WrapList>();
    // Places count downwards from 0 to -49, and place -7 stands at y = -1400. The binder turns the
    // sign round for the names.
    list.SetRange(-49, 0);
    list.SetBinder(
        [&](Node& row, int, int place)
        {
            row.SetName(std::to_string(-place));
            places += std::to_string(place) + ' ';
        });

    auto& view = *scroll.Get<ScrollView>();
    view.MoveRelative({0, 450, 0}); // places 2 to 7 can be seen now
    Frames(1);
    // The seven nodes held places 0 to 6. After 450 units rows 2 to 7 are in sight, so the node of
    // row 0 moves to the end, and it is the one that is bound anew.
    EXPECT_EQ(places, "-7 ");
    EXPECT_EQ(rows.Child(0).Position().y, -1400);

    // As far as a finger can go.
    for (int i = 0; i < 40; ++i)
    {
        Pull({0, -400}, {0, 400}, 3);
        finger.Up(Pixel({0, 400}));
    }
    Frames(300, 1.0f / 60);
    EXPECT_NEAR(scroll.Position().y, 50 * 200 - 1000, 0.1f);
    // A set drops duplicates, so seven different numbers prove that no place is shown by two
    // nodes.
    std::set<int> shown;
    for (const auto& row : rows.Children())
    {
        shown.insert(std::stoi(row->Name()));
        EXPECT_EQ(row->Position().y, -200.0f * static_cast<float>(std::stoi(row->Name())));
    }
    EXPECT_EQ(shown, (std::set{43, 44, 45, 46, 47, 48, 49}));

    view.ResetPosition();
    Frames(1);
    // The way back is 9000 units in one step, far more than the seven nodes cover, and still each
    // of these must find its first place again.
    EXPECT_EQ(rows.Child(0).Name(), "0");
    EXPECT_EQ(rows.Child(6).Name(), "6");
}
