// What the first lessons give for what they ask. The table tool holds the first prices against it.
#pragma once

namespace game
{

inline constexpr int firstLevelsCash = 30; // for a level of floor, hall and elevator, beside what the first guests pay
inline constexpr int firstFoodCoins = 100;

} // namespace game
