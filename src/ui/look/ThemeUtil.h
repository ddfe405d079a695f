// Shows things in the look of their country. Each country has a folder of drawings and figures, its theme, with the
// same names in all of them.
//
// What a template shows has the look of the map in play by itself. Code only chooses what depends on the game:
//
//     ThemeUtil::SetBIIcon(*_FoodIcon, floor).SetNativeSize();
//     ThemeUtil::SetDirectorSprite(*_DirectorIcon, {business, map}, ResourceName::DirectorInfoAtlas);
//
// Where no atlas is named, the sprite stays with its own.
#pragma once

#include <string>
#include <string_view>

#include "engine/motion/FigureData.h"
#include "engine/widgets/Sprite.h"
#include "foundation/CurrencyType.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{
struct RewardModel;
}

namespace game::ThemeUtil
{

// The country whose look a map has, and its folder, "1" to "4". Without a map it is that of the one in play.
SceneId Theme(SceneId map = {});
std::string ThemeId(SceneId map = {});

// They return the sprite, which keeps its size.
engine::Sprite& SetThemeSprite(engine::Sprite& sprite, SceneId map, std::string_view name, std::string_view atlas = {});
engine::Sprite& SetFoodSprite(engine::Sprite& sprite, const ThemedBusiness& business, std::string_view atlas = {},
                              std::string_view prefix = {});
engine::Sprite& SetBIIcon(engine::Sprite& sprite, const ThemedBusiness& business); // its food; hall and elevator too
engine::Sprite& SetDirectorSprite(engine::Sprite& sprite, const ThemedBusiness& business, std::string_view atlas = {});
engine::Sprite& SetCurrencyIcon(engine::Sprite& sprite, CurrencyType currency); // the large one
engine::Sprite& SetRewardIconSprite(engine::Sprite& sprite, const RewardModel& reward);
engine::Sprite& SetCountryIcon(engine::Sprite& sprite, SceneId map);

// The same drawing as another country has it. For sprites that show something of another map, or outlive their own.
engine::Sprite& SetSpriteFromSceneTheme(engine::Sprite& sprite, SceneId map = {});

// Figures, for Figure::SetData. Customers have one for each thing that they do.
const engine::FigureData* GetCustomerActionDataAsset(std::string_view customer); // walks and waits
const engine::FigureData* GetCustomerOutDataAsset(std::string_view customer);
const engine::FigureData* GetCustomerEatDataAsset(std::string_view customer);
const engine::FigureData* GetDirectorDataAsset(const ThemedBusiness& business);
const engine::FigureData* GetCashierDataAsset(const ThemedBusiness& business); // dressed for the kitchen

// Some effects are one figure for all countries, with clips like "animation_5" for each.
std::string_view GetSpecialSkeletonAnimIndex();

} // namespace game::ThemeUtil
