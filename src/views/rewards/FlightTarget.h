// Makes a counter the place to which money of its currency flies; its icon bumps whenever some lands.
//
//     <use template="Kit/Currency" name="Coins" icon="coin"><FlightTarget currency="Coin" icon="@Coins/Icon"/></use>
#pragma once

#include "engine/core/Fields.h"
#include "foundation/CurrencyType.h"

namespace game
{

class FlightTarget final : public engine::Component
{
public:
    // The one that the player sees, the last when there are several; null without any.
    static FlightTarget* Find(CurrencyType currency);

    engine::Vec3 Place() const { return icon->WorldPosition(); }
    void Bump() const;

private:
    CurrencyType currency{};
    engine::Ref<engine::Node> icon;
    FIELDS(currency, icon)
};

} // namespace game
