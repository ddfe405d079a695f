#include "engine/app/NamedValues.h"

#include <map>

namespace engine
{

namespace
{

std::map<std::string, NamedValues::Source, std::less<>>& Sources()
{
    static auto* sources = new std::map<std::string, NamedValues::Source, std::less<>>;
    return *sources;
}

} // namespace

void NamedValues::Add(std::string_view name, Source source)
{
    Sources().insert_or_assign(std::string(name), std::move(source));
}

std::optional<std::string> NamedValues::Read(std::string_view nameAndArgument)
{
    const auto blank = nameAndArgument.find(' ');
    const auto found = Sources().find(nameAndArgument.substr(0, blank));
    if (found == Sources().end())
        return std::nullopt;
    return found->second(blank == std::string_view::npos ? "" : nameAndArgument.substr(blank + 1));
}

} // namespace engine
