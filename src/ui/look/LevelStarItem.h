// Shows the level of a director or the like as a row of stars.
#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "engine/widgets/Sprite.h"

namespace game
{

class LevelStarItem final : public engine::Component
{
public:
    void InitStars(int level);
    // The lit ones, from a place on, land one after the other.
    void LandStars(int first, float delay);

private:
    engine::Routine Land(int first, float delay) const;

    int lit = 0;
    std::vector<engine::Ref<engine::Sprite>> _StarList;
    FIELDS(_StarList)
};

} // namespace game
