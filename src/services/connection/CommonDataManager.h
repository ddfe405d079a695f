// What the services around the game have told, and how often something was reported to them. It lies beside the saved
// game as it is, without a cipher, and reaches the disk with it. What the player has is in CommonDataHandle.
#pragma once

#include <cmath>
#include <cstdint>
#include <string>

#include "engine/core/Text.h"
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
        else if constexpr (std::is_same_v<T, std::int64_t>) // a text, too
            return std::llrint(engine::ParseNumber<double>(store.Text(key)).value_or(0));
        else if constexpr (std::is_same_v<T, bool>)
            return store.Int(key, missing) > 0;
        else
            return store.Int(key, missing);
    }
    void Set(const T& value)
    {
        auto& store = engine::Store::Instance();
        if constexpr (std::is_same_v<T, std::string>)
            store.SetText(key, value);
        else if constexpr (std::is_same_v<T, std::int64_t>)
            store.SetText(key, std::to_string(value));
        else
            store.SetInt(key, value);
    }

    bool IsStored() const { return engine::Store::Instance().Has(key); }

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
    ServiceValue<std::string> UserData{"/userData"};        // a UserRecord
    ServiceValue<int> NetWorkGroupId{"/network_gro", -1};   // -1: in none yet

    // As chosen, else made from the end of the id.
    std::string UserName() const
    {
        constexpr std::size_t shown = 10;
        const auto id = UserID.Get();
        if (storedName.IsStored())
            return storedName.Get();
        return id.size() > shown ? "User_" + id.substr(id.size() - shown) : id;
    }

    // Settings from afar, as JSON
    ServiceValue<std::string> LastPlayInfo{"/lastPlayInfo"}; // of the game
    ServiceValue<std::string> VideoConfig{"/k_video_config"};
    ServiceValue<std::string> AdkeyConfig{"/k_adkey"};
    ServiceValue<bool> BannerShow{"/k_showBanner"};
    ServiceValue<std::string> GameData{"/gameData"}; // a GameTuning

    ServiceValue<std::string> AdvertiseId{"/k_advertiseId"};
    ServiceValue<std::string> AppflyerInfo{"/appflyer"};     // how the player came to the game: JSON
    ServiceValue<bool> AppflyerPending{"/appflyer_pending"}; // the server has not been told yet

    // For reports to the social network
    ServiceValue<int> ReportWatchInter{"/k_repoInterAd"}; // advertisements that were seen
    ServiceValue<int> LaunchCount{"/K_ReportLaunch"};
    ServiceValue<int> ClaimTotalNumber{"claim_times"};
    ServiceValue<std::int64_t> FirstInstallTime{"/key_first_install_time"}; // seconds since 1970

    // Of the records of events
    ServiceValue<std::string> InitTime{"init_time"}; // of the first one
    ServiceValue<std::string> ConfirmChannel{"confirm_channel"};

    // Of further features of the service library
    ServiceValue<int> ShopOpenTotalNumber{"open_view_time"};
    ServiceValue<int> AdViewNumber{"ad_view_time"};
    ServiceValue<bool> ProductNumberReachLimit{"product_limit_reached"};
    ServiceValue<int> OpenTimes{"/Open_Times"};
    ServiceValue<bool> HasFacebookLogin{"/key_facebook_has_login"};
    ServiceValue<std::string> AdsModels{"/admodel"};
    ServiceValue<std::string> MoneyTurnDaysRemoteConfig{"/money_turntable_days_remote_config"};
    ServiceValue<std::string> SlotsState{"/daily_bonus_state"};
    ServiceValue<std::int64_t> FreeSlotTime{"/daily_slot_time"};
    ServiceValue<std::string> FunctionOptionConfig{"/function_option"};
    ServiceValue<std::string> LastShowRateUsViewTime{"/last_show_rateusview_time"};
    ServiceValue<bool> HasRateUs{"/has_rateus"};
    ServiceValue<bool> ShouldShowPureAdMode{"/show_ad_mode"};
    ServiceValue<bool> HasUserEverPayMoney{"/user_pay_money"};
    ServiceValue<std::string> InterstitialConfig{"/k_interstitla_config"};
    ServiceValue<std::string> UserClothList{"/user_cloth_list"};
    ServiceValue<std::string> UserBadgeList{"/user_badge_list"};
    ServiceValue<std::string> UnlockGameInfo{"/unlockGameTypeInfo"};
    ServiceValue<int> ReportWatchAd{"/k_repoAd"};

private:
    ServiceValue<std::string> storedName{"/user_name"};
};

} // namespace game
