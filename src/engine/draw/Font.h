// The fonts of the game. A font is a chain of font files; the first that has a character draws it. Its measures don't
// depend on the window, its glyphs are made for the pixels in which they are shown.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/draw/FontFile.h"
#include "engine/draw/GlyphPages.h"
#include "engine/draw/TextLayout.h"

namespace engine
{

class Font final : public FontMetrics
{
public:
    explicit Font(std::vector<FontFile*> files) : files(std::move(files)) {}

    float Advance(char32_t character) const override { return Find(character).advance; }
    float Kerning(char32_t left, char32_t right) const override;
    float LineHeight() const override;
    float Baseline() const override;
    bool Has(char32_t character) const; // another sign stands for one that it lacks

    // Size and outline are in pixels; see FontFile.
    const Glyph& Find(char32_t character, float size, float outline) const;

private:
    struct Entry
    {
        FontFile* file; // null when nothing is printed
        char32_t shown; // the character, or what stands for it
        float advance;
    };

    const Entry& Find(char32_t character) const;
    FontFile* FileWith(char32_t character) const; // null: none has it

    std::vector<FontFile*> files;
    mutable std::unordered_map<char32_t, Entry> entries;
    mutable std::unordered_map<std::uint64_t, float> kernings;
};

class Fonts
{
public:
    static Fonts& Instance();

    // The font "Font/<name>.font" of the content: a text file that names a font file in each line. A missing one is
    // logged once and prints nothing.
    Font& Find(std::string_view name);

    GlyphPages& Pages() { return pages; }

    // Called before a frame is drawn for a window of that scale. Glyphs that were found earlier are gone when the
    // edition has changed.
    void StartFrame(float pixelsPerUnit);
    int Edition() const { return edition; }

private:
    std::vector<FontFile*> Load(const std::string& name);

    std::map<std::string, std::unique_ptr<FontFile>> files; // null: it can't be read
    std::map<std::string, std::unique_ptr<Font>, std::less<>> fonts;
    GlyphPages pages;
    static constexpr std::size_t usualPages = 4;
    std::size_t mostPages = usualPages; // more for a screen that needs them
    int edition = 1;
    int frames = 0; // of this edition
    float scale = 0;
    std::optional<int> resized; // frames ago; some glyphs are of a former scale
};

} // namespace engine
