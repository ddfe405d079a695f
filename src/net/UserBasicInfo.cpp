/*
 * Reads the player's identity from the saved data at each call and keeps no copy, so a login or
 * ResetUID shows at the next call.
 */
#include "net/UserBasicInfo.h"

#include "foundation/saves/CommonDataHandle.h"
#include "net/UserDisId.h"
#include "ui/look/AvatarUtil.h"

namespace game::UserBasicInfo
{

std::string GetUID()
{
    return CommonDataHandle::Instance().UID.Get();
}

std::string GetUserName()
{
    const auto name = CommonDataHandle::Instance().UserName.Get();
    // For example, the uid "0123456789ab" without a chosen name gives "MOXA_456789ab".
    return name.empty() ? GetUserDisId(GetUID()) : name;
}

std::string Token()
{
    auto token = CommonDataHandle::Instance().SessionToken.Get(); // with the quotes of its JSON
    std::erase(token, '"');
    return token;
}

std::string GetAvatarIcon()
{
    return AvatarUtil::GetAvatarIcon(CommonDataHandle::Instance().AvatarId.Get());
}

void ResetUID()
{
    CommonDataHandle::Instance().UID.Set("");
}

} // namespace game::UserBasicInfo
