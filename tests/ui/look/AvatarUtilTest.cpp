/*
 * Tests that logging in to the social network adds one picture, in front of the six usual ones,
 * and that an empty name gives the first usual icon.
 */
#include "ui/look/AvatarUtil.h"

#include <gtest/gtest.h>

#include "foundation/saves/CommonDataHandle.h"

namespace game
{

TEST(AvatarUtilTest, ASocialNetworkAddsItsPicture)
{
    // A reference to shared state, hence the reset at the end.
    auto& isLoggedIn = CommonDataHandle::Instance().FBLogin;
    isLoggedIn.Set(false);
    EXPECT_EQ(AvatarUtil::GetAvatarList(), (std::vector<std::string>{"1", "2", "3", "4", "5", "6"}));
    isLoggedIn.Set(true);
    EXPECT_EQ(AvatarUtil::GetAvatarList().size(), 7u);
    EXPECT_EQ(AvatarUtil::GetAvatarIcon(AvatarUtil::GetAvatarList().front()), "icon_FB");
    EXPECT_EQ(AvatarUtil::GetAvatarIcon(""), "icon_1");
    isLoggedIn.Set(false);
}

} // namespace game
