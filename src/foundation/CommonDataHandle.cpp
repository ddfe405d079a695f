#include "foundation/CommonDataHandle.h"

namespace game
{

// Here, because so many values are much to compile for each who asks for one.
CommonDataHandle::CommonDataHandle() = default;
CommonDataHandle::~CommonDataHandle() = default;

} // namespace game
