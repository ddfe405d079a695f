/*
 * Writes and reads the numbers of a building's places as a JSON object keyed by place number.
 * Entries with unknown keys are kept aside and written back, so loading and saving doesn't lose
 * them.
 */
#include "game/building/PlaceNumbers.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace game
{

void to_json(Json& json, const PlaceNumbers& places)
{
    json = places.strangers;
    for (int place = PlaceNumbers::first; place <= PlaceNumbers::last; ++place)
    {
        if (places[place] != 0)
            json[std::to_string(place)] = places[place];
    }
}

void from_json(const Json& json, PlaceNumbers& places)
{
    for (const auto& [name, value] : json.get_ref<const Json::object_t&>())
    {
        const auto place = engine::ParseNumber<int>(name);
        if (!place || !PlaceNumbers::Has(*place))
        {
            places.strangers[name] = value;
            continue;
        }
        // What can't be stands for at least one: zeros are not saved.
        constexpr int most = 1'000'000;
        // Text, or a number that an int can't hold, becomes 1; -5 becomes 1 as well, and 2,000,000
        // becomes 1,000,000.
        places.Set(*place, value.is_number() && CanHold<int>(value) ? std::clamp(value.get<int>(), 1, most) : 1);
    }
}

} // namespace game
