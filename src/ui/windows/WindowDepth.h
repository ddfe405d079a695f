// What lies over what, from the building up to the splash. Sorting orders decide first, then the depths of panels. The
// templates of windows write these numbers into their panels, and a test holds them against this list.
//
//     sorting order   depth
//     0 to 9                        the building with its people
//     10              0 to 99       the main screen
//     12              100 to 199    full pages
//     13                            bars of the main screen, which pages leave free
//     14              200 to 299    windows about one thing
//     21 and up                     pop-ups: the manager lifts each above those that are shown
//     1000                          tutorials, money that flies
//     2000                          splash and intro
//
// Sorting orders in between are for the effects of items in the band below: see GameUtility::SetItemRenderSortOrder.
#pragma once

namespace game::WindowDepth
{

inline constexpr int MainScreen = 10;
inline constexpr int Page = 12;
inline constexpr int Info = 14;
inline constexpr int FirstPopUp = 21;
inline constexpr int Tutorial = 1000;
inline constexpr int Splash = 2000;

} // namespace game::WindowDepth
