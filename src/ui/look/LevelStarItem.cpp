/*
 * Lights the first stars of a row up to a level, and can hide some of the lit ones to bring them
 * back one by one. InitStars must come first, as LandStars goes by the count it stores.
 */
#include "ui/look/LevelStarItem.h"

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"

namespace game
{

COMPONENT(LevelStarItem)

namespace
{

constexpr float landingPause = 0.08f;

} // namespace

void LevelStarItem::InitStars(int level)
{
    // Level 7 with five stars gives 5, which keeps the loops below inside the list.
    lit = std::min(level, static_cast<int>(_StarList.size()));
    int place = 0;
    for (const auto& star : _StarList)
        star->SetSprite(place++ < level ? "star" : "star_hide");
}

void LevelStarItem::LandStars(int first, float delay)
{
    // Hidden at once, so that they don't show during the delay.
    for (int place = first; place < lit; ++place)
        _StarList[static_cast<std::size_t>(place)]->Host().SetActive(false);
    StartRoutine(Land(first, delay));
}

engine::Routine LevelStarItem::Land(int first, float delay) const
{
    co_await engine::Seconds{delay};
    for (int place = first; place < lit; ++place)
    {
        auto& star = _StarList[static_cast<std::size_t>(place)]->Host();
        star.SetActive(true);
        engine::Bump(star, 2, 0.2f);
        co_await engine::Seconds{landingPause};
    }
}

} // namespace game
