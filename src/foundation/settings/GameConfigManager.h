// Takes what the game server's reply to a login says of the player and of running offers.
#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

// When an offer of the server runs, in milliseconds since 1970.
struct OfferPeriod
{
    std::int64_t start_time = 0;
    std::int64_t finish_time = 0;
    JSON_RECORD(OfferPeriod, start_time, finish_time)

    bool IsOn() const;
    std::int64_t CountDown() const; // milliseconds to its end; 0 when there is none
};

class GameConfigManager : public Singleton<GameConfigManager>
{
public:
    // Who takes the periods of the holiday gift and of the shop discount.
    std::function<void(const OfferPeriod&)> onHolidayGift, onShopDiscount;

    // What a reply lacks stays as it was; a damaged reply changes nothing.
    void ParseJson(std::string_view reply);
};

} // namespace game
