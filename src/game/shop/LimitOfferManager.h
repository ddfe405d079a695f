// The offer of the shop that comes and goes: for a while it is there, then it rests, and so on. Each that is taken
// makes room for the next one; the first comes earlier than the others, and never again.
#pragma once

#include <cstdint>

#include "config/ShopRecords.h"
#include "foundation/Json.h"
#include "foundation/Singleton.h"
#include "foundation/time/TimeManager.h"

namespace game
{

struct LimitOfferSaveModel
{
    int OfferIndex = 0;
    bool GotIceBreaking = false; // has taken the first one
    std::int64_t LastTime = 0;   // since when it is there, or rests
    bool InCooling = false;
    JSON_RECORD(LimitOfferSaveModel, OfferIndex, GotIceBreaking, LastTime, InCooling)
};

class LimitOfferManager : public Singleton<LimitOfferManager>
{
public:
    LimitOfferManager();

    bool ShowLimitOffer() const; // there is one now
    std::int64_t CountDown() const;
    const LimitOfferModel& Offer() const;
    int Saving() const; // percent, against the prices of the shop
    std::size_t Index() const { return static_cast<std::size_t>(model.OfferIndex); }
    std::string Look() const; // of its pictures: "new" for the first one, then a number

    bool Take(); // false: too few diamonds, or it is gone

private:
    bool IsOpen() const;
    void UpdateTime();
    void Switch(bool toRest);

    LimitOfferSaveModel model;
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
