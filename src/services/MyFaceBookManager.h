// The player's account in the social network: login, name, picture and friends. What it learns is kept until the player
// logs out; a token or a profile never reaches the log. Everything is answered in a later frame. There
// is such an account only on a phone whose settings name the game to that network.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"

namespace game::MyFaceBookManager
{

using Picture = std::shared_ptr<engine::Texture>;
using FBLoginSuccessCallback = std::function<void(const std::string& token)>;
using FBLoginFailCallback = std::function<void(bool cancelled, const std::string& error)>;
using FBMyInfoCallback = std::function<void(const std::string& reply)>;
using ImageCallback = std::function<void(const Picture&)>; // none: there is no picture

bool HasFBToken(); // from a login at any time, whatever the network says today
void LoginFB(FBLoginSuccessCallback onFbLoginSuccessed, FBLoginFailCallback onFBLoginFailed);
void LogoutFB();

// Asks for name and picture of who is logged in; not answered when nobody is, or when the reply makes no sense.
void GetFBMyInfo(FBMyInfoCallback onGotFBMyInfo);
std::string GetFBFriendListJson(); // a list of ids

// The picture is fetched, saved and read in steps of their own.
void LoadWebImage(const std::string& url, ImageCallback successGetWebImage);
void LoadFBImage(const ImageCallback& successGetFBImage); // the saved one
void SaveFBImage(const Picture& picture);
void DeleteFBImage();

} // namespace game::MyFaceBookManager
