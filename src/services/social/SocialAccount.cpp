#include "services/social/SocialAccount.h"

#include <algorithm>
#include <filesystem>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

#include <SDL_image.h>

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#include <stb/stb_image.h>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "engine/services/Http.h"
#include "foundation/Json.h"
#include "foundation/OutsideText.h"
#include "foundation/saves/CustomPrefs.h"

namespace game::SocialAccount
{

namespace
{

constexpr std::string_view tokenKey = "FBAccessToken", friendsKey = "FBFriendList", pictureKey = "SettingFBIconUrl",
                           nameKey = "SettingUserName";

engine::SocialNetwork& Network()
{
    return *engine::Platform::Instance().social;
}

std::string Saved(std::string_view key, std::string_view missing = "")
{
    return CustomPrefs().GetString(key).value_or(std::string(missing));
}

void Save(std::string_view key, std::string_view text)
{
    CustomPrefs().SetString(key, text);
}

std::filesystem::path PictureFile()
{
    return engine::Device::Instance().DataFolder() / "1.png";
}

Picture& LoadedPicture()
{
    static auto* picture = new Picture;
    return *picture;
}

// None when the profile has no such text. What is known to be empty is a text too.
std::optional<std::string> TextOf(const Json& profile, std::string_view name)
{
    const auto found = profile.find(name);
    if (found == profile.end() || !(found->is_string() || found->is_null()))
        return {};
    return found->is_null() ? std::string() : found->get<std::string>();
}

// False when the reply is no whole profile. What it does say is kept.
bool KeepProfile(std::string_view reply)
{
    const auto profile = FromOutside(reply);
    const auto name = profile.is_object() ? TextOf(profile, "name") : std::nullopt;
    if (!name)
        return false;
    if (Saved(nameKey).empty() && !name->empty())
        Save(nameKey, OutsideText::Name(*name));
    Save(friendsKey, "1#2#3#4#5#6#7#8#9#10"); // the network is not asked for them
    const auto id = TextOf(profile, "id");
    if (const auto known = OutsideText::Id(id.value_or("")); !known.empty())
        Save(pictureKey, Network().PictureAddress(known));
    return id.has_value();
}

// Null also for one that its head says is too large: a file of a few kilobytes could fill the memory.
Picture Decode(const std::string& bytes)
{
    constexpr int largestSide = 2048;
    const auto* file = reinterpret_cast<const stbi_uc*>(bytes.data());
    int width = 0, height = 0;
    if (!stbi_info_from_memory(file, static_cast<int>(bytes.size()), &width, &height, nullptr) ||
        std::max(width, height) > largestSide)
        return nullptr;
    auto* surface = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
    return surface ? std::make_shared<engine::Texture>(surface) : nullptr;
}

} // namespace

bool HasToken()
{
    return !Saved(tokenKey).empty();
}

void LogIn(OnLogin onLogin, OnLoginFailed onFailed)
{
    const auto answer =
        [succeed = std::move(onLogin), fail = std::move(onFailed)](const engine::SocialNetwork::LoginResult& result)
    {
        if (!Network().IsLoggedIn())
        {
            engine::LogInfo("The login at the social network failed: {}",
                            result.cancelled ? "cancelled" : result.error);
            if (fail)
                fail(result.cancelled, result.error);
            return;
        }
        const auto token = Network().Token();
        Save(tokenKey, token);
        for (const auto& permission : Network().Permissions())
            engine::LogInfo("The social network permits {}", permission);
        if (succeed)
            succeed(token);
    };
    Network().LogIn({"public_profile", "email"}, answer);
}

void LogOut()
{
    Network().LogOut();
    DeletePicture();
    LoadedPicture().reset();
    for (const auto key : {friendsKey, tokenKey, pictureKey})
        Save(key, "");
}

void AskProfile(OnProfile onProfile)
{
    if (!Network().IsLoggedIn())
        return engine::LogInfo("Nobody is logged in at the social network");
    Network().Ask("me?fields=id,name,picture",
                  [tell = std::move(onProfile)](const std::string& reply)
                  {
                      if (!KeepProfile(reply))
                          engine::LogError("The social network's profile is not whole");
                      else if (tell)
                          tell(reply);
                  });
}

std::string FriendListJson()
{
    const auto saved = Saved(friendsKey, "1#2#3#4#5#6#7#8#9");
    auto friends = Json::array();
    if (saved.empty() || saved == "-1")
        return friends.dump();
    for (const auto id : engine::Split(saved, '#'))
    {
        if (std::ranges::find(friends, Json(id)) == friends.end())
            friends.push_back(id);
    }
    return friends.dump();
}

void FetchPicture(const std::string& url, OnPicture onPicture)
{
    engine::Http::Instance().Send({.address = url},
                                  [url, tell = std::move(onPicture)](const engine::HttpResponse& response)
                                  {
                                      const auto picture = response.IsSuccess() ? Decode(response.body) : nullptr;
                                      if (picture)
                                          Save(pictureKey, url);
                                      if (tell)
                                          tell(picture);
                                  });
}

void LoadPicture(const OnPicture& onPicture)
{
    if (!LoadedPicture() && std::filesystem::exists(PictureFile()))
        LoadedPicture() = engine::Texture::Open(PictureFile());
    if (onPicture)
        onPicture(LoadedPicture());
}

void SavePicture(const Picture& picture)
{
    if (!picture)
        return;
    if (!picture->Pixels() || IMG_SavePNG(picture->Pixels(), PictureFile().c_str()) != 0)
        throw std::runtime_error(fmt::format("the player's picture cannot be saved: {}", SDL_GetError()));
}

void DeletePicture()
{
    std::error_code missing;
    std::filesystem::remove(PictureFile(), missing);
}

} // namespace game::SocialAccount
