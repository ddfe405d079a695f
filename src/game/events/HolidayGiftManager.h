// A gift on some days of the year.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: the game server is not asked yet, so there is never one.
class HolidayGiftManager : public Singleton<HolidayGiftManager>
{
public:
    bool CanShowHolidayGift() const { return false; }
};

} // namespace game
