/*
 * Keeps a registry, sorted by name, of functions that give or change a figure. Adding only stores
 * them, and a name added again replaces its predecessor. A read or a gift looks the name up and
 * calls what is stored, so whatever that throws reaches the caller.
 */
#include "engine/app/NamedValues.h"

#include <map>

#include <fmt/format.h>

namespace engine
{

namespace
{

struct Value
{
    std::string about;
    NamedValues::Source source;
    NamedValues::Gift gift;
};

std::map<std::string, Value, std::less<>>& Values()
{
    // Made at first use and never destroyed, so static objects elsewhere may use it during
    // start-up and exit.
    static auto* values = new std::map<std::string, Value, std::less<>>;
    return *values;
}

} // namespace

void NamedValues::Add(std::string_view name, std::string_view about, Source source, Gift gift)
{
    Values().insert_or_assign(std::string(name), Value{std::string(about), std::move(source), std::move(gift)});
}

std::string NamedValues::Describe()
{
    std::string text;
    for (const auto& [name, value] : Values())
    {
        if (!value.about.empty())
            text += fmt::format("  {:<11}{}{}\n", name, value.about, value.gift ? " (can be given)" : "");
    }
    return text;
}

std::optional<std::string> NamedValues::Read(std::string_view nameAndArgument)
{
    // "level 3" splits at 5 into "level" and "3"; further blanks stay in the argument.
    const auto blank = nameAndArgument.find(' ');
    const auto found = Values().find(nameAndArgument.substr(0, blank));
    if (found == Values().end())
        return std::nullopt;
    return found->second.source(blank == std::string_view::npos ? "" : nameAndArgument.substr(blank + 1));
}

bool NamedValues::Give(std::string_view name, double amount)
{
    const auto found = Values().find(name);
    if (found == Values().end() || !found->second.gift)
        return false;
    found->second.gift(amount);
    return true;
}

} // namespace engine
