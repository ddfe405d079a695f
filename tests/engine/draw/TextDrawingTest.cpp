/*
 * Draws real glyphs into the memory canvas and judges them by single pixels or by counts of bright
 * and half-bright ones. A Writing arranges its text once in Write and draws the finished layout in
 * each frame, so paint and scale may change without a new layout. The fonts and their glyph pages
 * are shared by all tests, which is why some wait until the count of pages has settled. Glyphs are
 * given up over frames, so the number of frames drawn matters as much as the text.
 */
#include "engine/draw/TextDrawing.h"

#include "engine/draw/Canvas.h"

using namespace engine;

namespace
{

class Writing : public Component
{
public:
    TextLayout layout;
    TextPaint paint;

    // No width is set, so the text breaks only at its own line ends. Paint is left as it is.
    void Write(std::string_view text, float size)
    {
        TextStyle style;
        style.font = &Fonts::Instance().Find("Main");
        style.size = size;
        layout.Arrange(text, style);
    }

    void OnDraw(DrawContext& context) override
    {
        // The layout begins at its upper left corner and runs downwards; shifting it left by half
        // its width and up by half its height centres it on the node.
        drawing.Draw(context, 0, layout, Vec2{-layout.RoomWidth(), layout.Size().y} / 2.0f, paint);
    }

private:
    // Kept from frame to frame together with the layout it draws.
    TextDrawing drawing;
};

class TextDrawingTest : public Canvas
{
protected:
    // How many pixels of the picture are bright, dark or neither.
    struct Tones
    {
        int bright = 0, dark = 0, between = 0;
    };
    // Needs a picture, so Show comes first.
    Tones Count() const
    {
        Tones tones;
        for (int y = 0; y < picture->h; ++y)
        {
            for (int x = 0; x < picture->w; ++x)
            {
                // Byte 1 of a 0xAARRGGBB pixel is green in little-endian memory. For white on
                // black one channel tells enough.
                const auto green = static_cast<const Uint8*>(picture->pixels)[y * picture->pitch + x * 4 + 1];
                ++(green > 220 ? tones.bright : green < 35 ? tones.dark : tones.between);
            }
        }
        return tones;
    }

    // The base class is built first, so its root is there when this node is added.
    Writing& writing = Add(root).Add<Writing>();
};

} // namespace

TEST_F(TextDrawingTest, DrawsLettersWithOutlineInTheirColors)
{
    writing.paint.outline = 60;
    writing.paint.effect = {1, 0, 0, 1};
    writing.paint.color = {0, 1, 0, 1};
    writing.Write("I[0000FF]I[-]", 800);
    Show();
    const auto& letters = writing.layout.Characters();
    // Layout places count from the left edge, At from the centre: a letter from 0 to 200 in a room
    // of 400 has its middle at -100.
    const auto middle = [&](int i)
    {
        return (letters[static_cast<std::size_t>(i)].left + letters[static_cast<std::size_t>(i)].right -
                writing.layout.RoomWidth()) /
               2;
    };
    EXPECT_EQ(At(middle(0), 0), 0x00FF00u);
    EXPECT_EQ(At(middle(1), 0), 0x0000FFu);
    EXPECT_EQ(At(0, 0), 0xFF0000u); // the outlines meet between them
    EXPECT_EQ(At(0, 700), 0u);

    writing.paint.look = Look::White;
    Show();
    // The look outweighs the letter's own colour from the markup, which was blue before.
    EXPECT_EQ(At(middle(1), 0), 0xFFFFFFu);

    writing.paint.shown = 1; // the second letter keeps its place and is not there yet
    writing.paint.outline = 0;
    Show();
    EXPECT_EQ(At(middle(0), 0), 0xFFFFFFu);
    EXPECT_EQ(At(middle(1), 0), 0u);
}

// What is behind the label must not show through its eights, nor where strokes nearly meet.
TEST_F(TextDrawingTest, OutlineClosesNarrowHoles)
{
    struct Case
    {
        const char* letter;
        // How wide the outline is, and the column in which the hole is looked for.
        float outline, x;
        bool isClosed;
    };
    writing.paint.effect = {1, 0, 0, 1};
    for (const auto& [letter, outline, x, isClosed] :
         {Case{"8", 100, 0, true}, {"C", 80, 34, true}, {"D", 60, 0, true}, {"D", 30, 0, false}})
    {
        writing.paint.outline = outline;
        writing.Write(letter, 800);
        Show();
        bool isOpen = false;
        // Goes up the column pixel by pixel, ten units each. Letter and outline are both coloured,
        // so black can only be the ground behind them.
        for (float y = -240; y <= 240; y += 10)
            isOpen = isOpen || At(x, y) == 0u;
        // Exactly one of the two must hold. The D with the thin outline has to stay open, which
        // shows that holes are not simply filled.
        EXPECT_NE(isOpen, isClosed) << letter << outline;
    }
}

TEST_F(TextDrawingTest, FindsEachCharacterInTheChainOfFiles)
{
    for (const std::string_view text : {"Q", "Ж", "字"})
    {
        writing.Write(text, 900);
        Show();
        EXPECT_GT(Count().bright, 200) << text;
    }
    const auto& font = Fonts::Instance().Find("Main");
    EXPECT_FALSE(font.Has(U'김'));
    // Compares addresses: both must lead to the very same glyph.
    EXPECT_EQ(&font.Find(U'김', 40, 0), &font.Find(U'\uFFFD', 40, 0)) << "no other letter stands for a missing one";
    EXPECT_EQ(font.Advance(U'\u200D'), 0) << "what joins emojis";

    // Asked twice so that the single error proves the missing font is logged once.
    Fonts::Instance().Find("NoSuchFont").Advance('a');
    EXPECT_EQ(Fonts::Instance().Find("NoSuchFont").Advance('a'), 0);
    EXPECT_EQ(errors.size(), 1u);
}

// A window that bounces in must not leave the glyphs of all its sizes behind, and stands sharp in the end.
TEST_F(TextDrawingTest, MovingTextReusesGlyphs)
{
    writing.Write("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 400);
    for (int i = 0; i < 40; ++i) // until the glyphs that another test has left are gone
        Show();
    const auto pages = Fonts::Instance().Pages().Count();
    for (int i = 0; i < 400; ++i)
    {
        // Grows from 1 to almost 5 times the size, a new one in each frame; glyphs made for each
        // would need more pages.
        root.SetScale((1 + static_cast<float>(i) / 100) / Screen::unitsPerWorld);
        Show();
    }
    EXPECT_EQ(Fonts::Instance().Pages().Count(), pages);

    writing.Write("HHH", 100);
    root.SetScale(3.3f / Screen::unitsPerWorld);
    Show();
    // The first frame after a change of size may stretch glyphs, which leaves many half-bright
    // edge pixels. The second finds the size at rest and must have fewer.
    const int moving = Count().between;
    Show();
    EXPECT_LT(Count().between, moving);
}

TEST_F(TextDrawingTest, AResizedWindowKeepsNoGlyphsOfOtherSizes)
{
    writing.Write("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 400);
    auto screen = graphics.View();
    std::size_t most = 0;
    for (int i = 0; i < 430; ++i)
    {
        // From 108 to 900 in steps of 2 takes 396 frames; the other 34 keep the size, which gives
        // old glyphs time to go. Collecting alone is enough to ask for glyphs.
        screen.width = std::min(screen.width + 2, 900);
        screen.height = screen.width * 2;
        list.Collect(world.Root(), screen);
        most = std::max(most, Fonts::Instance().Pages().Count());
    }
    // Without this the final count would prove nothing, as there might never have been more than
    // one page.
    EXPECT_GT(most, 1u);
    EXPECT_EQ(Fonts::Instance().Pages().Count(), 1u);
}

TEST_F(TextDrawingTest, GlyphsMakeRoomForNewOnes)
{
    int size = 500;
    for (; size < 700; ++size)
    {
        writing.Write("BDEMQRSW", static_cast<float>(size));
        Show();
        ASSERT_LE(Fonts::Instance().Pages().Count(), 9u);
        // Room must not be made at the cost of the letters being shown.
        ASSERT_GT(Count().bright, 300);
    }
    // Goes on with sizes not used before, so that there are several pages to clear.
    while (Fonts::Instance().Pages().Count() <= 5)
    {
        writing.Write("BDEMQRSW", static_cast<float>(size++));
        Show();
    }
    // Frames pass without any text being drawn, so nothing keeps the glyphs in use.
    for (int frame = 0; frame < 40000; ++frame)
        Fonts::Instance().StartFrame(graphics.View().PixelsPerUnit());
    EXPECT_EQ(Fonts::Instance().Pages().Count(), 0u);
}
