/*
 * Builds small scenes of plain coloured squares, draws them into memory and checks pixels, taps
 * and the number of draw calls. Tiles and windows hang in the node tree; Show collects them into
 * the list, which then serves both the picture and the search for what was tapped. A test
 * therefore has to call Show after each change before it looks at either. What a component changes
 * in its DrawContext also holds for the nodes below it, and the clipping test rests on that.
 */
#include "engine/draw/DrawList.h"

#include <SDL_image.h>

#include "engine/draw/Canvas.h"
#include "engine/draw/Shapes.h"
#include "engine/Folder.h"

using namespace engine;

namespace
{

// The colour is 0xAARRGGBB, so the top byte decides how much shows through. The surface is handed
// to the Texture and not freed here.
Texture Plain(unsigned color)
{
    auto* pixels = SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_FillRect(pixels, nullptr, color);
    return Texture(pixels);
}

// A square of one picture that takes taps.
class Tile : public Component
{
public:
    // Has to be set before the first drawing, since OnDraw dereferences it; AddTile sees to that.
    Texture* texture = nullptr;
    Look look = Look::Normal;
    int sortingOrder = 0, panelDepth = 0, depth = 0;
    // Half a side in design units; 100 makes a square of 20 x 20 pixels on the canvas.
    float half = 100;
    // A broken tile throws in the middle of its drawing; a plain one takes its colour from a
    // single point of the texture.
    bool broken = false, isPlain = false;

    void OnDraw(DrawContext& context) override
    {
        context.sortingOrder = sortingOrder;
        context.panelDepth = panelDepth;
        // Registered before anything is drawn and whatever the alpha, so a tile that cannot be
        // seen still takes taps.
        context.list.Touch(context, depth, *this, {-half, -half, half, half});
        const auto quad = context.list.Quads(context, depth, *texture, look, 1);
        // Thrown when the quad is already reserved but its corners are not yet filled, the worst
        // moment for the list.
        if (broken)
            throw std::runtime_error("broken tile");
        const Vec2 corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
        const auto shade = static_cast<Uint8>(255 * context.alpha);
        for (std::size_t i = 0; i < 4; ++i)
        {
            // Maps 0..1 to -half..half before the node's matrix is applied: with half = 100 the
            // corner (1, 0) becomes (100, -100).
            const auto point = context.matrix.Point((corners[i] * 2.0f - 1.0f) * half);
            // The plain point is pixel (2, 2) of a 2048 x 1024 page, the same for all four
            // corners, so the size of the tile cannot move it to another pixel.
            quad[i] = {{point.x, point.y},
                       {255, 255, 255, shade},
                       isPlain ? SDL_FPoint{2.0f / 2048, 2.0f / 1024} : SDL_FPoint{corners[i].x, corners[i].y}};
        }
    }
};

class Window : public Component
{
public:
    Rect area;
    float alpha = 1;

    void OnDraw(DrawContext& context) override
    {
        // The area is brought through the matrix first, as the clip is kept in the coordinates the
        // matrix leads to. Cutting can only make it smaller, so nested windows never widen it.
        context.clip = context.clip.Cut(context.matrix.Bounds(area));
        context.alpha *= alpha;
    }
};

// Hides what lies below depth 1.
class Lid : public Component
{
public:
    void OnDraw(DrawContext& context) override { context.list.Cover(context, 1, {-150, -150, 150, 150}); }
};

class DrawListTest : public Canvas
{
protected:
    Tile& AddTile(Node& parent, Texture& texture, float x = 0, float y = 0)
    {
        auto& tile = Add(parent, x, y).Add<Tile>();
        tile.texture = &texture;
        return tile;
    }

    // Turns design units into pixels as At does, but without rounding: (50, 0) becomes (59, 96).
    // Null means that nothing was found there.
    Component* TappedAt(float x, float y)
    {
        Component* tapped = nullptr;
        list.VisitTouched({width / 2 + x / 10, height / 2 - y / 10},
                          [&](Component* component)
                          {
                              tapped = component;
                              return true;
                          });
        return tapped;
    }

    Texture red = Plain(0xFFFF0000), green = Plain(0xFF00FF00), blue = Plain(0xFF0000FF);
};

} // namespace

TEST_F(DrawListTest, WhatLiesOnTopIsSeenAndTapped)
{
    // The changes below add up, so each one has to outrank all those made before it: the panel
    // depth of the second tile wins although the first still has the higher widget depth.
    const auto expectOnTop = [&](const Tile& tile, unsigned color, const char* why)
    {
        Show();
        EXPECT_EQ(At(0, 0), color) << why;
        EXPECT_EQ(TappedAt(0, 0), &tile) << why;
    };
    auto& first = AddTile(root, red);
    auto& second = AddTile(root, green);
    expectOnTop(second, 0x00FF00, "later in the tree");
    first.depth = 1;
    expectOnTop(first, 0xFF0000, "widget depth");
    second.panelDepth = 1;
    expectOnTop(second, 0x00FF00, "panel depth");
    first.sortingOrder = 1;
    expectOnTop(first, 0xFF0000, "sorting order");
    // A width of zero takes the tile out of picture and taps alike, although its sorting order is
    // still the highest.
    first.Host().SetScale({0, 1, 1});
    expectOnTop(second, 0x00FF00, "nothing left of it");
    second.SetEnabled(false);
    Show();
    EXPECT_EQ(At(0, 0), 0u);
    EXPECT_EQ(TappedAt(0, 0), nullptr);
}

TEST_F(DrawListTest, JoinsWhatMayBeDrawnTogether)
{
    // The squares touch but do not overlap, and each blue one lies only on its own red one. All
    // red ones may thus be drawn first and all blue ones after them, in two calls.
    for (int i = 0; i < 8; ++i)
    {
        AddTile(root, red, -400, -800 + 200 * static_cast<float>(i));            // side by side
        AddTile(root, blue, -400, -800 + 200 * static_cast<float>(i)).half = 50; // each on a tile
    }
    Show();
    EXPECT_EQ(list.DrawCalls(), 2);
    EXPECT_EQ(At(-400, -600), 0x0000FFu);
    EXPECT_EQ(At(-330, -600), 0xFF0000u);

    // The first red tile can join the earlier red ones. The last must stay above the green one,
    // which must stay above the first, so green and the last red need a call each: 2 + 2 = 4.
    AddTile(root, red, 300, 0);
    AddTile(root, green, 350, 0);
    AddTile(root, red, 400, 0); // covers the green one
    Show();
    EXPECT_EQ(list.DrawCalls(), 4);
    EXPECT_EQ(At(270, 0), 0x00FF00u);
    EXPECT_EQ(At(350, 0), 0xFF0000u);

    // Each is only two pixels wide, and their order must still survive the joining.
    for (auto* color : {&red, &green, &red}) // small ones, too
        AddTile(root, *color, 300, 500).half = 10;
    Show();
    EXPECT_EQ(At(300, 500), 0xFF0000u);
}

TEST_F(DrawListTest, LeavesOutWhatIsCovered)
{
    // The red square in the middle reaches 100 units each way, the lid 150, so it is hidden
    // completely and the black ground shows.
    auto& lid = Add(root).Add<Lid>();
    AddTile(root, red);
    AddTile(root, red, 300, 0); // a part of it looks out
    Show();
    EXPECT_EQ(At(-50, 0), 0u);
    EXPECT_EQ(At(250, 0), 0xFF0000u);
    // Lies at the lid's own depth, and the lid hides only what is below that.
    AddTile(root, green).depth = 1;
    lid.Host().SetRotation({0, 0, 20}); // its corners leave something free
    Show();
    EXPECT_EQ(At(0, 0), 0x00FF00u);
    EXPECT_EQ(list.DrawCalls(), 2);
}

TEST_F(DrawListTest, ClipsAndDropsWhatCannotBeSeen)
{
    auto& window = Add(root).Add<Window>();
    window.area = {-200, -200, 0, 200};
    auto& tile = AddTile(window.Host(), red);
    // Spans 200 to 400 and so lies wholly outside the window, which ends at 0. The blue tile is
    // far above the screen, whose edge is at 960; only one draw call is left.
    AddTile(window.Host(), green, 300, 0);
    AddTile(root, blue, 0, 3000);
    Show();
    EXPECT_EQ(At(-50, 0), 0xFF0000u);
    EXPECT_EQ(At(50, 0), 0u);
    EXPECT_EQ(TappedAt(-50, 0), &tile);
    EXPECT_EQ(TappedAt(50, 0), nullptr);
    EXPECT_EQ(list.DrawCalls(), 1);

    window.alpha = 0;
    Show();
    EXPECT_EQ(list.DrawCalls(), 0);
    EXPECT_EQ(TappedAt(-50, 0), &tile); // unseen is not switched off
}

TEST_F(DrawListTest, ShowsPicturesInFourLooks)
{
    auto half = Plain(0x80FF0000);
    // Red at 0x80 over blue. Normal keeps 0x7F of the blue; White adds 0x80 to each channel, so
    // blue is full again; Light adds red and takes nothing from the blue.
    const struct
    {
        Look look;
        unsigned overBlue;
    } cases[] = {{Look::Normal, 0x80007F}, {Look::Gray, 0x3B2DBB}, {Look::White, 0x8080FF}, {Look::Light, 0x8000FF}};
    AddTile(root, blue);
    auto& tile = AddTile(root, half);
    for (const auto& [look, overBlue] : cases)
    {
        tile.look = look;
        Show();
        // Compares channel by channel, since blending may round by a step or two.
        for (const int shift : {0, 8, 16})
            EXPECT_NEAR(At(0, 0) >> shift & 255, overBlue >> shift & 255, 2) << static_cast<int>(look) << ' ' << shift;
    }
}

TEST_F(DrawListTest, ShowsLargePicturesTurnedAndMirrored)
{
    auto* pixels = SDL_CreateRGBSurfaceWithFormat(0, 1024, 1024, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_FillRect(pixels, nullptr, 0xFFFF0000);
    const SDL_Rect rightHalf{512, 0, 512, 1024};
    SDL_FillRect(pixels, &rightHalf, 0xFF00FF00);
    Texture halves(pixels);
    auto& tile = AddTile(root, halves);
    tile.half = 6000;
    tile.Host().SetRotation({0, 0, 30});
    Show();
    // The border between the halves is turned by 30 degrees. A point is green if x * cos 30 + y *
    // sin 30 is positive: (300, 170) gives about 345, while (-300, 480) gives -20, only two pixels
    // from the border.
    EXPECT_EQ(At(300, 170), 0x00FF00u);
    EXPECT_EQ(At(-300, -170), 0xFF0000u);
    EXPECT_EQ(At(-300, 480), 0xFF0000u);
    EXPECT_EQ(At(300, -480), 0x00FF00u);
    tile.Host().SetRotation({0, 180, 0});
    Show();
    EXPECT_EQ(At(-300, 0), 0x00FF00u);
    EXPECT_EQ(At(300, 0), 0xFF0000u);
}

TEST_F(DrawListTest, GroundsMayBeMuchLargerThanALargeScreen)
{
    auto* pixels = SDL_CreateRGBSurfaceWithFormat(0, 2048, 1024, 32, SDL_PIXELFORMAT_ARGB8888);
    // Only these 4 x 4 pixels are red, so a sample that strays from the point of a plain tile
    // shows up as another colour.
    const SDL_Rect corner{0, 0, 4, 4};
    SDL_FillRect(pixels, &corner, 0xFFFF0000);
    Texture page(pixels);
    auto& ground = AddTile(root, page, 0, -960);
    ground.half = 4000;
    ground.isPlain = true;
    Graphics large{1536, 2048};
    list.Collect(world.Root(), large.View());
    picture = large.Take(list);
    // Top, middle and bottom row, each at the last column, where an error over the long distance
    // would be largest.
    for (const int row : {0, 1024, 2047})
    {
        const auto* line = static_cast<const char*>(picture->pixels) + row * picture->pitch;
        EXPECT_EQ(reinterpret_cast<const unsigned*>(line)[1535] & 0xFFFFFF, 0xFF0000u) << row;
    }
}

TEST_F(DrawListTest, FaultsAndResetsLeaveTheRestAsItWas)
{
    AddTile(root, red);
    AddTile(root, green).broken = true;
    Texture missing("no-such-file.png", {8, 8});
    AddTile(root, missing);
    for (int i = 0; i < 2; ++i)
    {
        Show();
        EXPECT_EQ(At(0, 0), 0xFF0000u);
        // After this event the textures of the renderer are lost, so the second round passes only
        // if the red one is made again.
        SDL_Event reset{};
        reset.type = SDL_RENDER_DEVICE_RESET;
        graphics.Handle(reset);
    }
    ASSERT_EQ(errors.size(), 3u); // the broken tile in each frame, the missing picture once
    EXPECT_NE(errors[0].find("broken tile"), std::string::npos);
}

TEST_F(DrawListTest, DimsAllButAHole)
{
    struct Dim : Component
    {
        void OnDraw(DrawContext& context) override
        {
            DrawDim(context, 1, {-540, -960, 540, 500}, {200, 100}, 150, {0, 0, 0, 255});
        }
    };
    AddTile(root, red).half = 1000;
    Add(root).Add<Dim>();
    Show();
    EXPECT_EQ(At(200, 100), 0xFF0000u);
    // 130 units from the centre of the hole, inside its radius of 150; the next point is 170 away
    // and dark. The last one lies above the dimmed area, which ends at 500.
    EXPECT_EQ(At(200, 230), 0xFF0000u);
    EXPECT_EQ(At(200, 270), 0u);
    EXPECT_EQ(At(-530, -950), 0u);
    EXPECT_EQ(At(0, 600), 0xFF0000u);
}

TEST_F(DrawListTest, SavesThePicture)
{
    AddTile(root, red);
    Show();
    const Folder folder;
    const auto file = folder.path / "picture.png";
    graphics.Save(list, file);
    const Graphics::Picture saved(IMG_Load(file.c_str()));
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->w, width);
    EXPECT_EQ(saved->h, height);
    // A file cannot serve as a folder, so the writing must fail and be reported.
    EXPECT_THROW(graphics.Save(list, file / "below-a-file.png"), std::runtime_error);
}
