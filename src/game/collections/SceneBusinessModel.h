// A director of any map who can still take cards.
#pragma once

#include "foundation/BusinessType.h"
#include "foundation/SceneId.h"

namespace game
{

struct SceneBusinessModel
{
    game::BusinessType BusinessType;
    game::SceneId SceneId;
    int DirectorLevel;
};

} // namespace game
