// Texts as the services write them.
#pragma once

#include <optional>
#include <string>

#include "foundation/Json.h"

namespace game::ServiceTexts
{

// A member's text as it is, anything else as it is written; empty when there is none.
std::string Member(const Json& object, const char* name);

// A record from JSON that came from outside; none when it is something else.
template <class T> std::optional<T> Read(const Json& json)
{
    try
    {
        return json.get<T>();
    }
    catch (const Json::exception&)
    {
        return std::nullopt;
    }
}
template <class T> std::optional<T> Read(const std::string& text)
{
    return Read<T>(FromOutside(text));
}

} // namespace game::ServiceTexts
