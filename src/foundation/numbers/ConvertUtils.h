// Text to numbers, flags and enumeration members, as tables, saves and replies write them: always with a decimal point,
// whatever the language of the system. Text that says something else throws std::invalid_argument, a number that its
// type cannot hold std::out_of_range.
#pragma once

#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/Enum.h"

namespace game::ConvertUtils
{

// A missing text reads as 0 or false, an empty one is a fault but for Str2Long and Str2Bool. Blanks around it are
// allowed.
using MaybeText = std::optional<std::string_view>;

int Str2Int(MaybeText text);
std::int64_t Str2Long(MaybeText text);
double Str2Double(MaybeText text);
float Str2Float(MaybeText text);
bool Str2Bool(MaybeText text); // "True" or "False" in any letter case

// A whole number where a fraction may stand; a half goes to the even neighbour.
int RoundedInt(std::string_view text);

// Letter case does not matter; digits name the member of that value.
template <engine::NamedEnum E> E ParseEnum(std::string_view text)
{
    if (const auto member = engine::ParseEnum<E>(text))
        return *member;
    throw std::invalid_argument("'" + std::string(text) + "' names no member");
}

} // namespace game::ConvertUtils
