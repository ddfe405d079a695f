// Builds texts with small pictures in them, for labels: "[#cash_icon_2] 100". Money looks different in each country.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Enum.h"
#include "foundation/towns/BusinessType.h"

namespace game
{

// The names are those of the pictures.
NAMED_ENUM(SpriteProviderEnum, none, cus_icon, collection_time, cash_icon, coin_icon, cash_t, coin_t, card_arrow,
           cash_icon_upgrade, info_arrow)

namespace SpriteProviderUtil
{

std::string GetSpriteLabel(SpriteProviderEnum icon, std::string_view text);
std::string GetSpriteLabel(SpriteProviderEnum icon1, std::string_view text1, SpriteProviderEnum icon2,
                           std::string_view text2);

// What a director or mascot does for the hall, the elevator or a business, and what the next level would do.
std::string GetBuffLabel(BusinessType type, std::string_view value, std::string_view upgraded = {});
// The same for the decoration of a place.
std::string GetDecorationBuffLabel(std::string_view value, std::string_view upgraded = {});
std::string GetBuffIconName(BusinessType type); // for a sprite of its own

} // namespace SpriteProviderUtil

} // namespace game
