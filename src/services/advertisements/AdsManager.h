// Shows rewarded videos, one at a time, and tells whether each was watched to its end. The music of a phone that can't
// play both is silent meanwhile, and comes back whatever became of the video.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/platform/VideoAds.h"
#include "foundation/Singleton.h"

namespace game
{

// Where advertisements may be shown, as the statistics name it.
namespace AdPlace
{

inline constexpr std::string_view Default = "default", DoubleCash = "Double_Cash", Offline = "Offline",
                                  SpeedUp = "speedUp", Slot = "Slot", FreeBonusMoney = "FreeBonus_money",
                                  FreeBonusGold = "FreeBonus_gold", PropSkip = "skip_30_minutes",
                                  PropOff = "cost_50%_off", AdClaim = "AdClaim";

} // namespace AdPlace

class AdsManager : public Singleton<AdsManager>
{
public:
    void Start() const;
    void LoadConfig() const;  // the settings from afar have come, or won't
    void TellConsent() const; // the player has answered

    bool IsCanShow() const;
    // The function is called at most once, and never when the player leaves the video early.
    void ShowVideo(std::function<void()> onWatched);

    // A page between two parts of the game. The first question begins the search for it.
    bool IsCanShowInterstitial();
    void ShowInterstitial(std::function<void()> onClosed);

    void OnPause(bool paused); // a video lies over the game, or is over

private:
    void OnEvent(engine::VideoAds::Event event, const std::string& message);
    void SetSilence(bool on);

    std::function<void()> watched;
    bool isSilent = false;
    int videos = 0; // that were begun
    std::unique_ptr<engine::VideoAds> interstitials;
};

} // namespace game
