/*
 * Turns the source text of an enumeration's member list into pairs of name and value, and searches
 * them in source order in either direction.
 */
#include "engine/core/Enum.h"

#include <algorithm>
#include <cctype>

#include "engine/core/Text.h"

namespace engine
{

namespace
{

bool SameLetters(std::string_view a, std::string_view b)
{
    return std::ranges::equal(a, b,
                              [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

} // namespace

EnumNames::EnumNames(std::string_view memberList)
{
    // Counts as the language does: "Cash = 1, Coin, Diamond" gives 1, 2 and 3.
    int next = 0;
    while (!memberList.empty())
    {
        const auto member = Trim(TakePiece(memberList, ','));
        if (member.empty())
            continue;
        const auto equals = member.find('=');
        // value() throws when no number can be read after the equals sign.
        if (equals != std::string_view::npos)
            next = ParseNumber<int>(Trim(member.substr(equals + 1))).value();
        members.push_back({std::string(Trim(member.substr(0, equals))), next++});
    }
}

std::string_view EnumNames::Name(int value) const
{
    const auto found = std::ranges::find(members, value, &Member::value);
    // When two members share a value, the first one listed gives the name.
    return found == members.end() ? std::string_view{} : found->name;
}

std::optional<int> EnumNames::Value(std::string_view name) const
{
    name = Trim(name);
    const auto found =
        std::ranges::find_if(members, [&](const Member& member) { return SameLetters(member.name, name); });
    // Names go first; a number is returned even when no member has it.
    return found == members.end() ? ParseNumber<int>(name) : std::optional(found->value);
}

} // namespace engine
