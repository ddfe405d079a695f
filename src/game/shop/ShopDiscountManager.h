// Sales in the shop. The game server announces when one begins and ends.
#pragma once

#include <cstdint>

#include "foundation/settings/GameConfigManager.h"
#include "foundation/time/TimeManager.h"

namespace game
{

class ShopDiscountManager : public Singleton<ShopDiscountManager>
{
public:
    void Init(const OfferPeriod& announced) { period = announced; }

    bool InDiscount() const { return period.IsOn(); }
    std::int64_t CountDown() const { return period.CountDown(); } // milliseconds to its end; 0 when there is none

private:
    void UpdateTime();

    OfferPeriod period;
    bool wasInDiscount = false;
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
