// A label with emoticons in its text: "%pFaces$smile$" shows the sprite "smile" of the label's atlas, in its own size
// and standing on its line. They show from ShowEmotionLabel on. For texts that players write to each other.
#pragma once

#include <string>
#include <string_view>

#include "engine/widgets/Label.h"

namespace game
{

class MyUILabel final : public engine::Label, public engine::TextSymbols
{
public:
    void ShowEmotionLabel();
    void ClearEmotions(); // takes them out of the text

    std::optional<engine::TextSymbol> Match(std::string_view text, std::size_t start) const override;

private:
    std::string defaultAtlas; // of all emoticons, whatever atlas they name
    FIELDS_AFTER(Label, defaultAtlas)
};

} // namespace game
