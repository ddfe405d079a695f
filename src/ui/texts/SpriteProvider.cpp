/*
 * Supplies pictures that stand among letters: a shared set from one atlas, a size that cancels the
 * layout's scaling, and a filter around another provider.
 */
#include "ui/texts/SpriteProvider.h"

#include "engine/draw/Atlas.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"

namespace game
{

const engine::TextSymbols* DefaultSpriteProvider()
{
    // Made on the first call and kept, even when it is null.
    static const engine::TextSymbols* provider = []() -> const engine::TextSymbols*
    {
        const auto* atlas = ResourceUtil::GetAtlas(ResourceName::FilterSpriteAtlas, "1");
        return atlas ? new engine::AtlasSymbols(*atlas) : nullptr;
    }();
    return provider;
}

// With letters twice symbolSize, a 100 x 100 picture is entered as 50 x 50. letterSize must not be
// zero.
engine::TextSymbol UnscaledSymbol(std::size_t length, const engine::SpriteImage* image, float letterSize)
{
    constexpr engine::Vec2 unknown{100, 100};
    // The layout gives it the size of the letters.
    const auto size = (image ? image->size : unknown) * (engine::TextSymbols::symbolSize / letterSize);
    return {length, image, {0, 0}, size, size.x};
}

std::optional<engine::TextSymbol> FilterSpriteProvider::Match(std::string_view text, std::size_t start) const
{
    // Without an inner provider nothing matches, and the filter isn't asked.
    auto symbol = inner ? inner->Match(text, start) : std::nullopt;
    if (symbol && !filter(text.substr(start, symbol->length)))
        symbol.reset();
    return symbol;
}

} // namespace game
