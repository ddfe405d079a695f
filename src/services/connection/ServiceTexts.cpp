/*
 * Gives a member as text whatever its kind: the number 12 and the text "12" both become 12.
 */
#include "services/connection/ServiceTexts.h"

namespace game
{

std::string ServiceTexts::Member(const Json& object, const char* name)
{
    const auto& value = MemberOf(object, name);
    if (value.is_null())
        return {};
    return value.is_string() ? value.get<std::string>() : ToJsonText(value);
}

} // namespace game
