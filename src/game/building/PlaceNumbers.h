// A whole number for each place of a building: its level, its customers. Saved without the zeros: {"-1":12,"3":40}.
#pragma once

#include <array>

#include "foundation/Json.h"
#include "foundation/towns/BusinessType.h"

namespace game
{

class PlaceNumbers
{
public:
    // A place that no building has reads as 0.
    int operator[](int place) const { return Has(place) ? numbers[IndexOf(place)] : 0; }
    int operator[](BusinessType place) const { return (*this)[static_cast<int>(place)]; }
    void Set(int place, int number) { numbers.at(IndexOf(place)) = number; }

    friend void to_json(Json& json, const PlaceNumbers& places);
    friend void from_json(const Json& json, PlaceNumbers& places);

private:
    static constexpr int first = static_cast<int>(BusinessType::Elevator);
    static constexpr int last = static_cast<int>(highestFloor);

    static bool Has(int place) { return place >= first && place <= last; }
    static std::size_t IndexOf(int place) { return static_cast<std::size_t>(place - first); }

    std::array<int, last - first + 1> numbers{};
    Json strangers = Json::object(); // places that only a later version knows
};

} // namespace game
