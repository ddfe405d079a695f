// The agreed names of item templates and atlases.
#pragma once

#include <string_view>

namespace game::ResourceName
{

// The text differs from the constant's name. Templates are found by the text, so MakeItem turns
// this one into "Prefabs/Item/BusinessItem".
inline constexpr std::string_view BiItem = "BusinessItem";
// The compiler does not compare these texts with the content. Whoever renames a template has to
// change the text here too, letter for letter.
inline constexpr std::string_view FoodContainer = "FoodContainer";
inline constexpr std::string_view CollectionItem = "CollectionItem";
inline constexpr std::string_view SeasonRewardItem = "SeasonRewardItem";
// The Content and the Item of a pair are two templates with paths of their own. Both constants
// have the same type, so a mix-up of the two compiles.
inline constexpr std::string_view ShopBoxContent = "ShopBoxContent";
inline constexpr std::string_view ShopBoxItem = "ShopBoxItem";
inline constexpr std::string_view ShopIncomePropContent = "ShopIncomePropContent";
inline constexpr std::string_view ShopIncomePropItem = "ShopIncomePropItem";
inline constexpr std::string_view ShopSkipPropContent = "ShopSkipPropContent";
// The order of the constants has no meaning, as they are used by name; this one stands between the
// two of ShopSkipProp.
inline constexpr std::string_view ShopLimitOfferContent = "ShopLimitOfferContent";
inline constexpr std::string_view ShopSkipPropItem = "ShopSkipPropItem";
inline constexpr std::string_view OpenBoxCardItem = "OpenBoxCardItem";
inline constexpr std::string_view ShopDiamondContent = "ShopDiamondContent";
inline constexpr std::string_view FreeDiamondContent = "FreeDiamondContent";
inline constexpr std::string_view DiamondItem = "DiamondItem";
inline constexpr std::string_view DailyBonusItem = "DailyBonusItem";
// A template apart from DailyBonusItem: a change to the one does not reach the other.
inline constexpr std::string_view DailyBonusLastItem = "DailyBonusLastItem";
inline constexpr std::string_view RatingItem = "RatingItem";
inline constexpr std::string_view LanguageItem = "LanguageItem";
inline constexpr std::string_view AvatarItem = "AvatarItem";
// Shortened only in the constant's name; a search of the content needs the text "ElevatorBgItem".
inline constexpr std::string_view ElBgItem = "ElevatorBgItem";
inline constexpr std::string_view RewardItem = "RewardItem";
inline constexpr std::string_view OrderRewardItem = "OrderRewardItem";
inline constexpr std::string_view TaskRewardInfoItem = "TaskRewardInfoItem";
inline constexpr std::string_view DirectorCardLine = "DirectorCardLine";
inline constexpr std::string_view RankItem = "RankItem";
inline constexpr std::string_view DailyActivityItem = "DailyActivityItem";
inline constexpr std::string_view DailyTaskItem = "DailyTaskItem";
inline constexpr std::string_view OrderItem = "OrderItem";
inline constexpr std::string_view ExchangeDirectorItem = "ExchangeDirectorItem";
// This, ToSelectBusinessItem and BiItem lead to three different templates.
inline constexpr std::string_view SelectedBusinessItem = "SelectedBusinessItem";
inline constexpr std::string_view ToSelectBusinessItem = "ToSelectBusinessItem";
inline constexpr std::string_view MascotItem = "MascotItem";
inline constexpr std::string_view ExchangeMascotItem = "ExchangeMascotItem";
inline constexpr std::string_view EventTaskItem = "EventTaskItem";
inline constexpr std::string_view SpinItem = "SpinItem";
inline constexpr std::string_view BottomUnlockAnim = "BottomUnlockAnim";
// The name needs no "Item" at its end. The folder comes from GetPrefab, which makes this
// "Prefabs/Item/OfferTile".
inline constexpr std::string_view OfferTile = "OfferTile";
inline constexpr std::string_view OrderWish = "OrderWish";
inline constexpr std::string_view ShopPropItem = "ShopPropItem";
inline constexpr std::string_view PointsFlight = "PointsFlight";

// From here on the names are for GetAtlas, which takes the folder apart from the name: "MainAtlas"
// with "2" is the main atlas in the look of the second folder. Don't put a folder into the text.
// Given to MakeItem, an atlas name would be looked for among the item templates.
inline constexpr std::string_view MainAtlas = "MainAtlas";
inline constexpr std::string_view FoodAtlas = "FoodAtlas";
// An atlas apart from FoodAtlas; a sprite has to be asked for in the one that holds it.
inline constexpr std::string_view FoodLittleAtlas = "FoodLittleAtlas";
inline constexpr std::string_view CollectionAtlas = "CollectionAtlas";
inline constexpr std::string_view RatingSystemAtlas = "RatingSystemAtlas";
inline constexpr std::string_view FilterSpriteAtlas = "FilterSpriteAtlas";
inline constexpr std::string_view CardIconAtlas = "CardIconAtlas";
inline constexpr std::string_view OpenBoxAtlas = "OpenBoxAtlas";
inline constexpr std::string_view ClaimAtlas = "ClaimAtlas";
inline constexpr std::string_view DailyBonusAtlas = "DailyBonusAtlas";
inline constexpr std::string_view DirectorIconAtlas = "DirectorIconAtlas";
inline constexpr std::string_view DirectorInfoAtlas = "DirectorInfoAtlas";
inline constexpr std::string_view CardRewardAtlas = "CardRewardAtlas";
inline constexpr std::string_view DirectorRewardAtlas = "DirectorRewardAtlas";
inline constexpr std::string_view BusinessAtlas = "BusinessAtlas";
inline constexpr std::string_view BusinessLockAtlas = "BusinessLockAtlas";
inline constexpr std::string_view InfoAtlas = "InfoAtlas";
inline constexpr std::string_view CommonAtlas = "CommonAtlas";
inline constexpr std::string_view StoreAtlas = "StoreAtlas";
inline constexpr std::string_view MascotAtlas = "MascotAtlas";

} // namespace game::ResourceName
