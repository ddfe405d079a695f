// What the services around the game have told, and how often something was reported to them. It lies beside the saved
// game as it is, without a cipher, and reaches the disk with it. What the player has is in CommonDataHandle.
#pragma once

#include <string>

#include "engine/services/Store.h"
#include "foundation/Singleton.h"

namespace game
{

template <class T> class ServiceValue
{
public:
    explicit ServiceValue(const char* key, T missing = {}) : key(key), missing(std::move(missing)) {}
    ServiceValue(const ServiceValue&) = delete;
    ServiceValue& operator=(const ServiceValue&) = delete;

    T Get() const
    {
        const auto& store = engine::Store::Instance();
        if constexpr (std::is_same_v<T, std::string>)
            return store.Text(key, missing);
        else
            return static_cast<T>(store.Int(key, missing));
    }
    void Set(const T& value)
    {
        auto& store = engine::Store::Instance();
        if constexpr (std::is_same_v<T, std::string>)
            store.SetText(key, value);
        else
            store.SetInt(key, value);
    }

private:
    const char* key;
    T missing;
};

class CommonDataManager : public Singleton<CommonDataManager>
{
public:
    // The player, as the service library's server knows him
    ServiceValue<std::string> UserID{"/user_id"};
    ServiceValue<std::string> UserCountry{"/user_country"}; // a number of the server's own
    ServiceValue<std::string> UserData{"/userData"};        // JSON: "UserID", "UserName"
    ServiceValue<int> NetWorkGroupId{"/network_gro", -1};   // -1: in none yet

    // Settings from afar, as JSON
    ServiceValue<std::string> LastPlayInfo{"/lastPlayInfo"}; // of the game
    ServiceValue<std::string> VideoConfig{"/k_video_config"};
    ServiceValue<std::string> AdkeyConfig{"/k_adkey"};
    ServiceValue<bool> BannerShow{"/k_showBanner"};

    ServiceValue<std::string> AdvertiseId{"/k_advertiseId"};
    ServiceValue<std::string> AppflyerInfo{"/appflyer"};     // how the player came to the game: JSON
    ServiceValue<bool> AppflyerPending{"/appflyer_pending"}; // the server has not been told yet

    ServiceValue<int> ClaimTotalNumber{"claim_times"};
    ServiceValue<int> ReportWatchInter{"/k_repoInterAd"};

    // Of the records of events
    ServiceValue<std::string> InitTime{"init_time"}; // of the first one
    ServiceValue<std::string> ConfirmChannel{"confirm_channel"};
};

} // namespace game
