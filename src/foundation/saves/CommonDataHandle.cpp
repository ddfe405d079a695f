#include "foundation/saves/CommonDataHandle.h"

#include <filesystem>

#include "engine/services/Content.h"

namespace game
{

// Here, because so many values are much to compile for each who asks for one.
CommonDataHandle::CommonDataHandle() = default;
CommonDataHandle::~CommonDataHandle() = default;

bool CommonDataHandle::HasTables(const int& testGroup)
{
    return testGroup == -1 ||
           std::filesystem::is_directory(engine::Content::Instance().Root() / fmt::format("CSV/AB/Group{}", testGroup));
}

} // namespace game
