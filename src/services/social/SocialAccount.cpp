#include "services/social/SocialAccount.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <numeric>
#include <optional>
#include <stdexcept>
#include <utility>

#include <SDL_image.h>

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

constexpr std::string_view pngMark = "\x89PNG\r\n\x1A\n";

// Bytes of a file as one number; those behind its end don't count.
std::size_t NumberAt(std::string_view file, std::size_t at, std::size_t length)
{
    const auto bytes = file.substr(std::min(at, file.size()), length);
    return std::accumulate(bytes.begin(), bytes.end(), std::size_t{0},
                           [](std::size_t sum, char byte) { return sum << 8 | static_cast<unsigned char>(byte); });
}

// Up to its last block: the library that decodes a PNG would wait for the rest of a shorter one for ever.
bool IsWholePng(std::string_view file)
{
    constexpr std::size_t frame = 12; // length, name and check sum of a block
    file.remove_prefix(pngMark.size());
    while (file.size() >= frame && file.substr(4, 4) != "IEND")
        file.remove_prefix(frame + std::min(NumberAt(file, 0, 4), file.size() - frame));
    return file.size() >= frame;
}

// In points, as the head of a PNG or JPEG file says it; 0 for all others. It is read by hand since the library that
// did it writes outside its memory when a JPEG means harm.
std::size_t LongerSide(std::string_view file)
{
    if (file.starts_with(pngMark) && file.find("IHDR") == 12)
        return IsWholePng(file) ? std::max(NumberAt(file, 16, 4), NumberAt(file, 20, 4)) : 0;
    if (!file.starts_with("\xFF\xD8"))
        return 0;
    // Blocks with a mark and a length, until the one that describes the picture. Others than these have no length.
    const auto isBlock = [](std::size_t mark)
    { return mark >= 0xFFC0 && mark < 0xFFFF && (mark < 0xFFD0 || mark > 0xFFDA); };
    for (std::size_t at = 2; isBlock(NumberAt(file, at, 2)); at += 2 + NumberAt(file, at + 2, 2))
    {
        const auto mark = NumberAt(file, at, 2);
        if (mark < 0xFFD0 && mark != 0xFFC4 && mark != 0xFFC8 && mark != 0xFFCC)
            return std::max(NumberAt(file, at + 5, 2), NumberAt(file, at + 7, 2));
    }
    return 0;
}

// Null also for one that is too large: a file of a few kilobytes could fill the memory.
Picture Decode(const std::string& bytes)
{
    constexpr std::size_t largestSide = 2048;
    if (const auto side = LongerSide(bytes); side == 0 || side > largestSide)
        return nullptr;
    const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> file(
        SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose);
    // As the kind that was looked at: a file may look like several.
    auto* surface = bytes.starts_with(pngMark) ? IMG_LoadPNG_RW(file.get()) : IMG_LoadJPG_RW(file.get());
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
    if (std::ifstream file(PictureFile(), std::ios::binary); file && !LoadedPicture())
        LoadedPicture() = Decode({std::istreambuf_iterator(file), {}});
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
