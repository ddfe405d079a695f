/*
 * Lists the avatar ids, with "FB" put first while its login flag is set, and makes sprite names:
 * "3" gives "icon_3".
 */
#include "ui/look/AvatarUtil.h"

#include "foundation/saves/CommonDataHandle.h"

namespace game::AvatarUtil
{

std::vector<std::string> GetAvatarList()
{
    std::vector<std::string> avatars{"1", "2", "3", "4", "5", "6"};
    if (CommonDataHandle::Instance().FBLogin.Get())
        avatars.insert(avatars.begin(), "FB");
    return avatars;
}

std::string GetAvatarIcon(std::string_view id)
{
    return fmt::format("icon_{}", id.empty() ? "1" : id);
}

} // namespace game::AvatarUtil
