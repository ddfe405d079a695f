// Colours that code sets, and the one way to show that something can't be paid.
#pragma once

#include "engine/widgets/Label.h"

namespace game::ColorUtil
{

inline constexpr std::string_view RedCode = "FF3A30"; // for a part of a text
inline const auto RedColor = engine::Color::Parse(RedCode);

// Around the texts of a day of the daily bonus: still to come, today, over.
inline const auto GreenEffectColor = engine::Color::FromBytes(0, 154, 169);
inline const auto YellowEffectColor = engine::Color::FromBytes(197, 109, 20);
inline const auto BlueEffectColor = engine::Color::FromBytes(45, 75, 163);

// Around the names of directors, of the town in play and of others.
inline const auto CurrentCollectionEffectColor = engine::Color::FromBytes(185, 48, 0);
inline const auto OtherCollectionEffectColor = engine::Color::FromBytes(0, 107, 112);

// A price, on a button: red while the player has too little.
void UpdateEnoughColor(engine::Label& label, bool enough);

// "3/10": what the player has of what is needed, the first number red while it is less.
void UpdateEnoughColor(engine::Label& label, double have, int need);

} // namespace game::ColorUtil
