/*
 * Supplies the symbols that stand for pictures in texts, either straight from an atlas or through
 * a filter that can refuse single matches.
 */
#include "ui/text/SpriteProvider.h"

#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"

namespace game
{

const engine::TextSymbols* DefaultSpriteProvider()
{
    // Made at the first call and kept until the program ends, so labels can hold the pointer. A
    // null is kept too: a missing atlas is not looked for again.
    static const engine::TextSymbols* provider = []() -> const engine::TextSymbols*
    {
        const auto* atlas = ResourceUtil::GetAtlas(ResourceName::FilterSpriteAtlas, "1");
        return atlas ? new engine::AtlasSymbols(*atlas) : nullptr;
    }();
    return provider;
}

std::optional<engine::TextSymbol> FilterSpriteProvider::Match(std::string_view text, std::size_t start) const
{
    auto symbol = inner ? inner->Match(text, start) : std::nullopt;
    // The filter sees just the matched characters. After a refusal the inner provider is not asked
    // for another match at this place.
    if (symbol && !filter(text.substr(start, symbol->length)))
        symbol.reset();
    return symbol;
}

} // namespace game
