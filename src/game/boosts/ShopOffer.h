// What something in the shop costs: diamonds or, where the tables say 0, one of the day's videos. Whoever doesn't want
// to watch pays a few diamonds instead.
#pragma once

#include "game/boosts/FreeTimesManager.h"
#include "game/money/Pay.h"

namespace game
{

struct ShopOffer
{
    int TablePrice;
    int PriceWithoutVideo; // of a free one
    FreeTimesType FreeTimes;
    game::Purpose Purpose;

    bool IsFree() const { return TablePrice == 0; }
    int Price() const { return IsFree() ? PriceWithoutVideo : TablePrice; }

    // Only a free one can be had for a video. False, and nothing has happened, when there are too few diamonds.
    bool Take(bool byVideo) const
    {
        if (!IsFree() || !byVideo)
            return Pay(Purpose, Price());
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimes);
        return true;
    }
};

} // namespace game
