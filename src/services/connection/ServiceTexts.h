// Texts as the services write them.
#pragma once

#include <optional>
#include <string>

#include "foundation/Json.h"

namespace game::ServiceTexts
{

// A member's text as it is, anything else as it is written; empty when there is none.
std::string Member(const Json& object, const char* name);

template <class T> std::optional<T> Read(const std::string& text)
{
    return ReadRecord<T>(FromOutside(text));
}

} // namespace game::ServiceTexts
