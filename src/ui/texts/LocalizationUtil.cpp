/*
 * Turns keys into text and text into labels. A text is looked up by key, its places are filled in
 * by Fill where values are given, and SetLabelValue puts the result on the label. Every setter
 * goes through that last step, so text and font change together. The naming functions only build
 * keys and pass them on.
 */
#include "ui/texts/LocalizationUtil.h"

#include <fmt/format.h>

#include "engine/core/Log.h"
#include "foundation/time/TimeUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

namespace LocalizationUtil
{

namespace
{

// All four values are passed on each time, as the formatter ignores those without a place. A place
// whose value was left out becomes empty.
std::string Fill(const std::string& form, std::string_view a, std::string_view b = {}, std::string_view c = {},
                 std::string_view d = {})
{
    // A plain text does not reach the formatter, which would refuse a lone '}'.
    if (form.find('{') == std::string::npos)
        return form;
    // The forms are data and are checked only now: one with "{5}" throws, is logged and shows
    // unfilled.
    try
    {
        return fmt::format(fmt::runtime(form), a, b, c, d);
    }
    catch (const fmt::format_error& fault)
    {
        engine::LogError("The text '{}' can't be filled in: {}", form, fault.what());
        return form;
    }
}

// A label without a key yields an empty text, so SetLabel empties it, whatever the values.
std::string OwnText(const engine::Label& label)
{
    return label.Key().empty() ? std::string() : GetLocalValue(label.Key());
}

} // namespace

std::string GetLocalValue(std::string_view key)
{
    return engine::Texts::Instance().Get(key);
}

std::string GetLocalValue(std::string_view key, std::string_view a, std::string_view b)
{
    return Fill(GetLocalValue(key), a, b);
}

std::string GetLocalValueOf(const engine::Label& label, std::string_view a)
{
    return Fill(OwnText(label), a);
}

void SetLabel(engine::Label& label, std::string_view a, std::string_view b, std::string_view c, std::string_view d)
{
    // Starts from the form under the key, not from the text shown, which has no places left once
    // it has been filled in.
    SetLabelValue(label, Fill(OwnText(label), a, b, c, d));
}

void SetLabel(std::string_view key, engine::Label& label, std::string_view a, std::string_view b, std::string_view c)
{
    SetLabelValue(label, Fill(GetLocalValue(key), a, b, c));
}

void SetLocalize(engine::Label& label, std::string_view key)
{
    SetLabelValue(label, GetLocalValue(key)); // also that of a form, and a missing key
    // OwnText reads this key when values are to be filled in later.
    label.SetKey(key);
}

void SetLabelValue(engine::Label& label, std::string_view text)
{
    label.SetText(text);
    label.SetLanguageFont();
}

void SetNextTimeLabel(engine::Label& label, std::int64_t seconds)
{
    SetLabel(LocalizeKeyConst::NEXT_TIME, label, TimeUtil::GetTimeStrFromSeconds(static_cast<double>(seconds)));
}

std::string GetFoodNameKey(const ThemedBusiness& business)
{
    // Theme id 3 and food 12 would give "3_12". The text tables must use the same pattern, or the
    // label shows the key.
    return fmt::format("{}_{}", ThemeUtil::ThemeId(business.Theme), business.Food());
}

std::string GetFoodName(const ThemedBusiness& business)
{
    return GetLocalValue(GetFoodNameKey(business));
}

void SetFoodNameLabel(engine::Label& label, const ThemedBusiness& business)
{
    SetLocalize(label, GetFoodNameKey(business));
}

void SetDirectorNameLabel(engine::Label& label, const ThemedBusiness& business)
{
    // The same pattern as for food, with the director as the second part.
    SetLocalize(label, fmt::format("{}_{}", ThemeUtil::ThemeId(business.Theme), business.Director()));
}

void SetMascotName(engine::Label& label, std::string_view mascotId)
{
    SetLocalize(label, fmt::format("Mascot_{}", mascotId));
}

std::string_view GetDirectorDisInfoLocalKey(BusinessType type)
{
    // Whatever is neither hall nor elevator counts as a business here.
    return BusinessTypeUtil::IsHall(type)       ? "BusinessInfoView/HallDirBuffLabel"
           : BusinessTypeUtil::IsElevator(type) ? "BusinessInfoView/ELDirBuffLabel"
                                                : "BusinessInfoView/BuffLabel";
}

std::string_view GetMascotEffectDisInfoLocalKey(BusinessType type)
{
    return BusinessTypeUtil::IsHall(type)       ? "BusinessInfoView/HallEnterLabel"
           : BusinessTypeUtil::IsElevator(type) ? "BusinessInfoView/ElevatorLoadLabel"
                                                : "BusinessInfoView/FoodPriceLabel";
}

} // namespace LocalizationUtil

// The order fixes the places: {0} days, {1} hours, {2} minutes, {3} seconds. 93784 seconds are 1,
// 2, 3 and 4. No leading zeros are added, and a text can leave out places that it does not need.
void TimeUtil::SetLabelDHMS(engine::Label& label, std::int64_t seconds)
{
    const auto span = Split(static_cast<double>(seconds));
    LocalizationUtil::SetLabel(label, std::to_string(span.days), std::to_string(span.hours),
                               std::to_string(span.minutes), std::to_string(span.seconds));
}

} // namespace game
