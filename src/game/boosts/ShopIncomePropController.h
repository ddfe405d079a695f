// The income boost of a map: for a time, all that its businesses and its kitchen earn is multiplied. It is bought in
// the shop or started with a held prop; more of it makes it last longer.
#pragma once

#include "foundation/Json.h"
#include "foundation/time/RunningTime.h"
#include "foundation/towns/SceneId.h"
#include "game/boosts/HeldProps.h"
#include "game/boosts/ShopOffer.h"

namespace game
{

struct ShopIncomePropConfigModel;

struct ShopIncomeSaveModel
{
    int BuffTime = 0; // seconds from the start; 0 when there is no boost
    std::int64_t BuffStartTime = 0;
    JSON_RECORD(ShopIncomeSaveModel, BuffTime, BuffStartTime)
};

class ShopIncomePropController
{
public:
    explicit ShopIncomePropController(SceneId map);

    std::int64_t BuffCountDown() const { return time.Left(); } // seconds left
    bool InBuffState() const { return time.IsRunning(); }
    // Factors of what is earned: those of the first prop in the table, whichever prop it was.
    float CashBonus() const;
    float KitchenBonus() const;

    static ShopOffer OfferOf(const ShopIncomePropConfigModel& prop);

    // Pays for a prop and uses it; false when there are too few diamonds.
    bool GetReward(const ShopIncomePropConfigModel& prop, bool byVideo);

    // Says whether there was one to use.
    bool UseProp(const ShopIncomePropConfigModel& prop);

private:
    void OnTimeChange(bool stateChanged) const;

    const SceneId map;
    ShopIncomeSaveModel model;
    RunningTime time{model.BuffStartTime, model.BuffTime, [this](bool stateChanged) { OnTimeChange(stateChanged); }};
};

} // namespace game
