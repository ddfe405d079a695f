/*
 * Reads one JSON member as text: "a" gives a, 5 gives 5, and null gives an empty text.
 */
#include "services/ServiceTexts.h"

namespace game
{

std::string ServiceTexts::Member(const Json& object, const char* name)
{
    const auto value = object.find(name);
    if (value == object.end() || value->is_null())
        return {};
    return value->is_string() ? value->get<std::string>() : value->dump();
}

} // namespace game
