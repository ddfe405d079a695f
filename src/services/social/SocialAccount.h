// The player's account in the social network: login, name, picture and friends. What it learns is kept until the player
// logs out; a token or a profile never reaches the log. What the network is asked is answered in a later frame. There
// is such an account only on a phone whose settings name the game to that network.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/draw/Texture.h"

namespace game::SocialAccount
{

using Picture = std::shared_ptr<engine::Texture>;
using OnLogin = std::function<void(const std::string& token)>;
using OnLoginFailed = std::function<void(bool cancelled, const std::string& error)>;
using OnProfile = std::function<void(const std::string& reply)>;
using OnPicture = std::function<void(const Picture&)>; // none: there is no picture

bool HasToken(); // from a login at any time, whatever the network says today
void LogIn(OnLogin onLogin, OnLoginFailed onFailed);
void LogOut();

// Asks for name and picture of who is logged in; not answered when nobody is, or when the reply makes no sense.
void AskProfile(OnProfile onProfile);
std::string FriendListJson(); // a list of ids

// The picture is fetched, saved and read in steps of their own.
void FetchPicture(const std::string& url, OnPicture onPicture);
void LoadPicture(const OnPicture& onPicture); // the saved one
void SavePicture(const Picture& picture);
void DeletePicture();

} // namespace game::SocialAccount
