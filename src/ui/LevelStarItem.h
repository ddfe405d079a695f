// Shows the level of a director or the like as a row of stars.
#pragma once

#include <vector>

#include "engine/widgets/Sprite.h"

namespace game
{

class LevelStarItem final : public engine::Component
{
public:
    void InitStars(int level);

private:
    std::vector<engine::Ref<engine::Sprite>> _StarList;
    FIELDS(_StarList)
};

} // namespace game
