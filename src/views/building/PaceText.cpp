/*
 * Turns a place's pace and worth at a level into text, with bare two-decimal numbers for the
 * elevator and a localized seconds text or the worth's own formatting for the other places.
 */
#include "views/building/PaceText.h"

#include <fmt/format.h>

#include "game/building/Place.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

namespace
{

std::string TwoDecimals(double number)
{
    // Zeros are kept, so 3 becomes 3.00.
    return fmt::format("{:.2f}", number);
}

} // namespace

std::string PaceText(const Place& place, int level)
{
    const auto pace = TwoDecimals(place.Pace(level));
    return place.Type() == BusinessType::Elevator ? pace
                                                  : LocalizationUtil::GetLocalValue(LocalizeKeyConst::SECOND, pace);
}

std::string WorthText(const Place& place, int level)
{
    const auto worth = place.Worth(level);
    return place.Type() == BusinessType::Elevator ? TwoDecimals(worth.Number()) : worth.ToString();
}

} // namespace game
