// One font file: the measures of its characters, and their glyphs in the sizes in which they are shown.
#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <unordered_map>

#include "engine/draw/GlyphPages.h"
#include "engine/draw/Patch.h"

struct FT_FaceRec_;
struct hb_buffer_t;
struct hb_font_t;

namespace engine
{

// The picture of one character at one size.
struct Glyph
{
    Texture* page = nullptr; // null for a blank
    Patch picture;           // in pixels from the pen on the baseline, y down
};

class FontFile
{
public:
    explicit FontFile(const std::filesystem::path& file); // throws when it cannot be read
    ~FontFile();

    // Lengths are in parts of the font size.
    bool Has(char32_t character) const;
    float Advance(char32_t character) const;
    float Kerning(char32_t left, char32_t right) const;
    float LineHeight() const;
    float CapitalHeight() const;

    // Size and outline are in pixels. The outline glyph is the character grown by it on all sides. Glyphs stay in place
    // until they are forgotten.
    const Glyph& Find(char32_t character, float size, float outline, GlyphPages& pages);
    void Forget() { glyphs.clear(); }

private:
    struct Closer
    {
        void operator()(FT_FaceRec_* face) const;
        void operator()(hb_font_t* font) const;
        void operator()(hb_buffer_t* buffer) const;
    };
    struct Key
    {
        char32_t character;
        std::uint32_t size, outline; // in 64ths of a pixel
        bool operator==(const Key&) const = default;
    };
    struct Hash
    {
        std::size_t operator()(const Key& key) const;
    };

    float Metric(std::uint32_t tag) const;
    Glyph Make(const Key& key, GlyphPages& pages) const;

    std::unique_ptr<FT_FaceRec_, Closer> face;
    std::unique_ptr<hb_font_t, Closer> shaper;
    std::unordered_map<Key, Glyph, Hash> glyphs;
};

} // namespace engine
