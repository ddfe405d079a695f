// Taking texts apart. Pieces stay as they are, empty ones too; an empty text has one empty piece.
#pragma once

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

template <class Use> void ForEachPiece(std::string_view text, char separator, const Use& use)
{
    for (auto end = text.find(separator); end != std::string_view::npos; end = text.find(separator))
    {
        use(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    use(text);
}

// Views into the text, unless another kind of piece is wanted.
template <class Piece = std::string_view> std::vector<Piece> Split(std::string_view text, char separator)
{
    std::vector<Piece> pieces;
    ForEachPiece(text, separator, [&](std::string_view piece) { pieces.emplace_back(piece); });
    return pieces;
}

// Takes the piece before the separator off the front of a text.
inline std::string_view TakePiece(std::string_view& text, char separator)
{
    const auto end = text.find(separator);
    const auto piece = text.substr(0, end);
    text.remove_prefix(end == std::string_view::npos ? text.size() : end + 1);
    return piece;
}

// Without the blanks and line breaks around it.
inline std::string_view Trim(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n";
    const auto first = text.find_first_not_of(blanks);
    return first == std::string_view::npos ? std::string_view()
                                           : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// With a blank in place of each line break and the like.
inline std::string WithoutLineBreaks(std::string_view text)
{
    std::string line(text);
    std::ranges::replace_if(
        line, [](unsigned char letter) { return letter < ' ' || letter == 0x7F; }, ' ');
    return line;
}

// The number that the whole text is, with a decimal point whatever the locale; none when it says anything else.
template <class T> std::optional<T> ParseNumber(std::string_view text)
{
    T value{};
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    const bool isNumber = error == std::errc() && stop == end && std::isfinite(static_cast<double>(value));
    return isNumber ? std::optional(value) : std::nullopt;
}

} // namespace engine
