/*
 * Plays clips and particles for a given number of frames and then looks at pixels, reported ends
 * or the particles themselves. Draw renders the scene into a surface of its own, one pixel a unit,
 * and At names the colour found there; both leave time as it is, which only Frames moves on. The
 * figures and their clips come from data files, so the expected places and frame counts depend on
 * those.
 */
#include "engine/motion/Figure.h"

#include "engine/draw/DrawList.h"
#include "engine/motion/Particles.h"
#include "Stage.h"

using engine::Affine;
using engine::Figure;
using engine::Particle;
using engine::Particles;
using engine::Rig;
using engine::Vec2;

class Figures : public Stage
{
protected:
    // Draws the scene into a picture of 100 x 100 pixels, one a unit, with the origin in its middle.
    void Draw()
    {
        engine::DrawList list;
        SDL_FillRect(surface.get(), nullptr, 0);
        // A renderer for this one picture, which draws straight into the surface and is destroyed
        // at the end of the function.
        const std::unique_ptr<SDL_Renderer, void (*)(SDL_Renderer*)> renderer(SDL_CreateSoftwareRenderer(surface.get()),
                                                                              SDL_DestroyRenderer);
        engine::Screen screen;
        screen.width = screen.height = 100;
        // Undoes the scale from world to screen, so that one unit becomes one pixel.
        world.Root().SetScale(1 / screen.WorldToPixels().x.x);
        list.Collect(world.Root(), screen);
        list.Render(*renderer);
        // The textures belong to the renderer about to be destroyed and must go before it; the
        // next Draw makes them anew.
        engine::Texture::ReleaseAll();
    }
    // Counts y upwards from the middle, while rows run downwards. A blended or unexpected colour
    // gives '?', so a place on a soft edge fits no expectation.
    char At(int x, int y) const
    {
        const auto* row = static_cast<const std::uint8_t*>(surface->pixels) + (50 - y) * surface->pitch;
        const auto pixel = reinterpret_cast<const std::uint32_t*>(row)[50 + x] & 0xFFFFFF;
        return pixel == 0xFF0000 ? 'R' : pixel == 0x0000FF ? 'B' : pixel == 0 ? '.' : '?';
    }

    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface{
        SDL_CreateRGBSurfaceWithFormat(0, 100, 100, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface};
    engine::Node& node = world.Root().AddChild("Figure");
    Figure& figure = node.Add<Figure>();
};

TEST_F(Figures, LimbsTurnAboutTheirPivotsAndTakeTheirChildrenAlong)
{
    // The arm hangs from (0, 30) down to (0, 10): first its red, then its blue part.
    figure.SetData("Arm");
    Draw();
    EXPECT_EQ(At(0, 25), 'R');
    EXPECT_EQ(At(0, 15), 'B');
    figure.Play("raise", false);
    Frames(8);
    Draw();
    EXPECT_EQ(At(-5, 30), 'R'); // a positive turn brings it to the left
    EXPECT_EQ(At(-15, 30), 'B');
    EXPECT_EQ(At(0, 15), '.');
    // Half a turn about the upright axis mirrors the figure: the blue part moves from -15 to 15.
    node.SetRotation({0, 180, 0});
    Draw();
    EXPECT_EQ(At(15, 30), 'B');
    node.SetRotation({0, 0, 0});
    Frames(5); // goes on with its next clip, which bends the lower part up
    Draw();
    EXPECT_EQ(At(-5, 30), 'R');
    EXPECT_EQ(At(-10, 38), 'B');
}

TEST_F(Figures, ARigTakesOverAnother)
{
    const auto& rig = Rig::Load("arms");
    EXPECT_NE(rig.Find("raise"), nullptr);
    EXPECT_EQ(rig.Find("rest")->duration, 2);
    Rig::Pose pose;
    std::vector<Affine> places;
    // Read takes the pose of the clip at time 1, and Place turns it into one matrix for each limb.
    // These lead from the drawing at rest to the moved one.
    rig.Read(rig.Find("raise"), 1, pose);
    rig.Place(pose, {}, places);
    const auto moved = places.at(2).Point({10, 20}); // five to the left in the turned arm: five up
    EXPECT_NEAR(moved.x, -10, 0.001f);
    EXPECT_NEAR(moved.y, 35, 0.001f);
    const auto hanging = places.at(3).Point({10, 36}); // straight below the hand
    EXPECT_NEAR(hanging.x, -20, 0.001f);
    EXPECT_NEAR(hanging.y, 24, 0.001f);
    // A rig asked for directly throws, while a figure with missing data only logs it and goes on.
    EXPECT_THROW(Rig::Load("none"), std::runtime_error);
}

TEST_F(Figures, EveryRunIsReportedUntilTheFigureIsInitialised)
{
    int ends = 0;
    figure.SetData("Arm");
    figure.OnComplete([&] { ++ends; });
    figure.Play("wave", true);
    Frames(16);
    // A repeated clip reports the end of each run, not just one at the stop.
    EXPECT_EQ(ends, 3);
    figure.Play("raise", false);
    Frames(25);
    EXPECT_EQ(ends, 4); // what follows by itself is no run of its own

    // At double speed the clip must end within 7 frames, and must still report that only once.
    figure.SetTimeScale(2);
    figure.Play("raise", false);
    Frames(7);
    EXPECT_EQ(ends, 5);
    // Also takes the handler away, so the repeated clip that follows reports to nobody.
    figure.Initialize();
    figure.Play("wave", true);
    Frames(10);
    EXPECT_EQ(ends, 5);
}

TEST_F(Figures, AHandlerMayPlayTheNextClip)
{
    std::string played;
    figure.SetData("Arm");
    figure.OnComplete(
        [&]
        {
            played += '.';
            // Called from inside the report of the clip that has just ended, so the figure must
            // not go on with the old clip afterwards. Lengths 1, 2 and 3 choose raise, wave and
            // raise; the three dots stand for the ends of wave, raise and wave.
            figure.Play(played.size() % 2 ? "raise" : "wave", false);
        });
    figure.Play("wave", false);
    Frames(22);
    EXPECT_EQ(played, "...");
}

TEST_F(Figures, WhatIsMissingIsLoggedOnceAndStillReportsItsEnd)
{
    int ends = 0;
    // The first two rounds lack the figure, the last two only the clip. That makes two different
    // faults, each met twice and logged once.
    for (const auto* data : {"Nobody", "Nobody", "Arm", "Arm"})
    {
        figure.SetData(data);
        figure.OnComplete([&] { ++ends; });
        figure.Play("dance", false);
        Draw();
        Frames(10);
    }
    // One end for each round, though the handler is set anew each time; handlers that piled up
    // would give more.
    EXPECT_EQ(ends, 4);
    EXPECT_EQ(errors.size(), 2u);
    figure.Play("");
    Frames(10);
    EXPECT_EQ(ends, 4);
}

TEST_F(Figures, ParticlesStopWhenNoneIsLeft)
{
    auto& built =
        Build(R"(<node active="false"><Particles atlas="Parts" sprite="red" burst="5" duration="0.2" life="0.5 0.5"
                            speed="0 0" size="10 10" fade="0"/></node>)");
    auto& particles = *built.Get<Particles>();
    // Nothing is thrown while the node is inactive.
    EXPECT_TRUE(particles.IsStopped());
    built.SetActive(true);
    EXPECT_FALSE(particles.IsStopped());
    Frames(1);
    std::array<Particle, 8> buffer{};
    ASSERT_EQ(particles.Read(buffer), 5);
    Draw();
    EXPECT_EQ(At(0, 0), 'R');

    // A particle with no time remaining is dropped when it is written back, so four of the five
    // are left.
    buffer[0].remaining = -1;
    buffer[1].position = {20, 0, 0};
    // Hands back only the part that Read has filled.
    particles.Write(std::span(buffer).first(5));
    EXPECT_EQ(particles.Read(buffer), 4);
    Draw();
    EXPECT_EQ(At(20, 0), 'R');
    // Throwing lasts 0.2 but each particle lives 0.5, so the system must go on until the last one
    // is gone.
    Frames(3);
    EXPECT_FALSE(particles.IsStopped());
    Frames(3);
    EXPECT_TRUE(particles.IsStopped());

    particles.SetMaxCount(3);
    particles.Play();
    Frames(1);
    // The limit of 3 holds against the burst of 5, and also when playing is asked for again.
    particles.Play(); // still throwing
    Frames(1);
    EXPECT_EQ(particles.Read(buffer), 3);
}

TEST_F(Figures, ABurstThatBeginsWithinAFrameIsThrownOnce)
{
    auto& built = Build(R"(<node active="false"><Particles atlas="Parts" sprite="red" burst="3"/></node>)");
    // The driver runs within each frame and switches the node on again and again. The burst must
    // neither be missed in the first frame nor repeated in the later ones.
    world.AddDriver("show", [&] { built.SetActive(true); });
    std::array<Particle, 8> buffer{};
    for (int frame = 0; frame < 3; ++frame)
    {
        Frames(1);
        EXPECT_EQ(built.Get<Particles>()->Read(buffer), 3);
    }
}

TEST_F(Figures, WhatWasThrownIntoTheWorldStaysThere)
{
    auto& built = Build(R"(<node x="10"><Particles atlas="Parts" sprite="blue" burst="1" duration="0.1" world="true"
                            direction="0" spread="0" speed="50 50" size="10 10" gravity="0"/></node>)");
    world.Root().SetScale(0.001f);
    Frames(1);
    // Moved after the throw; a particle tied to its node would follow to the left.
    built.SetPosition(-30, 0);
    Frames(2);
    std::array<Particle, 1> buffer{};
    ASSERT_EQ(built.Get<Particles>()->Read(buffer), 1);
    // It began at 10 * 0.001 = 0.01 in the world and has flown another 0.01 to the right since
    // then. Its size is scaled the same way, from 10 to 0.01.
    EXPECT_NEAR(buffer[0].position.x, 0.02f, 0.0001f);
    EXPECT_NEAR(buffer[0].size, 0.01f, 0.0001f);
}
