/*
 * Recognises emoticon sequences in a label's text and gives the layout a picture for each. Read is
 * the one parser: Match uses it to find pictures, ClearEmotions to cut the same sequences out.
 */
#include "ui/texts/MyUILabel.h"

#include "engine/core/Templates.h"
#include "engine/draw/Atlas.h"
#include "ui/texts/SpriteProvider.h"

namespace game
{

namespace
{

struct Emoticon
{
    std::size_t length = 0; // 0: the text doesn't begin with one
    std::string_view sprite;
};

Emoticon Read(std::string_view text)
{
    // For "%pFaces$smile$" the two '$' are at 7 and 13, so the length is 14 and the sprite
    // "smile". If either '$' is missing, the sequence stays plain text.
    const auto atlasEnd = text.starts_with("%p") ? text.find('$') : std::string_view::npos;
    const auto end = atlasEnd == std::string_view::npos ? atlasEnd : text.find('$', atlasEnd + 1);
    if (end == std::string_view::npos)
        return {};
    return {end + 1, text.substr(atlasEnd + 1, end - atlasEnd - 1)};
}

COMPONENT(MyUILabel)

} // namespace

void MyUILabel::ShowEmotionLabel()
{
    SetSpritesStand(true);
    SetSymbols(this);
}

void MyUILabel::ClearEmotions()
{
    SetSymbols(nullptr);
    std::string rest;
    for (std::string_view text = Text(); !text.empty();)
    {
        const auto length = Read(text).length;
        if (length == 0)
            rest += text.front();
        // Steps by one byte where no emoticon begins, so the loop always ends.
        text.remove_prefix(std::max<std::size_t>(length, 1));
    }
    SetText(rest);
}

std::optional<engine::TextSymbol> MyUILabel::Match(std::string_view text, std::size_t start) const
{
    const auto [length, sprite] = Read(text.substr(start));
    if (length == 0)
        return std::nullopt;
    const auto* atlas = engine::Atlases::Instance().Find(defaultAtlas);
    return UnscaledSymbol(length, atlas ? atlas->Find(sprite) : nullptr, FontSize());
}

} // namespace game
