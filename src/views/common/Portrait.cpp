/*
 * Draws a director or a mascot on whatever parts a template offers. Bind() takes each part as
 * optional, and Show() fills those that are there, so small icons and full cards share this code.
 * Colours come from helpers that swap the variant at the end of a sprite's name.
 */
#include "views/common/Portrait.h"

#include <array>

#include "engine/core/Templates.h"
#include "foundation/numbers/ConvertUtils.h"
#include "game/collections/MascotManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

namespace
{

COMPONENT(Portrait)

// Neighbours in the building never share one.
std::string_view FieldOf(const Collectible& who)
{
    constexpr std::array<std::string_view, 6> fields{"butter", "rose", "mint", "sun", "air", "peach"};
    const int number = who.IsMascot() ? ConvertUtils::Str2Int(who.Mascot()) : static_cast<int>(who.Place().Type);
    // Adding 6 keeps the remainder from going negative for numbers down to -6. So 8 gives 14 % 6 =
    // 2, "mint", and -1 gives 5, "peach".
    return fields.at(static_cast<std::size_t>(number + 6) % fields.size());
}

std::string_view FrameOf(const Collectible& who, int level)
{
    // A mascot's rarity is its own and the level plays no part. A director's follows the level
    // shown: up to 2 normal, 3 and 4 rare, from 5 on epic, so the preview of a next level can
    // already have a new frame.
    const auto rarity = who.IsMascot() ? MascotManager::Instance().GetMascotRarity(who.Mascot())
                        : level < 3    ? MascotRarity::Normal
                        : level < 5    ? MascotRarity::Rare
                                       : MascotRarity::Epic;
    return rarity == MascotRarity::Epic ? "epic" : rarity == MascotRarity::Rare ? "rare" : "normal";
}

// The same drawing in the colours of another variant.
void SetVariant(engine::Sprite& sprite, std::string_view variant)
{
    const std::string_view name = sprite.SpriteName();
    // Cuts off the old variant before adding the new one: "card@rare" becomes "card@epic". Without
    // an '@', find() gives npos and substr() keeps the whole name.
    sprite.SetSprite(fmt::format("{}@{}", name.substr(0, name.find('@')), variant));
}

} // namespace

void Portrait::Bind(engine::Fields& fields)
{
    fields.Optional("_Picture", _Picture)
        .Optional("_Field", _Field)
        .Optional("_Frame", _Frame)
        .Optional("_Stars", _Stars);
    fields.Optional("_NameLabel", _NameLabel).Optional("_FoodIcon", _FoodIcon).Optional("_CountryIcon", _CountryIcon);
    fields.Optional("_EffectIcon", _EffectIcon).Optional("_EffectLabel", _EffectLabel);
}

void Portrait::Show(const Collectible& who, int level) const
{
    if (_Picture && who.IsMascot())
        _Picture->SetSprite("Mascot/" + who.Mascot());
    else if (_Picture)
        ThemeUtil::SetDirectorSprite(*_Picture, who.Place());
    if (_Field)
        SetVariant(*_Field, FieldOf(who));
    // Comes after the colour was chosen, so that a director's theme is applied on top of it.
    if (_Field && !who.IsMascot()) // as in the country that they come from
        ThemeUtil::SetSpriteFromSceneTheme(*_Field, who.Place().Theme);
    for (const auto& frame : _Frame)
        SetVariant(*frame, FrameOf(who, level));
    if (_Stars)
        _Stars->InitStars(level);
    if (_NameLabel && who.IsMascot())
        LocalizationUtil::SetMascotName(*_NameLabel, who.Mascot());
    else if (_NameLabel)
        LocalizationUtil::SetDirectorNameLabel(*_NameLabel, who.Place());
    if (_FoodIcon)
        ThemeUtil::SetBIIcon(*_FoodIcon, who.Place());
    if (_CountryIcon)
        ThemeUtil::SetCountryIcon(*_CountryIcon, who.Place().Theme);
    if (_EffectIcon)
        _EffectIcon->SetSprite(who.EffectIcon());
    // Follows the level passed in and not the saved one, so that a card can show what a level
    // still to come would bring.
    if (_EffectLabel)
        _EffectLabel->SetText(who.Effect(level));
}

} // namespace game
