#include "engine/core/Enum.h"

#include <algorithm>
#include <cctype>
#include <charconv>

namespace engine
{

namespace
{

std::string_view Trim(std::string_view text)
{
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.front())))
        text.remove_prefix(1);
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back())))
        text.remove_suffix(1);
    return text;
}

std::optional<int> Number(std::string_view text)
{
    int value = 0;
    const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && stop == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

bool SameLetters(std::string_view a, std::string_view b)
{
    return std::ranges::equal(a, b,
                              [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

} // namespace

EnumNames::EnumNames(std::string_view memberList)
{
    int next = 0;
    while (!memberList.empty())
    {
        const auto comma = memberList.find(',');
        const auto member = Trim(memberList.substr(0, comma));
        memberList.remove_prefix(comma == std::string_view::npos ? memberList.size() : comma + 1);
        if (member.empty())
            continue;
        const auto equals = member.find('=');
        if (equals != std::string_view::npos)
            next = Number(Trim(member.substr(equals + 1))).value();
        members.push_back({std::string(Trim(member.substr(0, equals))), next++});
    }
}

std::string_view EnumNames::Name(int value) const
{
    const auto found = std::ranges::find(members, value, &Member::value);
    return found == members.end() ? std::string_view{} : found->name;
}

std::optional<int> EnumNames::Value(std::string_view name) const
{
    name = Trim(name);
    const auto found =
        std::ranges::find_if(members, [&](const Member& member) { return SameLetters(member.name, name); });
    return found == members.end() ? Number(name) : std::optional(found->value);
}

} // namespace engine
