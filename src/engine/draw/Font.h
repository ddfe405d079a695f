// The fonts of the game. A font is a chain of font files; the first that has a character draws it. Its measures don't
// depend on the window, its glyphs are made for the pixels in which they are shown.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/TextLayout.h"

namespace engine
{

class Texture;

// The picture of one character at one size.
struct Glyph
{
    Texture* page = nullptr; // null for a blank
    Rect texture;            // on the page, 0 to 1, y down
    Rect area;               // in pixels from the pen on the baseline, y down
};

class Font final : public FontMetrics
{
public:
    explicit Font(const std::vector<std::filesystem::path>& files);
    ~Font() override;

    float Advance(char32_t character) const override;
    float Kerning(char32_t left, char32_t right) const override;
    float LineHeight() const override;
    float Baseline() const override;
};

class Fonts
{
public:
    static Fonts& Instance();

    // The font "Font/<name>.font" of the content. A missing one is logged once and prints nothing.
    Font& Find(std::string_view name);

private:
    std::map<std::string, std::unique_ptr<Font>, std::less<>> fonts;
};

} // namespace engine
