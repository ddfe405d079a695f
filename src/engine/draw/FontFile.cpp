/*
 * Measures the characters of one font file with HarfBuzz and draws them with FreeType, both from
 * the same face. Find looks for a glyph by character, size and outline; on a miss Make sets the
 * size on the face, Draw turns the shape into a picture of coverage, and Paint copies that to a
 * spot on a page. The measures come from a shaper with a fixed scale, so they don't depend on the
 * size that Make set last.
 */
#include "engine/draw/FontFile.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <stdexcept>
#include <utility>
#include <vector>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ft.h>
#include <hb-ot.h>
#include <SDL_surface.h>

namespace engine
{

namespace
{

constexpr int measure = 1 << 16; // the font size in which lengths are measured

FT_Library Library()
{
    static const auto library = []
    {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made))
            throw std::runtime_error("fonts cannot be read");
        return made;
    }();
    return library;
}

struct GlyphFreer
{
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using GlyphShape = std::unique_ptr<FT_GlyphRec_, GlyphFreer>;

// The stroker leaves specks in small holes, as in an 8, and between strokes that nearly meet, as in a C. What the
// outline surrounds and what is no wider than itself on both sides is filled.
void CloseSpecks(const FT_Bitmap& bitmap, FT_Fixed outline)
{
    constexpr int solid = 224;
    const int width = static_cast<int>(bitmap.width);
    const int height = static_cast<int>(bitmap.rows);
    const auto coverage = [&](int x, int y) -> auto& { return bitmap.buffer[y * bitmap.pitch + x]; };
    std::vector<bool> seen(std::size_t{bitmap.width} * bitmap.rows);
    std::vector<std::pair<int, int>> speck;
    const auto add = [&](int x, int y)
    {
        const auto place = static_cast<std::size_t>(y * width + x);
        // The range is tested before the place is used, as a neighbour may lie outside the
        // picture. Marks last through all starts, so that no pixel is searched twice.
        if (x < 0 || y < 0 || x >= width || y >= height || seen[place] || coverage(x, y) >= solid)
            return;
        seen[place] = true;
        speck.emplace_back(x, y);
    };
    for (int start = 0; start < width * height; ++start)
    {
        speck.clear();
        add(start % width, start / width);
        int left = width, right = 0, top = height, bottom = 0;
        // The list grows while it is walked, which is why it is read by index and each pair is
        // copied: adding may move the elements.
        for (std::size_t i = 0; i < speck.size(); ++i)
        {
            const auto [x, y] = speck[i];
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            bottom = std::max(bottom, y);
            add(x - 1, y);
            add(x + 1, y);
            add(x, y - 1);
            add(x, y + 1);
        }
        const bool isInside = left > 0 && top > 0 && right < width - 1 && bottom < height - 1;
        // With an outline of 2 pixels (128) the limit is 256, so a hole whose first and last
        // pixels are 4 apart, 5 pixels in all, is filled and one of 6 stays. The narrower
        // direction decides. An empty speck may pass too, but then there is nothing to fill.
        if (isInside && std::min(right - left, bottom - top) * 64 <= 2 * outline)
            for (const auto& [x, y] : speck)
                coverage(x, y) = 255;
    }
}

// The character's shape, grown by an outline (in 64ths of a pixel), as a picture of its coverage.
GlyphShape Draw(FT_Face face, FT_UInt index, FT_Fixed outline)
{
    FT_Glyph glyph = nullptr;
    if (FT_Load_Glyph(face, index, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING) || FT_Get_Glyph(face->glyph, &glyph))
        return nullptr;
    if (outline > 0)
    {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    // On success the shape is freed and the pointer replaced by the picture; on failure the shape
    // is still ours to free.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true))
    {
        FT_Done_Glyph(glyph);
        return nullptr;
    }
    if (outline > 0)
        CloseSpecks(reinterpret_cast<FT_BitmapGlyph>(glyph)->bitmap, outline);
    return GlyphShape(glyph);
}

void Paint(const FT_Bitmap& bitmap, const GlyphPages::Spot& spot)
{
    const auto& pixels = *spot.page->Pixels();
    for (unsigned y = 0; y < bitmap.rows; ++y)
    {
        const auto* from = bitmap.buffer + static_cast<int>(y) * bitmap.pitch;
        auto* to = static_cast<std::uint8_t*>(pixels.pixels) + (spot.y + static_cast<int>(y)) * pixels.pitch;
        // The pitch counts bytes but the column counts pixels, so the column is added after the
        // cast. A coverage of 128 becomes 0x80FFFFFF: white, with the coverage as alpha.
        std::transform(from, from + bitmap.width, reinterpret_cast<std::uint32_t*>(to) + spot.x,
                       [](std::uint32_t coverage) { return coverage << 24 | 0x00FFFFFF; });
    }
    const Vec2 corner(spot.x, spot.y);
    spot.page->Repainted({corner.x, corner.y, corner.x + float(bitmap.width), corner.y + float(bitmap.rows)});
}

} // namespace

void FontFile::Closer::operator()(FT_FaceRec_* face) const
{
    FT_Done_Face(face);
}

void FontFile::Closer::operator()(hb_font_t* font) const
{
    hb_font_destroy(font);
}

void FontFile::Closer::operator()(hb_buffer_t* buffer) const
{
    hb_buffer_destroy(buffer);
}

FontFile::FontFile(const std::filesystem::path& file)
{
    FT_Face opened = nullptr;
    if (FT_New_Face(Library(), file.c_str(), 0, &opened))
        throw std::runtime_error(file.string() + " is no font");
    face.reset(opened);

    // The tables hold a reference of their own to the face, and the shaper one to the tables.
    // Destroying the tables below thus only gives up our reference, and the shaper goes on
    // working.
    auto* tables = hb_ft_face_create_referenced(opened);
    shaper.reset(hb_font_create(tables));
    hb_font_set_scale(shaper.get(), measure, measure);
    hb_face_destroy(tables);
}

FontFile::~FontFile() = default;

bool FontFile::Has(char32_t character) const
{
    return FT_Get_Char_Index(face.get(), character) != 0;
}

float FontFile::Advance(char32_t character) const
{
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(shaper.get(), character, &glyph);
    return static_cast<float>(hb_font_get_glyph_h_advance(shaper.get(), glyph)) / measure;
}

float FontFile::Kerning(char32_t left, char32_t right) const
{
    // Kerning is what the pair measures together less what both measure alone: 1.24 against 0.6
    // and 0.7 gives -0.06. Ligatures are off, since they would put one glyph with its own width in
    // place of the two.
    static const std::array unjoined{hb_feature_t{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                     hb_feature_t{HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END}};
    const std::unique_ptr<hb_buffer_t, Closer> pair(hb_buffer_create());
    hb_buffer_add(pair.get(), left, 0);
    hb_buffer_add(pair.get(), right, 1);
    // Characters added singly leave the content type unset, but the guess of script and direction
    // needs it, and shaping needs the direction.
    hb_buffer_set_content_type(pair.get(), HB_BUFFER_CONTENT_TYPE_UNICODE);
    hb_buffer_guess_segment_properties(pair.get());
    hb_shape(shaper.get(), pair.get(), unjoined.data(), unjoined.size());

    unsigned count = 0;
    const auto* glyphPositions = hb_buffer_get_glyph_positions(pair.get(), &count);
    const float together =
        std::accumulate(glyphPositions, glyphPositions + count, 0.0f,
                        [](float sum, const auto& glyph) { return sum + static_cast<float>(glyph.x_advance); });
    return together / measure - Advance(left) - Advance(right);
}

float FontFile::Metric(std::uint32_t tag) const
{
    hb_position_t value = 0;
    hb_ot_metrics_get_position_with_fallback(shaper.get(), static_cast<hb_ot_metrics_tag_t>(tag), &value);
    return static_cast<float>(value) / measure;
}

float FontFile::LineHeight() const
{
    // The descender is negative below the baseline, so 0.9 and -0.3 make a line of 1.2.
    return Metric(HB_OT_METRICS_TAG_HORIZONTAL_ASCENDER) - Metric(HB_OT_METRICS_TAG_HORIZONTAL_DESCENDER);
}

float FontFile::CapitalHeight() const
{
    return Metric(HB_OT_METRICS_TAG_CAP_HEIGHT);
}

std::size_t FontFile::Hash::operator()(const Key& key) const
{
    // The fields stay apart up to sizes of 16384 pixels (20 bits in 64ths). Beyond that they
    // overlap, which costs only time, as the keys themselves are still compared.
    return std::hash<std::uint64_t>()((std::uint64_t{key.character} << 40) ^ (std::uint64_t{key.size} << 20) ^
                                      key.outline);
}

const Glyph& FontFile::Find(char32_t character, float size, float outline, GlyphPages& pages)
{
    // Rounding lets nearly equal sizes share a glyph: 12.004 pixels become 768, just as 12 do.
    // Blanks are stored as well, so a glyph that failed isn't tried again until Forget.
    const Key key{character, static_cast<std::uint32_t>(std::lround(std::max(size, 1.0f) * 64)),
                  static_cast<std::uint32_t>(std::lround(outline * 64))};
    const auto place = glyphs.find(key);
    return place != glyphs.end() ? place->second : glyphs.emplace(key, Make(key, pages)).first->second;
}

Glyph FontFile::Make(const Key& key, GlyphPages& pages) const
{
    // Without a resolution FreeType takes 72 dots per inch, where a point is a pixel, so the key's
    // 64ths fit as they are. The face keeps one size for all callers, hence it is set before each
    // drawing.
    FT_Set_Char_Size(face.get(), 0, key.size, 0, 0);
    const auto shape = Draw(face.get(), FT_Get_Char_Index(face.get(), key.character), key.outline);
    if (!shape)
        return {};
    const auto& picture = *reinterpret_cast<FT_BitmapGlyph>(shape.get());
    const auto& bitmap = picture.bitmap;
    const Vec2 extent(bitmap.width, bitmap.rows);
    // A space has an empty picture and takes no room on a page. It ends as a blank, like a picture
    // too large for any page.
    const auto spot = extent.x > 0 ? pages.Place(int(bitmap.width), int(bitmap.rows)) : GlyphPages::Spot{};
    if (!spot.page)
        return {};
    Paint(bitmap, spot);

    const Vec2 corner(picture.left, -picture.top);
    const Vec2 page(GlyphPages::width, GlyphPages::height);
    const Vec2 from = Vec2(spot.x, spot.y) / page, to = from + extent / page;
    // The lower edge comes first and the upper one last, in both rectangles alike, or the letter
    // would be upside down. A picture of 8 by 10 with left 1 and top 9 spans 1 to 9 across and -9
    // to 1 down.
    return {spot.page, {{corner.x, corner.y + extent.y, corner.x + extent.x, corner.y}, {from.x, to.y, to.x, from.y}}};
}

} // namespace engine
