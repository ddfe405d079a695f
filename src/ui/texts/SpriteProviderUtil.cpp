/*
 * Writes sprite tags and the words after them as label text. The public functions choose an icon,
 * IconName turns it into a sprite name, and BuffLabel adds a second part when there is an upgraded
 * value.
 */
#include "ui/texts/SpriteProviderUtil.h"

#include <fmt/format.h>

#include "ui/look/ThemeUtil.h"

namespace game::SpriteProviderUtil
{

namespace
{

using enum SpriteProviderEnum;

std::string IconName(SpriteProviderEnum icon)
{
    auto name = engine::NameOf(icon);
    // Only these differ by theme: with the theme "2", cash_icon becomes "cash_icon_2". An icon
    // added here needs a sprite for each theme.
    for (const auto themed : {cash_icon, coin_icon, cash_t, coin_t, cash_icon_upgrade})
    {
        if (icon == themed)
            name += "_" + ThemeUtil::ThemeId();
    }
    return name;
}

SpriteProviderEnum BuffIcon(BusinessType type)
{
    return BusinessTypeUtil::IsHall(type)       ? cus_icon
           : BusinessTypeUtil::IsElevator(type) ? collection_time
                                                : cash_icon_upgrade;
}

std::string BuffLabel(SpriteProviderEnum icon, std::string_view value, std::string_view upgraded)
{
    // For collection_time, "100" and "200" give "[#collection_time] 100 [#card_arrow]
    // [00F4FC]200"; without an upgraded value the text ends after "100".
    return upgraded.empty() ? GetSpriteLabel(icon, value)
                            : GetSpriteLabel(icon, value, card_arrow, fmt::format("[00F4FC]{}", upgraded));
}

} // namespace

std::string GetSpriteLabel(SpriteProviderEnum icon, std::string_view text)
{
    return fmt::format("[#{}] {}", IconName(icon), text);
}

std::string GetSpriteLabel(SpriteProviderEnum icon1, std::string_view text1, SpriteProviderEnum icon2,
                           std::string_view text2)
{
    return GetSpriteLabel(icon1, text1) + " " + GetSpriteLabel(icon2, text2);
}

std::string GetBuffLabel(BusinessType type, std::string_view value, std::string_view upgraded)
{
    return BuffLabel(BuffIcon(type), value, upgraded);
}

std::string GetDecorationBuffLabel(std::string_view value, std::string_view upgraded)
{
    return BuffLabel(collection_time, value, upgraded);
}

std::string GetBuffIconName(BusinessType type)
{
    return IconName(BuffIcon(type));
}

} // namespace game::SpriteProviderUtil
