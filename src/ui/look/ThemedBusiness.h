// A business, the hall or the elevator, together with the country whose look it has. Whoever shows one takes it as an
// argument, and is told either a floor of the map in play or a business of any map:
//
//     ThemeUtil::SetFoodSprite(*_FoodIcon, floor);
//     ThemeUtil::SetFoodSprite(*_FoodIcon, {business, map});
//
// The two differ on an event map, whose floors show businesses of other maps.
#pragma once

#include <string>

#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

struct ThemedBusiness
{
    ThemedBusiness(BusinessType floor) : ThemedBusiness(static_cast<int>(floor)) {}
    ThemedBusiness(int floor);
    ThemedBusiness(BusinessType business, SceneId map); // without a map in the look of the one in play
    ThemedBusiness(int business, SceneId map) : ThemedBusiness(static_cast<BusinessType>(business), map) {}

    // Where the director works whom a reward names.
    static ThemedBusiness OfDirector(int rewardId);

    bool operator==(const ThemedBusiness&) const = default;

    BusinessType Type;
    SceneId Theme; // never an event map

    // The names that drawings, figures and texts have in the country: "burger", and "anna" who directs it.
    const std::string& Food() const;
    const std::string& Director() const; // the hall and the elevator have one too
};

} // namespace game
