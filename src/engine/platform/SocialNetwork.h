// The player's account in a social network. By itself there is no network, and every login fails.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json.hpp>

namespace engine
{

class SocialNetwork
{
public:
    struct LoginResult
    {
        std::string raw;
        bool cancelled = false;
        std::string error;
    };

    virtual ~SocialNetwork() = default;

    // Everything that is answered is answered in a later frame.
    virtual void Start(std::string_view applicationId, std::function<void()> done);
    virtual bool IsStarted() const { return false; }
    virtual void ReportActivation() {}

    virtual void LogIn(const std::vector<std::string>& permissions, std::function<void(const LoginResult&)> done);
    virtual bool IsLoggedIn() const { return false; } // this, and no field of the result, tells whether a login worked
    virtual void LogOut() {}
    virtual std::string Token() const { return {}; } // JSON; a secret
    virtual std::vector<std::string> Permissions() const { return {}; }

    // A question such as "me?fields=id,name,picture".
    virtual void Ask(std::string_view /*path*/, const std::function<void(const std::string& reply)>&) {}

    virtual std::string PictureAddress(std::string_view /*userId*/) const { return {}; }

    using Parameters = nlohmann::ordered_json; // an object of texts and whole numbers
    virtual void LogEvent(std::string_view /*name*/, std::optional<float> /*value*/, const Parameters&) {}
    virtual void ShareLink(std::string_view /*address*/) {}
};

} // namespace engine
