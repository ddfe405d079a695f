// An offer of the shop that comes and goes.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: there is none yet.
class LimitOfferManager : public Singleton<LimitOfferManager>
{
public:
    bool ShowLimitOffer() const { return false; }
};

} // namespace game
