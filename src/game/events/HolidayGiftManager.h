// The gift of a festival. The game server tells when it waits, as the player logs in; each player gets one, once.
#pragma once

#include "config/RewardModel.h"
#include "foundation/settings/GameConfigManager.h"
#include "foundation/time/TimeManager.h"

namespace game
{

class HolidayGiftManager : public Singleton<HolidayGiftManager>
{
public:
    void InitHolidayGift(const OfferPeriod& announced) { period = announced; }

    bool CanShowHolidayGift() const;                              // it is on, and the player does not have it yet
    std::int64_t CountDown() const { return period.CountDown(); } // milliseconds to its end

    static std::vector<RewardModel> Contents();
    void Take();

private:
    void UpdateTime();

    OfferPeriod period;
    bool wasShown = false;
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
