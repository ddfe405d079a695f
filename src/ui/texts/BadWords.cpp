/*
 * Splits the text into letters that hold both a capital for comparing and the original bytes. Each
 * listed word is split the same way, searched for from left to right and overwritten by masks in
 * place. In the end the text is joined again from the bytes, so whatever was not masked comes out
 * unchanged.
 */
#include "ui/texts/BadWords.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <stdexcept>

#include "engine/draw/Utf8.h"

namespace game
{

namespace
{

struct Letter
{
    char32_t sign; // a capital, if it has one
    std::string bytes;
};

char32_t Capital(char32_t sign)
{
    // Ranges in which the capital lies at a fixed distance: 'a' is 97 and becomes 65, 'A'. A sign
    // outside them is returned as it is.
    constexpr struct
    {
        char32_t first, last;
        char32_t distance;
    } smallLetters[] = {{U'a', U'z', 32}, {U'à', U'þ', 32}, {U'α', U'ω', 32}, {U'а', U'я', 32}, {U'ѐ', U'џ', 80}};
    for (const auto& range : smallLetters)
    {
        if (sign >= range.first && sign <= range.last)
            return sign - range.distance;
    }
    return sign;
}

std::vector<Letter> Letters(std::string_view text)
{
    std::vector<Letter> letters;
    for (std::size_t next = 0; next < text.size();)
    {
        const auto start = next;
        // Moves next behind the character, which can take several bytes; the loop relies on that
        // to end.
        const auto sign = engine::NextCharacter(text, next);
        letters.push_back({Capital(sign), std::string(text.substr(start, next - start))});
    }
    return letters;
}

std::string Without(std::string text, std::string_view part)
{
    // The search goes on at the same place, since the rest of the text has moved up to it. An
    // empty part would be found there forever, so callers must rule it out.
    for (auto at = text.find(part); at != std::string::npos; at = text.find(part, at))
        text.erase(at, part.size());
    return text;
}

using Place = std::vector<Letter>::iterator;

// Behind the word that begins here; none when another one does. Before a Chinese letter one other may stand.
std::optional<Place> BehindWord(Place next, Place end, const std::vector<Letter>& word)
{
    for (const auto& letter : word)
    {
        const bool isChinese = letter.sign >= U'\u4E00' && letter.sign <= U'\u9FA5';
        // Not before the first letter, so that a match begins with the word itself. For the word
        // "大门", "大x门" matches and "大xx门" does not, as only one sign is passed over.
        if (isChinese && &letter != &word.front() && next != end && next->sign != letter.sign)
            ++next;
        if (next == end || next->sign != letter.sign)
            return {};
        ++next;
    }
    return next;
}

// The letters from the first to the last one of the word; nothing when it does not stand there.
std::ranges::subrange<Place> FindWord(Place begin, Place end, const std::vector<Letter>& word)
{
    for (; begin != end; ++begin)
    {
        if (const auto behind = BehindWord(begin, end, word))
            return {begin, *behind};
    }
    return {end, end};
}

} // namespace

bool MaskBadWords(std::string& text, const std::vector<std::string>& words, std::string_view mask)
{
    // Without would never return with an empty mask.
    if (mask.empty())
        throw std::invalid_argument("words cannot be masked with nothing");
    auto letters = Letters(text);
    bool masked = false;
    for (const auto& listed : words)
    {
        // With the mask "*", a listed "b*d" is looked up as "bd". A word made of masks only has no
        // letters left and is passed over.
        const auto word = Letters(Without(listed, mask));
        if (word.empty())
            continue;
        for (auto begin = letters.begin();;)
        {
            const auto found = FindWord(begin, letters.end(), word);
            if (found.empty())
                break;
            // One mask for each letter, also for one passed over: "大x门" becomes "***". The sign 0
            // keeps masked places from being taken for letters of the words that follow.
            std::ranges::fill(found, Letter{0, std::string(mask)});
            // Filling leaves the size of the vector as it is, so the iterators stay valid and the
            // search can go on behind the masks.
            begin = found.end();
            masked = true;
        }
    }
    text.clear();
    for (const auto& letter : letters)
        text += letter.bytes;
    return masked;
}

} // namespace game
