// What helps the places of the building: directors, mascots, boosts and whatever else there is. Each feature that helps
// says so here when the game starts; who wants to know what a place does now asks here and takes the table's number
// times that.
//
//     Effects::Instance().Multiply(Effect::FoodPrice, [](SceneId map, BusinessType) { return BoostOf(map); });
//     row.FoodPrice * Effects::Instance().Factor(Effect::FoodPrice, map, business)
//
// It is worked out each time. Pictures that show it hear EffectsChange: the feature also says with which messages its
// help changes.
#pragma once

#include <array>
#include <functional>
#include <vector>

#include "foundation/Singleton.h"
#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"
#include "ui/messages/MessageListener.h"

namespace game
{

enum class Effect
{
    ArrivalTime,   // between two groups who enter the hall
    ArrivalPeople, // in such a group
    LoadingSpeed,  // of people into the elevator and out of it
    FloorTime,     // of the elevator, for one floor
    PayTime,       // of a customer at a business
    FoodPrice,
    KitchenTime,  // between two payouts of a food
    KitchenProfit // of one of them
};

class Effects : public Singleton<Effects>, public MessageListener
{
public:
    using Help = std::function<float(SceneId map, BusinessType place)>;

    void Multiply(Effect effect, Help factor) { factors[Index(effect)].push_back(std::move(factor)); }
    void Add(Effect effect, Help summand) { summands[Index(effect)].push_back(std::move(summand)); }

    void ChangeWith(std::initializer_list<MessageName> messages);

    float Factor(Effect effect, SceneId map, BusinessType place) const; // 1 when nothing helps
    float Summand(Effect effect, SceneId map, BusinessType place) const;

private:
    static std::size_t Index(Effect effect) { return static_cast<std::size_t>(effect); }

    using Helps = std::array<std::vector<Help>, static_cast<std::size_t>(Effect::KitchenProfit) + 1>;
    Helps factors, summands;
};

} // namespace game
