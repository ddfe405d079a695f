// Says which features and maps are open. A feature opens with a business, as the table "Main_Parameter" has it, and
// then stays open on all later maps. "Unlocking" is true from that moment until the next business opens; it is not
// saved.
#pragma once

#include <string>

#include "config/CommonConfig.h"
#include "foundation/Singleton.h"

namespace game
{

class GameStateManager : public Singleton<GameStateManager>
{
public:
    const game::UnlockConfig& UnlockConfig() const;

    bool UnlockCardSystem() const { return IsConfigUnlocked(UnlockConfig().Collection); }
    bool UnlockingCardSystem() const { return IsConfigUnlocking(UnlockConfig().Collection); }
    bool UnlockSpeedUp() const { return IsConfigUnlocked(UnlockConfig().SpeedUp); }
    bool UnlockingSpeedUp() const { return IsConfigUnlocking(UnlockConfig().SpeedUp); }
    bool UnlockDailyBonus() const { return IsConfigUnlocked(UnlockConfig().DailyBonus); }
    bool UnlockingDailyBonus() const { return IsConfigUnlocking(UnlockConfig().DailyBonus); }
    bool UnlockIncomeUp() const { return IsConfigUnlocked(UnlockConfig().Income); }
    bool UnlockingIncomeUp() const { return IsConfigUnlocking(UnlockConfig().Income); }
    bool UnlockSkipProp() const { return IsConfigUnlocked(UnlockConfig().Skip); }
    bool UnlockingSkipProp() const { return IsConfigUnlocking(UnlockConfig().Skip); }
    bool UnlockAutoMerge() const { return IsConfigUnlocked(UnlockConfig().AutoMerge); }
    bool UnlockingAutoMerge() const { return IsConfigUnlocking(UnlockConfig().AutoMerge); }
    bool UnlockAutoBuy() const { return IsConfigUnlocked(UnlockConfig().AutoBuy); }
    bool UnlockingAutoBuy() const { return IsConfigUnlocking(UnlockConfig().AutoBuy); }
    bool UnlockRank() const { return IsConfigUnlocked(UnlockConfig().Rank); }
    bool UnlockingRank() const { return IsConfigUnlocking(UnlockConfig().Rank); }
    bool UnlockRandomBox() const { return IsConfigUnlocked(UnlockConfig().Randombox); }
    bool UnlockDailyTask() const { return IsConfigUnlocked(UnlockConfig().DailyTask); }
    bool UnlockingDailyTask() const { return IsConfigUnlocking(UnlockConfig().DailyTask); }
    bool UnlockOrder() const { return IsConfigUnlocked(UnlockConfig().Order); }
    bool UnlockingOrder() const { return IsConfigUnlocking(UnlockConfig().Order); }
    bool UnlockSpin() const { return IsConfigUnlocked(UnlockConfig().Spin); }
    bool UnlockingSpin() const { return IsConfigUnlocking(UnlockConfig().Spin); }
    bool UnlockMemberShip() const { return IsConfigUnlocked(UnlockConfig().MemberShip); }
    bool UnlockingMemberShip() const { return IsConfigUnlocking(UnlockConfig().MemberShip); }
    bool UnlockIceGift() const { return IsConfigUnlocked(UnlockConfig().IceGift); }
    bool UnlockMascot() const { return IsConfigUnlocked(UnlockConfig().Mascot); }
    bool UnlockLimitOffer(); // once open, open on every map until the program ends
    bool UnlockEvent() const { return IsSceneBiUnlocked(UnlockConfig().Event); }
    bool UnlockingEvent() const { return IsConfigUnlocking(UnlockConfig().Event); }
    bool UnlockKitchen() const { return true; }
    bool IsLadyUser() const { return false; }
    bool ShowRateUs() const { return IsConfigUnlocking({SceneId::Main, 5}); }

    // The business that opens a map; business 1 of the main map for what is no country map.
    UnlockLevelModel MapUnlockBi(SceneId map) const;
    bool MapUnlock(SceneId map) const;      // never true for an event map
    bool MapIsUnlocking(SceneId map) const; // open, and never visited
    bool UnlockMap() const { return MapUnlock(SceneId::Scene2); }
    bool UnlockingMap() const;
    void SetEntered(SceneId map) const; // the player has come to the map

    std::string UserCountry() const; // "US" while it is not known
    bool IsUseChinese() const;
    bool IsInCN() const { return IsUseChinese() && UserCountry() == "CN"; }

private:
    bool IsConfigUnlocked(const UnlockLevelModel& opening) const;
    bool IsConfigUnlocking(const UnlockLevelModel& opening) const;
    bool IsSceneBiUnlocked(const UnlockLevelModel& opening) const;

    bool limitOfferUnlocked = false;
};

} // namespace game
