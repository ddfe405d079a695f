#include "foundation/Json.h"

namespace game
{

Json FromJsonText(std::string_view text)
{
    return Json::parse(text);
}

std::string ToJsonText(const Json& value)
{
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

} // namespace game
