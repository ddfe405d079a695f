// Puts texts of the player's language on labels, in the font that has its letters. Texts may have places to fill in:
// "{0}" takes the first value, "{1}" the second.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/widgets/Label.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

namespace LocalizationUtil
{

std::string GetLocalValue(std::string_view key); // a missing key reads as itself
std::string GetLocalValue(std::string_view key, std::string_view a, std::string_view b = {});
// The text of the label's own key; the label stays as it is.
std::string GetLocalValueOf(const engine::Label& label, std::string_view a);

// Fills in the text of the label's own key, or of another one.
void SetLabel(engine::Label& label, std::string_view a, std::string_view b = {}, std::string_view c = {},
              std::string_view d = {});
void SetLabel(std::string_view key, engine::Label& label, std::string_view a, std::string_view b = {},
              std::string_view c = {});

void SetLocalize(engine::Label& label, std::string_view key);
void SetLabelValue(engine::Label& label, std::string_view text); // not a key
void SetNextTimeLabel(engine::Label& label, std::int64_t seconds);

// Names. A currency, reward or the like is named by its member.
std::string GetFoodNameKey(const ThemedBusiness& business);
std::string GetFoodName(const ThemedBusiness& business);
void SetFoodNameLabel(engine::Label& label, const ThemedBusiness& business);
void SetDirectorNameLabel(engine::Label& label, const ThemedBusiness& business);
void SetMascotName(engine::Label& label, std::string_view mascotId);
template <engine::NamedEnum Currency> void SetCurrencyNameLabel(engine::Label& label, Currency currency)
{
    SetLocalize(label, engine::NameOf(currency));
}

// The keys of what a director and a mascot do for the hall, the elevator or a business.
std::string_view GetDirectorDisInfoLocalKey(BusinessType type);
std::string_view GetMascotEffectDisInfoLocalKey(BusinessType type);

} // namespace LocalizationUtil

namespace TimeUtil
{

// Fills days, hours, minutes and seconds into the text of the label's own key.
void SetLabelDHMS(engine::Label& label, std::int64_t seconds);

} // namespace TimeUtil

} // namespace game
