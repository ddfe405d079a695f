// The small pictures in texts: "[#coin]" shows the sprite "coin" of the atlas "FilterSpriteAtlas". Labels draw them by
// themselves; this only says which there are.
#pragma once

#include <functional>
#include <utility>

#include "engine/draw/TextLayout.h"

namespace game
{

// What all labels use; none without the atlas.
const engine::TextSymbols* DefaultSpriteProvider();

// A picture in its own size, whatever the size of the letters; without one, the room that it would take.
engine::TextSymbol UnscaledSymbol(std::size_t length, const engine::SpriteImage* image, float letterSize);

// Lets only some pictures of another provider through. The others stay text.
class FilterSpriteProvider final : public engine::TextSymbols
{
public:
    using SpriteFilter = std::function<bool(std::string_view sequence)>; // "[#coin]"

    FilterSpriteProvider(const engine::TextSymbols* inner, SpriteFilter filter)
        : inner(inner),
          filter(std::move(filter))
    {
    }

    std::optional<engine::TextSymbol> Match(std::string_view text, std::size_t start) const override;

private:
    const engine::TextSymbols* inner;
    SpriteFilter filter;
};

} // namespace game
