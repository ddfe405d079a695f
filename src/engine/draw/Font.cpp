/*
 * Answers what text layout and drawing ask about characters, from a chain of font files, and keeps
 * the answers. A name leads through Fonts to a Font, a character from there to the first file that
 * has it, and a glyph on to that file and the shared pages. Measures are kept, while glyphs and
 * pages go together at the start of a frame, when the edition rises. A reference to a glyph must
 * therefore not outlive its edition.
 */
#include "engine/draw/Font.h"

#include <algorithm>
#include <fstream>
#include <utility>

#include <hb.h>

#include "engine/core/World.h"
#include "engine/services/Content.h"

namespace engine
{

namespace
{

// Changes only the letters beside it, as what joins the parts of an emoji.
bool IsSilent(char32_t character)
{
    const auto kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    return kind == HB_UNICODE_GENERAL_CATEGORY_FORMAT || kind == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK;
}

} // namespace

FontFile* Font::FileWith(char32_t character) const
{
    const auto having = std::ranges::find_if(files, [=](const FontFile* file) { return file->Has(character); });
    return having == files.end() ? nullptr : *having;
}

bool Font::Has(char32_t character) const
{
    return FileWith(character) != nullptr;
}

const Font::Entry& Font::Find(char32_t character) const
{
    const auto known = entries.find(character);
    if (known != entries.end())
        return known->second;
    constexpr char32_t unknown = U'\uFFFD'; // which nobody takes for another letter
    // A silent character that no file has stays itself, with no file and no width; another one
    // turns into the sign for unknown. If no file has that sign either, nothing is printed.
    const char32_t shown = Has(character) || IsSilent(character) ? character : unknown;
    auto* file = FileWith(shown);
    return entries.emplace(character, Entry{file, shown, file ? file->Advance(shown) : 0}).first->second;
}

float Font::Kerning(char32_t left, char32_t right) const
{
    constexpr char32_t firstIdeograph = 0x2E80; // from there on characters stand in equal squares
    if (left >= firstIdeograph || right >= firstIdeograph)
        return 0;
    const auto pair = std::uint64_t{left} << 32 | right;
    const auto known = kernings.find(pair);
    if (known != kernings.end())
        return known->second;
    const auto* file = Find(left).file;
    const float kerning = file && file == Find(right).file ? file->Kerning(left, right) : 0;
    return kernings.emplace(pair, kerning).first->second;
}

float Font::LineHeight() const
{
    return files.empty() ? 0 : files.front()->LineHeight();
}

// Capitals and figures stand in the middle of the line, so that a line in the middle of a button looks right.
float Font::Baseline() const
{
    // With a line height of 1.2 and capitals of 0.7 the baseline lies 0.95 below the top, which
    // leaves 0.25 above the capitals and 0.25 below them.
    return files.empty() ? 0 : (files.front()->LineHeight() + files.front()->CapitalHeight()) / 2;
}

const Glyph& Font::Find(char32_t character, float size, float outline) const
{
    static const Glyph none;
    const auto& [file, shown, advance] = Find(character);
    return file ? file->Find(shown, size, outline, Fonts::Instance().Pages()) : none;
}

Fonts& Fonts::Instance()
{
    static auto* fonts = new Fonts;
    return *fonts;
}

Font& Fonts::Find(std::string_view name)
{
    auto place = fonts.find(name);
    if (place == fonts.end())
        place = fonts.emplace(name, std::make_unique<Font>(Load(std::string(name)))).first;
    return *place->second;
}

std::vector<FontFile*> Fonts::Load(const std::string& name)
{
    const auto folder = Content::Instance().Root() / "Font";
    std::ifstream list(folder / (name + ".font"));
    std::vector<FontFile*> chain;
    for (std::string line; std::getline(list, line);)
    {
        auto& file = files[line];
        if (file || Contain(name, "opening a font", [&] { file = std::make_unique<FontFile>(folder / line); }))
            chain.push_back(file.get());
    }
    if (chain.empty())
        LogError("there is no font {}", name);
    return chain;
}

void Fonts::StartFrame(float pixelsPerUnit)
{
    constexpr int briefly = 600, settled = 30, tenMinutes = 36000; // frames
    ++frames;
    // Each change of scale starts the count anew, so that a window being dragged doesn't make its
    // glyphs outdated at every step, but once the scale has held for 30 frames. The first frame
    // has no former scale.
    if (const float former = std::exchange(scale, pixelsPerUnit); former != pixelsPerUnit && former != 0)
        resized = 0;
    else if (resized)
        ++*resized;

    const bool isFull = pages.Count() > mostPages;
    const bool isOutdated = resized == settled;
    const bool isLeftOver = pages.Count() > usualPages && frames > tenMinutes; // of a screen that is long gone
    if (!isFull && !isOutdated && !isLeftOver)
        return;
    // More than 4 pages within 600 frames, with no resize pending, are taken as the need of the
    // screen itself: the limit doubles to 8. Otherwise it returns to 4.
    const bool areNeededAtOnce = !resized && frames < briefly;
    mostPages = areNeededAtOnce ? mostPages * 2 : usualPages;
    if (isOutdated)
        resized.reset();
    // Glyphs point to the textures of the pages, so no file may keep one when the pages are
    // cleared.
    for (const auto& [name, file] : files)
    {
        if (file)
            file->Forget();
    }
    pages.Clear();
    ++edition;
    frames = 0;
}

} // namespace engine
