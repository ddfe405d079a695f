// A gift on some days of the year, of which the game server tells when the player logs in. LATER: there is no window
// yet that shows it, so its button stays hidden.
#pragma once

#include "foundation/GameConfigManager.h"
#include "foundation/TimeManager.h"

namespace game
{

class HolidayGiftManager : public Singleton<HolidayGiftManager>
{
public:
    void InitHolidayGift(const OfferPeriod& announced) { period = announced; }

    bool CanShowHolidayGift() const;                              // it is on, and the player does not have it yet
    std::int64_t CountDown() const { return period.CountDown(); } // milliseconds to its end

private:
    void UpdateTime();

    OfferPeriod period;
    bool wasShown = false;
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
