// Who the player is for the game server. A login tells it; until then there is no id.
#pragma once

#include <string>

namespace game
{

// An account, as a server may send it.
struct UserInfoEntity
{
    std::string uid;
    int rid = 0;
    std::string password, avatar, username, email;
};

} // namespace game

namespace game::UserBasicInfo
{

std::string GetUID();      // empty before the first login
std::string GetUserName(); // as chosen, else the short id; empty when there is neither
std::string Token();       // what the server knows the player by in this session
std::string GetAvatarIcon();

// Nobody is known then until the next login.
void ResetUID();

} // namespace game::UserBasicInfo
