// The income boost of a map: for a time, all that its businesses and its kitchen earn is multiplied. It is bought in
// the shop or started with a held prop; more of it makes it last longer.
#pragma once

#include <cstdint>

#include "foundation/Json.h"
#include "foundation/SceneId.h"
#include "game/currency/HeldProps.h"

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

    std::int64_t BuffCountDown() const; // seconds left
    bool InBuffState() const { return BuffCountDown() > 0; }
    // Factors of what is earned: those of the first prop in the table, whichever prop it was.
    float CashBonus() const;
    float KitchenBonus() const;

    // Once a second, for whoever shows it.
    void UpdateBuffTime();

    // Pays for a prop and uses it. Whoever offers it has asked whether the player can. The free one costs one of the
    // day's videos, or diamonds.
    void GetReward(const ShopIncomePropConfigModel& prop, bool byVideo);

    // Says whether there was one to use.
    bool UseProp(const ShopIncomePropConfigModel& prop);
    void AddPropNum(const std::string& id, int count) { HeldIncomeProps::Instance().AddPropNum(id, count); }
    bool HasProp() const { return HeldIncomeProps::Instance().HasProp(); }
    bool HasProp(const std::string& id) const { return HeldIncomeProps::Instance().HasProp(id); }
    int PropNum(const std::string& id) const { return HeldIncomeProps::Instance().PropNum(id); }
    bool ShowRedDot() const;

private:
    void Pay(int diamonds) const;
    void AddBuffTime(int seconds);
    void SaveData() const;

    const SceneId map;
    ShopIncomeSaveModel model;
};

} // namespace game
