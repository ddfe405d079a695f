#include "engine/draw/Font.h"

#include <algorithm>
#include <fstream>
#include <utility>

#include "engine/core/World.h"
#include "engine/services/Content.h"

namespace engine
{

const Font::Entry& Font::Find(char32_t character) const
{
    const auto known = entries.find(character);
    if (known != entries.end())
        return known->second;
    if (files.empty())
        return entries.emplace(character, Entry{nullptr, 0}).first->second;
    const auto having = std::ranges::find_if(files, [=](const FontFile* file) { return file->Has(character); });
    auto* file = having == files.end() ? files.front() : *having; // which shows that it is missing
    return entries.emplace(character, Entry{file, file->Advance(character)}).first->second;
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
    return files.empty() ? 0 : (files.front()->LineHeight() + files.front()->CapitalHeight()) / 2;
}

const Glyph& Font::Find(char32_t character, float size, float outline) const
{
    static const Glyph none;
    auto* file = Find(character).file;
    return file ? file->Find(character, size, outline, Fonts::Instance().Pages()) : none;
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
    if (const float former = std::exchange(scale, pixelsPerUnit); former != pixelsPerUnit && former != 0)
        resized = 0;
    else if (resized)
        ++*resized;

    const bool isFull = pages.Count() > mostPages;
    const bool isOutdated = resized == settled;
    const bool isLeftOver = pages.Count() > usualPages && frames > tenMinutes; // of a screen that is long gone
    if (!isFull && !isOutdated && !isLeftOver)
        return;
    const bool areNeededAtOnce = !resized && frames < briefly;
    mostPages = areNeededAtOnce ? mostPages * 2 : usualPages;
    if (isOutdated)
        resized.reset();
    for (const auto& [name, file] : files)
        file->Forget();
    pages.Clear();
    ++edition;
    frames = 0;
}

} // namespace engine
