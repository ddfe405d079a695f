// Says which countries are open, and what is known of the player's own.
#pragma once

#include <string>

#include "config/CommonConfig.h"
#include "foundation/Singleton.h"

namespace game
{

class GameStateManager : public Singleton<GameStateManager>
{
public:
    // The business that opens a map; business 1 of the main map for what is no country map.
    UnlockLevelModel MapUnlockBi(SceneId map) const;
    bool MapUnlock(SceneId map) const;      // never true for an event map
    bool MapIsUnlocking(SceneId map) const; // open, and never visited
    static SceneId FirstCountry();          // with it the player begins to travel
    bool UnlockMap() const { return MapUnlock(FirstCountry()); }
    bool UnlockingMap() const;
    void SetEntered(SceneId map) const; // the player has come to the map

    std::string UserCountry() const; // "US" while it is not known
    bool IsUseChinese() const;
    bool IsLadyUser() const { return false; } // has other buttons at the foot of the main screen
    bool IsInCN() const { return IsUseChinese() && UserCountry() == "CN"; }
};

} // namespace game
