/*
 * Turns game things into sprite names, atlases and figure paths in the look of a country. Most
 * sprite setters end in SetThemeSprite, which takes the atlas from the folder of the map's theme;
 * the figure getters put the same folder number into a path. An empty map means the one in play
 * throughout, except in SetCountryIcon.
 */
#include "ui/look/ThemeUtil.h"

#include <algorithm>
#include <cctype>

#include <fmt/format.h>

#include "config/LiveGame.h"
#include "config/RewardModel.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"

namespace game::ThemeUtil
{

namespace
{

engine::Sprite& SetPropIcon(engine::Sprite& sprite, const RewardModel& prop)
{
    // Income and skip pictures are numbered by the last four digits: 20003 gives "income_3" or
    // "clock_3". Boxes use the whole id.
    const int number = prop.Id % 10000;
    switch (prop.PropType())
    {
    case PropType::Box:
        return SetThemeSprite(sprite, {}, fmt::format("box/director_box_{}", prop.Id), ResourceName::StoreAtlas);
    case PropType::Income:
        return SetThemeSprite(sprite, {}, fmt::format("income_{}", number), ResourceName::ClaimAtlas);
    case PropType::Skip:
        return SetThemeSprite(sprite, {}, fmt::format("clock_{}", number), ResourceName::ClaimAtlas);
    }
    // A prop of another type leaves the sprite as it was.
    return sprite;
}

const engine::FigureData* CustomerFigure(std::string_view action, std::string_view customer)
{
    // The action brings its own slash: in theme 2, "Eat/" and customer "x" give
    // "Customer/2/Eat/x", and an empty action gives "Customer/2/x".
    return ResourceUtil::GetSkeletonDataAsset(fmt::format("Customer/{}/{}{}", ThemeId(), action, customer));
}

} // namespace

SceneId Theme(SceneId map)
{
    // Look leads from a map to the country it is drawn like, so the result can differ from the map
    // passed in.
    return TownOf(map == SceneId{} ? LiveGame::Instance().CurrentSceneId() : map).Look;
}

std::string ThemeId(SceneId map)
{
    return std::to_string(static_cast<int>(Theme(map)));
}

engine::Sprite& SetThemeSprite(engine::Sprite& sprite, SceneId map, std::string_view name, std::string_view atlas)
{
    // Keeps the sprite's own atlas name, but the lookup below fetches it anew for the theme.
    if (atlas.empty() && sprite.Atlas())
        atlas = sprite.Atlas()->Name();
    sprite.SetAtlas(ResourceUtil::GetAtlas(atlas, ThemeId(map)));
    sprite.SetSprite(name);
    return sprite;
}

engine::Sprite& SetFoodSprite(engine::Sprite& sprite, const ThemedBusiness& business, std::string_view atlas,
                              std::string_view prefix)
{
    return SetThemeSprite(sprite, business.Theme, fmt::format("{}{}", prefix, business.Food()), atlas);
}

engine::Sprite& SetBIIcon(engine::Sprite& sprite, const ThemedBusiness& business)
{
    // The hall and the elevator have no food; their drawing is named by the number of their type.
    return BusinessTypeUtil::IsBuildingType(business.Type)
               ? SetThemeSprite(sprite, business.Theme, std::to_string(static_cast<int>(business.Type)))
               : SetFoodSprite(sprite, business);
}

engine::Sprite& SetDirectorSprite(engine::Sprite& sprite, const ThemedBusiness& business, std::string_view atlas)
{
    return SetThemeSprite(sprite, business.Theme, business.Director(), atlas);
}

engine::Sprite& SetCurrencyIcon(engine::Sprite& sprite, CurrencyType currency)
{
    auto name = "big_" + engine::NameOf(currency);
    // Through unsigned char, because tolower is undefined for negative values.
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return SetThemeSprite(sprite, {}, name, ResourceName::ClaimAtlas);
}

engine::Sprite& SetRewardIconSprite(engine::Sprite& sprite, const RewardModel& reward)
{
    switch (reward.Type)
    {
    case RewardType::Currency:
        return SetCurrencyIcon(sprite, static_cast<CurrencyType>(reward.Id));
    case RewardType::Director:
        // The reward id carries the country as well, so the director may look different from those
        // of the map in play.
        return SetDirectorSprite(sprite, ThemedBusiness::OfDirector(reward.Id), ResourceName::DirectorRewardAtlas);
    case RewardType::Prop:
        return SetPropIcon(sprite, reward);
    case RewardType::Mascot:
        return reward.IsUniversalCard()
                   ? SetThemeSprite(sprite, {}, "mascot_universal_card", ResourceName::ClaimAtlas)
                   : SetThemeSprite(sprite, {}, fmt::format("Reward/{}", reward.Id), ResourceName::MascotAtlas);
    case RewardType::BiCard:
        // No picture is chosen for these; the sprite comes back unchanged.
        break;
    }
    return sprite;
}

engine::Sprite& SetCountryIcon(engine::Sprite& sprite, SceneId map)
{
    // Named by the map itself, not by its theme, and taken from the atlas that the sprite already
    // has.
    sprite.SetSprite(fmt::format("Country/{}", static_cast<int>(map)));
    return sprite;
}

engine::Sprite& SetSpriteFromSceneTheme(engine::Sprite& sprite, SceneId map)
{
    // The name stays and only the atlas changes, which works because the names are the same in all
    // themes.
    return SetThemeSprite(sprite, map, sprite.SpriteName());
}

const engine::FigureData* GetCustomerActionDataAsset(std::string_view customer)
{
    return CustomerFigure("", customer);
}

const engine::FigureData* GetCustomerOutDataAsset(std::string_view customer)
{
    return CustomerFigure("Out/", customer);
}

const engine::FigureData* GetCustomerEatDataAsset(std::string_view customer)
{
    return CustomerFigure("Eat/", customer);
}

const engine::FigureData* GetDirectorDataAsset(const ThemedBusiness& business)
{
    return ResourceUtil::GetSkeletonDataAsset(
        fmt::format("Director/{}/{}", ThemeId(business.Theme), business.Director()));
}

const engine::FigureData* GetCashierDataAsset(const ThemedBusiness& business)
{
    // Cashiers are filed by the food of their business, not by the director's name.
    return ResourceUtil::GetSkeletonDataAsset(
        fmt::format("Director/{}/Cookier/{}", ThemeId(business.Theme), business.Food()));
}

std::string_view GetSpecialSkeletonAnimIndex()
{
    // Asks the town of the theme, not the map in play, so a map with a borrowed look gets the clip
    // of that country.
    return TownOf(Theme()).CelebrationClip;
}

} // namespace game::ThemeUtil
