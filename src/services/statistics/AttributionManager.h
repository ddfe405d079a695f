// Knows how the player came by the game, as the attribution service tells it after each start, and hands that on to the
// service library's server when it is new. Only a phone with a key has that service.
#pragma once

#include <functional>
#include <string>

#include "foundation/Singleton.h"

namespace game
{

// Empty texts while nothing is known.
struct AttributionInfo
{
    std::string UserCategory; // whether an advertisement brought the player
    std::string AFChannel, AFSiteId, CampaignID, Campaign, MediaSource;
    bool IsFirstLaunch = true;
};

class AttributionManager : public Singleton<AttributionManager>
{
public:
    void OnConversionDataReceived(const std::string& conversion); // JSON
    void PostPending();                                           // again when the player's id becomes known

    AttributionInfo Info() const;
    std::function<void()> onUpdated; // there is something new

private:
    bool isPosting = false;
};

} // namespace game
