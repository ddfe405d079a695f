/*
 * Turns the text index of a theme folder into atlases and finds sprites in them by name. The first
 * Find for a folder reads its whole index, later ones only search the maps. Order matters in an
 * index: a page has to stand before the sprites on it, and a sprite belongs to the atlas line last
 * read. Atlases owns the textures; sprites only point to them.
 */
#include "engine/draw/Atlas.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/services/Content.h"

namespace engine
{

namespace
{

// One record of an atlas index: its fields are separated by tabs.
class IndexLine
{
public:
    explicit IndexLine(std::string_view line) : rest(line) {}

    std::string_view Text() { return TakePiece(rest, '\t'); }
    // A field that is missing or not a number counts as 0.
    float Number() { return ParseNumber<float>(Text()).value_or(0); }
    Vec2 Pair()
    {
        const float first = Number();
        return {first, Number()};
    }
    SpriteImage Sprite(const std::vector<Texture*>& pages)
    {
        SpriteImage sprite;
        sprite.name = Text();
        // Pages are counted from 0 in the order of this index. A number past the end throws and
        // ends the loading of the folder.
        sprite.page = pages.at(static_cast<std::size_t>(Number()));
        const Vec2 corner = Pair(), extent = Pair();
        sprite.pixels = {corner.x, corner.y, corner.x + extent.x, corner.y + extent.y};
        const float pixelsPerUnit = Number();
        sprite.size = Pair();
        // An extent of 200 x 100 pixels at 2 pixels per unit, starting at (10, 5), reaches to
        // (110, 55).
        const Vec2 from = Pair(), to = from + extent / pixelsPerUnit;
        sprite.drawn = {from.x, from.y, to.x, to.y};
        sprite.border.left = Number();
        sprite.border.top = Number();
        sprite.border.right = Number();
        sprite.border.bottom = Number();
        return sprite;
    }

private:
    std::string_view rest;
};

} // namespace

Patch SpriteImage::Drawn() const
{
    const auto whole = page->Size();
    // From pixels to parts of the page: 256 on a page 1024 wide becomes 0.25. Top and bottom
    // change places because y runs down on the page and up in the drawing.
    return {drawn, {pixels.left / whole.x, pixels.top / whole.y, pixels.right / whole.x, pixels.bottom / whole.y}};
}

const SpriteImage* Atlas::Probe(std::string_view sprite) const
{
    const auto place = places.find(sprite);
    return place == places.end() ? nullptr : &sprites[place->second];
}

const SpriteImage* Atlas::Find(std::string_view sprite) const
{
    const auto* found = Probe(sprite);
    if (!found && !sprite.empty() && !missing.contains(sprite))
    {
        missing.emplace(sprite);
        LogError("atlas {}/{} has no sprite '{}'", folder, name, sprite);
    }
    return found;
}

void Atlas::Add(SpriteImage sprite)
{
    // Places hold numbers, not pointers, since the list moves as it grows. When a name comes
    // twice, the later sprite is found, but both stay in Sprites().
    places.insert_or_assign(sprite.name, sprites.size());
    sprites.push_back(std::move(sprite));
}

void Atlas::Prepare() const
{
    if (!Texture::InWindow())
        return; // nobody would see them
    for (const auto& sprite : sprites)
        sprite.page->Prepare();
}

Atlases& Atlases::Instance()
{
    static auto* atlases = new Atlases;
    return *atlases;
}

Atlas* Atlases::Find(std::string_view atlas, std::string_view folder)
{
    auto theme = themes.find(folder);
    if (theme == themes.end())
        theme = themes.emplace(folder, Load(std::string(folder))).first;
    auto& known = theme->second;
    auto place = known.find(atlas);
    if (place == known.end())
    {
        LogError("there is no atlas {}/{}", folder, atlas);
        // The null entry keeps the next request from logging again.
        place = known.emplace(atlas, nullptr).first;
    }
    return place->second.get();
}

Atlases::Theme Atlases::Load(const std::string& folder)
{
    Theme theme;
    std::vector<Texture*> themePages;
    const auto path = "Atlas/" + folder + "/index";
    const auto index = Content::Instance().Text(path).value_or("");
    Atlas* atlas = nullptr;
    for (std::string_view rest = index; !rest.empty();)
    {
        IndexLine line(TakePiece(rest, '\n'));
        const auto kind = line.Text();
        if (kind == "page")
        {
            const auto file = (Content::Instance().Root() / "Atlas" / folder / line.Text()).lexically_normal();
            // Known by the normalized path, so a theme that names ../1/a.png shares the texture of
            // theme 1.
            auto& page = pages[file];
            if (!page)
                page = std::make_unique<Texture>(file, line.Pair());
            // Listed even when another theme has brought the texture already, because sprites give
            // page numbers within their own index.
            themePages.push_back(page.get());
        }
        else if (kind == "atlas")
        {
            const std::string name(line.Text());
            atlas = (theme[name] = std::make_unique<Atlas>(name, folder)).get();
        }
        else if (kind == "sprite" && atlas)
            atlas->Add(line.Sprite(themePages));
    }
    return theme;
}

} // namespace engine
