// Knows how the player came by the game, as the attribution service tells it after each start, and hands that on to the
// service library's server when it is new. Only a phone with a key has that service.
#pragma once

#include <string>

#include "foundation/Singleton.h"

namespace game
{

class AttributionManager : public Singleton<AttributionManager>
{
public:
    void OnConversionDataReceived(const std::string& conversion); // JSON
    void PostPending();                                           // again when the player's id becomes known

    std::string UserCategory() const; // whether an advertisement brought him; empty while unknown

private:
    bool isPosting = false;
};

} // namespace game
