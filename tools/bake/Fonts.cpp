/*
 * Cuts the fonts named in a table down to the letters the game can need, and writes the cut files
 * together with a list for each font of the game. CutFonts first finds every file through
 * fontconfig, one after the other, then lets Cut build the subsets in parallel, and writes only
 * when all are done. The letters come from fixed ranges, the common characters of an encoding, and
 * the texts handed in.
 */
#include "Fonts.h"

#include <iconv.h>

#include <algorithm>
#include <map>
#include <memory>

#include <fmt/format.h>
#include <fontconfig/fontconfig.h>
#include <hb-subset.h>

#include "Parallel.h"
#include "Table.h"

namespace bake
{
namespace
{

template <auto Free> struct Freer
{
    void operator()(auto* object) const { Free(object); }
};
using Blob = std::unique_ptr<hb_blob_t, Freer<hb_blob_destroy>>;
using Face = std::unique_ptr<hb_face_t, Freer<hb_face_destroy>>;

// Fontconfig keeps what it knows of the machine's fonts until it is told to forget it.
struct MachineFonts
{
    ~MachineFonts() { FcFini(); }
};

struct FontFile
{
    std::string path;
    int face = 0;
};

// "Noto Sans CJK SC", "Bold": its file on this machine
FontFile Locate(const Table::Row& row)
{
    const std::unique_ptr<FcPattern, Freer<FcPatternDestroy>> wanted(FcPatternCreate());
    FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(row["family"].c_str()));
    FcPatternAddString(wanted.get(), FC_STYLE, reinterpret_cast<const FcChar8*>(row["style"].c_str()));
    const std::unique_ptr<FcObjectSet, Freer<FcObjectSetDestroy>> asked(
        FcObjectSetBuild(FC_FILE, FC_INDEX, static_cast<char*>(nullptr)));
    const std::unique_ptr<FcFontSet, Freer<FcFontSetDestroy>> found(FcFontList(nullptr, wanted.get(), asked.get()));
    FcChar8* path = nullptr;
    FontFile file;
    // The tests run from left to right, so fonts[0] is not touched when nothing was found. When
    // several files fit, the first counts.
    if (found->nfont == 0 || FcPatternGetString(found->fonts[0], FC_FILE, 0, &path) != FcResultMatch ||
        FcPatternGetInteger(found->fonts[0], FC_INDEX, 0, &file.face) != FcResultMatch)
        row.Complain(fmt::format("the font {} {} is not installed", row["family"], row["style"]));
    // Copied, because the path belongs to the font set, which is freed at the end of this
    // function.
    file.path = reinterpret_cast<const char*>(path);
    return file;
}

// The characters of an east Asian encoding that make up most names and texts; its first level ends at a row of its own.
void AddCommon(const Table::Row& row, hb_set_t* characters)
{
    static const std::map<std::string, int> lastRows = {{"GB2312", 0xD7}, {"EUC-JP", 0xCF}};
    const auto last = lastRows.find(row["common characters"]);
    // An empty cell asks for nothing more; any other unknown word is a fault of the row.
    if (last == lastRows.end())
        return row["common characters"].empty() ? void() : row.Complain("expected GB2312 or EUC-JP");
    const std::unique_ptr<std::remove_pointer_t<iconv_t>, Freer<iconv_close>> converter(
        iconv_open("UTF-32LE", last->first.c_str()));
    // For GB2312 this tries 40 rows of 94 pairs, 3760 in all.
    for (int high = 0xB0; high <= last->second; ++high)
        for (int low = 0xA1; low <= 0xFE; ++low)
        {
            char pair[] = {static_cast<char>(high), static_cast<char>(low)};
            char32_t character = 0;
            auto* from = pair;
            auto* to = reinterpret_cast<char*>(&character);
            // iconv moves both pointers and both counts on, so they are set afresh for each pair.
            // A pair that stands for no character gives an error instead of 0 and is left out.
            std::size_t fromLeft = sizeof pair, toLeft = sizeof character;
            if (iconv(converter.get(), &from, &fromLeft, &to, &toLeft) == 0)
                hb_set_add(characters, character);
        }
}

void AddTexts(std::string_view texts, hb_set_t* characters)
{
    const std::unique_ptr<hb_buffer_t, Freer<hb_buffer_destroy>> buffer(hb_buffer_create());
    // HarfBuzz serves only as a UTF-8 decoder here: as long as a buffer is not shaped, its
    // codepoint fields hold Unicode characters and not glyph numbers.
    hb_buffer_add_utf8(buffer.get(), texts.data(), static_cast<int>(texts.size()), 0, -1);
    unsigned length = 0;
    const auto* glyphs = hb_buffer_get_glyph_infos(buffer.get(), &length);
    std::for_each(glyphs, glyphs + length, [&](const auto& glyph) { hb_set_add(characters, glyph.codepoint); });
}

std::string Cut(const FontFile& file, const Table::Row& row, std::string_view texts)
{
    const Blob blob(hb_blob_create_from_file(file.path.c_str()));
    const Face face(hb_face_create(blob.get(), static_cast<unsigned>(file.face)));
    const std::unique_ptr<hb_subset_input_t, Freer<hb_subset_input_destroy>> input(hb_subset_input_create_or_fail());
    auto* characters = hb_subset_input_unicode_set(input.get());
    hb_set_add_range(characters, 0x20, 0x24F);    // Latin
    hb_set_add_range(characters, 0x300, 0x52F);   // accents by themselves, Greek, Cyrillic
    hb_set_add_range(characters, 0x1E00, 0x1EFF); // Latin with two accents, as in Vietnamese
    hb_set_add_range(characters, 0x2010, 0x203A); // dashes, quotes, dots
    hb_set_add_range(characters, 0x2605, 0x266F); // stars, hearts, notes
    hb_set_add_range(characters, 0x3000, 0x30FF); // Japanese syllables
    hb_set_add_range(characters, 0xFF01, 0xFF5E); // wide punctuation and letters
    hb_set_add(characters, 0xFFFD);               // stands for a letter that no font has
    AddCommon(row, characters);
    AddTexts(texts, characters);
    // Of the font's words only its copyright and licence: some names may not be used for a font that was changed.
    auto* words = hb_subset_input_set(input.get(), HB_SUBSET_SETS_NAME_ID);
    // The input comes with a default choice of names, so the set is emptied first.
    hb_set_clear(words);
    for (const auto word : {HB_OT_NAME_ID_COPYRIGHT, HB_OT_NAME_ID_LICENSE, HB_OT_NAME_ID_LICENSE_URL})
        hb_set_add(words, word);
    const Face subset(hb_subset_or_fail(face.get(), input.get()));
    if (!subset)
        row.Complain("the font cannot be cut");
    const Blob bytes(hb_face_reference_blob(subset.get()));
    unsigned length = 0;
    const auto* data = hb_blob_get_data(bytes.get(), &length);
    // Copies the bytes, since the blob lets go of them on return.
    return {data, length};
}

} // namespace

void CutFonts(const fs::path& content, std::string_view texts, Output& output)
{
    const Table table(content / "Font/fonts.tsv", {"font", "family", "style", "common characters"});
    std::map<std::string, std::string> chains; // font -> its files
    struct Work
    {
        FontFile file;
        // Points into the table, which must live until the last Cut is done.
        const Table::Row* row;
        std::string bytes = {};
    };
    // Made before the first Locate, so that fontconfig is shut down also when a missing font
    // throws.
    const MachineFonts machine;
    std::map<std::string, Work> files;
    for (const auto& row : table.Rows())
    {
        // "Noto Sans CJK SC" and "Bold" give "NotoSansCJKSC-Bold.otf".
        auto name = row["family"] + "-" + row["style"] + ".otf";
        std::erase(name, ' ');
        // Rows with the same font add up to one list, in the order of the table. A file that
        // several fonts share is found and cut once, with the first row that names it.
        chains[row["font"]] += name + "\n";
        if (!files.contains(name))
            files[name] = {Locate(row), &row};
    }
    std::vector<Work*> work;
    for (auto& [name, font] : files)
        work.push_back(&font);
    Parallel(work.size(), [&](std::size_t i) { work[i]->bytes = Cut(work[i]->file, *work[i]->row, texts); });
    for (const auto& [name, font] : files)
        output.Write("Font/" + name, font.bytes);
    for (const auto& [font, chain] : chains)
        output.Write("Font/" + font + ".font", chain);
    output.RemoveOthers("Font");
}

} // namespace bake
