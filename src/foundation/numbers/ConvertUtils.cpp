/*
 * Reads numbers and flags strictly. The number functions go through Number, which trims the text,
 * demands that all of it is used and throws otherwise; a missing text is answered before that.
 */
#include "foundation/numbers/ConvertUtils.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace game::ConvertUtils
{

namespace
{

template <class T> T Number(std::string_view text)
{
    // A single plus is taken off before reading. In "+-5" it stays, so that the text does not pass
    // as -5.
    auto digits = engine::Trim(text);
    if (digits.starts_with('+') && !digits.starts_with("+-"))
        digits.remove_prefix(1);
    T value = 0;
    const auto [stop, error] = engine::ReadNumber(digits, value);
    if (error == std::errc::result_out_of_range)
        throw std::out_of_range("'" + std::string(text) + "' is too large a number");
    // The check of stop refuses "5x", where a number is followed by something else.
    if (error != std::errc() || stop != digits.data() + digits.size() || !std::isfinite(static_cast<double>(value)))
        throw std::invalid_argument("'" + std::string(text) + "' is no number");
    return value;
}

} // namespace

int Str2Int(MaybeText text)
{
    return text ? Number<int>(*text) : 0;
}

std::int64_t Str2Long(MaybeText text)
{
    // Only a text of length 0 counts as empty; one of blanks goes on to Number and throws.
    return text && !text->empty() ? Number<std::int64_t>(*text) : 0;
}

int RoundedInt(std::string_view text)
{
    // Formatting does the rounding, 2.5 to "2" and 3.5 to "4", and reading the result as int
    // throws when it is too large.
    return Number<int>(fmt::format("{:.0f}", Str2Double(text)));
}

double Str2Double(MaybeText text)
{
    return text ? Number<double>(*text) : 0;
}

float Str2Float(MaybeText text)
{
    return static_cast<float>(Str2Double(text));
}

bool Str2Bool(MaybeText text)
{
    if (!text || text->empty())
        return false;
    const auto says = [word = engine::Trim(*text)](std::string_view name)
    { return std::ranges::equal(word, name, {}, [](unsigned char c) { return std::tolower(c); }); };
    if (!says("true") && !says("false"))
        throw std::invalid_argument("'" + std::string(*text) + "' is neither true nor false");
    return says("true");
}

} // namespace game::ConvertUtils
