// Taking texts apart. Pieces stay as they are, empty ones too; an empty text has one empty piece.
#pragma once

#include <algorithm>
#include <cerrno>
#include <charconv>
#include <clocale>
#include <cmath>
#include <cstdlib>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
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
    std::ranges::replace_if(line, [](unsigned char letter) { return letter < ' ' || letter == 0x7F; }, ' ');
    return line;
}

// The number at the start of a text, with a decimal point whatever the locale; told as std::from_chars does, which
// phones have only for whole numbers.
inline std::from_chars_result ReadNumber(std::string_view text, double& value)
{
    static const auto withPoint = newlocale(LC_ALL_MASK, "C", nullptr);
    const std::string number(text.substr(0, text.find_first_not_of("+-.0123456789eE")));
    char* stop = nullptr;
    errno = 0;
    const double read = strtod_l(number.c_str(), &stop, withPoint);
    const auto length = stop - number.c_str();
    if (length == 0 || number.front() == '+')
        return {text.data(), std::errc::invalid_argument};
    if (errno == ERANGE && (read == 0 || std::isinf(read)))
        return {text.data() + length, std::errc::result_out_of_range};
    value = read;
    return {text.data() + length, std::errc()};
}
template <class T> std::from_chars_result ReadNumber(std::string_view text, T& value)
{
    if constexpr (std::is_integral_v<T>)
        return std::from_chars(text.data(), text.data() + text.size(), value);
    double read = value;
    const auto result = ReadNumber(text, read);
    value = static_cast<T>(read);
    return result;
}

// The number that the whole text is; none when it says anything else.
template <class T> std::optional<T> ParseNumber(std::string_view text)
{
    T value{};
    const auto [stop, error] = ReadNumber(text, value);
    const bool isNumber =
        error == std::errc() && stop == text.data() + text.size() && std::isfinite(static_cast<double>(value));
    return isNumber ? std::optional(value) : std::nullopt;
}

} // namespace engine
