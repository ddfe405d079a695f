/*
 * Draws sprites into a 240 by 240 picture and reads sampled colours back as text, so that
 * stretching, slicing, trimming, tiling and filling can be compared with short strings. Show
 * builds a node from markup and gives it an atlas entry. Samples then scales the node, collects
 * the draw list, takes the picture and destroys the node, while Letter turns each sample into a
 * character. The last test leaves drawing aside and checks how textures are loaded, shared and
 * released.
 */
#include "engine/widgets/Sprite.h"

#include <SDL_surface.h>

#include "engine/draw/Graphics.h"
#include "engine/Folder.h"
#include "engine/services/Content.h"
#include "engine/widgets/Picture.h"
#include "engine/widgets/Play.h"

using namespace engine;

namespace
{

// A page of nine squares of 10 pixels, each of its own colour:   a b c
//                                                                d e f
//                                                                g h i
// Samples of the picture read as these letters, "." is the background.
class Sprites : public Play
{
protected:
    // The place in this array makes the letter, so Paint and Letter must both use it. Black can't
    // be one of the colours, as Letter reads it as the background.
    static constexpr std::uint32_t colors[] = {0xFF0000, 0x00FF00, 0x0000FF, 0xFFFF00, 0x00FFFF,
                                               0xFF00FF, 0xFF8000, 0x8000FF, 0x0080FF};

    Sprites()
    {
        Screen::Current() = graphics.View();
        atlas.Add({"plain", &page, {0, 0, 30, 30}, {30, 30}, {0, 0, 30, 30}, {}});
        atlas.Add({"sliced", &page, {0, 0, 30, 30}, {30, 30}, {0, 0, 30, 30}, {10, 10, 10, 10}});
        // The last rectangle but one counts its height from below: 20 to 30 across and 0 to 10 up
        // is the lower right third, and e is what the page has at 10, 10.
        atlas.Add({"trimmed", &page, {10, 10, 20, 20}, {30, 30}, {20, 0, 30, 10}, {}}); // only the lower right is left
    }

    std::string Show(std::string_view attributes, std::string_view sprite)
    {
        auto& node = Build(fmt::format("<node><Sprite {}/></node>", attributes));
        node.Get<Sprite>()->SetAtlas(&atlas);
        node.Get<Sprite>()->SetSprite(sprite);
        return Samples(node);
    }

    // Five rows of samples around a node, which goes away with them.
    std::string Samples(Node& node)
    {
        node.SetScale(1 / Screen::Current().PixelsPerUnit()); // a pixel a unit
        list.Collect(world.Root(), Screen::Current());
        const auto picture = graphics.Take(list);
        // The list is collected from the root of the world, so a node left behind would show in
        // the next case's picture.
        node.Destroy();
        std::string seen;
        // In a node 120 wide the samples lie 5, 25, 55, 65, 95 and 115 units from the left edge.
        // That tells a stretched third of 40 units from a border that keeps its 10.
        for (const int y : {-55, -25, 0, 25, 55})
        {
            for (const int x : {-55, -35, -5, 5, 35, 55})
                seen += Letter(*picture, 120 + x, 120 + y);
            seen += ' ';
        }
        seen.pop_back();
        return seen;
    }

    static char Letter(const SDL_Surface& picture, int x, int y)
    {
        const auto* row = static_cast<const std::uint8_t*>(picture.pixels) + y * picture.pitch;
        const auto color = reinterpret_cast<const std::uint32_t*>(row)[x] & 0xFFFFFF;
        const auto* found = std::ranges::find(colors, color);
        if (found != std::end(colors))
            return static_cast<char>('a' + (found - colors));
        return color == 0 ? '.' : '?';
    }

    static SDL_Surface* Paint()
    {
        auto* pixels = SDL_CreateRGBSurfaceWithFormat(0, 30, 30, 32, SDL_PIXELFORMAT_ARGB8888);
        for (int i = 0; i < 9; ++i)
        {
            const SDL_Rect square{i % 3 * 10, i / 3 * 10, 10, 10};
            // Square 5 starts at 5 % 3 * 10 = 20 across and 5 / 3 * 10 = 10 down. The fill takes a
            // raw ARGB value, so the alpha has to be put in.
            SDL_FillRect(pixels, &square, 0xFF000000 | colors[i]);
        }
        return pixels;
    }

    Graphics graphics{240, 240};
    Texture page{Paint()};
    Atlas atlas{"Test", "1"};
    DrawList list;
};

} // namespace

TEST_F(Sprites, AreStretchedRepeatedAndCut)
{
    // Half a fill cuts the plain sprite off in the middle of b, but squeezes the sliced one into
    // 60 units with its right border kept. At 0.05 the fill is 6 units, less than both borders
    // together, and the sample 5 units in still reads a.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"width='120' height='120'", "plain", "aabbcc aabbcc ddeeff gghhii gghhii"},
        {"width='120' height='120'", "sliced", "abbbbc deeeef deeeef deeeef ghhhhi"},
        {"width='120' height='120'", "trimmed", "...... ...... ...... ....ee ....ee"},
        {"width='120' height='120' tiled='true'", "plain", "accaac accaac accaac giiggi giiggi"},
        {"width='120' height='120' tiled='true'", "trimmed", "...... ...... ...... .ee..e .ee..e"},
        {"width='120' height='120' fill='0.5'", "plain", "aab... aab... dde... ggh... ggh..."},
        {"width='120' height='120' fill='0.5'", "sliced", "abc... def... def... def... ghi..."},
        {"width='120' height='120' fill='0.05'", "sliced", "a..... d..... d..... d..... g....."},
        {"width='120' height='60' pivot='bottom'", "sliced", "abbbbc deeeef ...... ...... ......"},
        {"width='12' height='120'", "sliced", "..ac.. ..df.. ..df.. ..df.. ..gi.."},
        {"width='120' height='120'", "missing", "...... ...... ...... ...... ......"},
    };
    for (const auto& [attributes, sprite, picture] : cases)
        EXPECT_EQ(Show(attributes, sprite), picture) << attributes << ' ' << sprite;
}

TEST_F(Sprites, APictureShowsItsWholeTexture)
{
    auto& node = ui.AddChild("Picture");
    auto& picture = node.Add<Picture>();
    picture.SetTexture(std::make_shared<Texture>(Paint()));
    picture.SetNativeSize();
    EXPECT_EQ(picture.Size(), Vec2(30, 30));
    picture.SetSize(120, 120);
    EXPECT_EQ(Samples(node), "aabbcc aabbcc ddeeff gghhii gghhii");
}

TEST_F(Sprites, PicturesAreSharedAndGoWithTheLastWhoShowsThem)
{
    const Folder folder;
    Content::Instance().SetRoot(folder.path);
    EXPECT_EQ(Picture::Load("sky"), nullptr);
    EXPECT_EQ(errors.size(), 1u);
    // The length is given because the text holds zero bytes. After the four letters come the
    // width, 1 * 256 + 2 = 258, and the height, 3, both with the highest byte first. The failed
    // load above must not be remembered, or this file would never be seen.
    folder.Write("sky.qoi", std::string_view("qoif\0\0\1\2\0\0\0\3", 12));
    auto sky = Picture::Load("sky");
    ASSERT_NE(sky, nullptr);
    EXPECT_EQ(sky->Size(), Vec2(258, 3));
    EXPECT_EQ(Picture::Load("sky"), sky);
    // The weak pointer doesn't keep the texture alive, so it shows that whatever finds a picture
    // again holds no share in it either.
    const std::weak_ptr known = sky;
    sky = nullptr;
    EXPECT_TRUE(known.expired());
}
