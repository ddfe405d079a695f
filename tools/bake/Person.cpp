/*
 * Turns one line of the table into a stack of coloured layers, and hands out those that draw a
 * given part of the body. The cells are first taken apart and their words swapped for what the
 * theme wears. Colours that pieces share are then collected before the first layer is made, so a
 * piece can use a colour from a column further on.
 */
#include "Person.h"

#include <algorithm>
#include <ranges>
#include <set>

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace bake
{
namespace
{

// A drawing and its colours.
struct Piece
{
    std::string column;
    std::vector<std::string> words;
};

std::vector<Piece> ReadPieces(const Table::Row& row, const Clothes& clothes, const std::string& without)
{
    static const std::set<std::string> others = {"figure", "theme", "role", "scale"};
    std::vector<Piece> pieces;
    for (const auto& column : row.table->Columns())
    {
        if (others.contains(column) || column == without || row[column].empty())
            continue;
        // Skin and hair stay the same in each theme, and a line written for one theme is taken
        // literally. Otherwise the swap covers the drawing's name as well as its colours.
        const bool worn = column != "skin" && column != "hair" && row["theme"] == "*";
        for (const auto& text : engine::Split<std::string>(row[column], '+'))
        {
            auto& words = pieces.emplace_back(Piece{column, engine::Split<std::string>(text, ' ')}).words;
            if (worn)
                std::ranges::transform(words, words.begin(), [&](const auto& word) { return clothes.Change(word); });
        }
    }
    return pieces;
}

} // namespace

Clothes::Clothes(const Library& library, const std::string& theme)
{
    const auto file = library.Root() / "themes/clothes.tsv";
    if (!fs::exists(file))
        return;
    const Table table(file, {"worn"});
    for (const auto& row : table.Rows())
        if (!row[theme].empty())
            instead[row["worn"]] = row[theme];
}

const std::string& Clothes::Change(const std::string& worn) const
{
    // The result may be the argument itself, so it must not be kept longer than the argument.
    const auto found = instead.find(worn);
    return found == instead.end() ? worn : found->second;
}

Person::Person(const Library& library, const Table::Row& row, const Clothes& clothes, const std::string& without)
{
    const auto colour = [&](const Piece& piece, std::size_t word)
    { return library.Paints().Find(piece.words[word], row); };
    const auto pieces = ReadPieces(row, clothes, without);
    Stylesheet shared; // a beard has the colour of the hair, a bare arm that of the skin
    // Goes backwards, so that of several pieces in a column the first is painted last.
    for (const auto& piece : pieces | std::views::reverse)
        if (piece.words.size() > 1)
            shared.Paint(piece.column, colour(piece, 1));

    const auto drawings = library.Drawings("Figures/people");
    for (const auto& piece : pieces)
    {
        const auto drawing = drawings.find(piece.column + "/" + piece.words[0]);
        if (drawing == drawings.end())
            row.Complain(fmt::format("there is no drawing \"{}\" for {}", piece.words[0], piece.column));
        // The index is that of the word, and word 0 names the drawing: in "hoodie tomato white",
        // white is word 2 and paints "second".
        const std::string classes[] = {"", piece.column, "second", "third"};
        if (piece.words.size() > std::size(classes))
            row.Complain(fmt::format("\"{}\" has more than three colours", piece.words[0]));
        // A copy for each piece keeps its second and third colours away from the other pieces.
        auto own = shared;
        for (std::size_t word = 1; word < piece.words.size(); ++word)
            own.Paint(classes[word], colour(piece, word));
        // The layer points to a drawing that the library owns, so the library must outlive this
        // person.
        layers.push_back({drawing->second, own.For(drawing->second->Classes())});
    }
}

std::vector<Layer> Person::Part(const Limb& limb) const
{
    std::vector<Layer> found;
    // Works on a copy, since one drawing can have groups for several parts and the stored layer
    // must serve them all.
    for (auto layer : layers)
        if (layer.drawing->Has(limb.part))
        {
            layer.group = limb.part;
            layer.offset = limb.offset;
            layer.far = limb.far;
            found.push_back(layer);
        }
    return found;
}

} // namespace bake
