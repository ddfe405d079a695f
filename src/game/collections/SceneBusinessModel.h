// A director of any map who can still take cards.
#pragma once

#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

// How they are listed: those of the highest level first, or map by map, beginning with the hall or with the elevator.
enum class EventBiSortType
{
    DirectorLevel,
    Country,
    Default
};

struct SceneBusinessModel
{
    game::BusinessType BusinessType;
    game::SceneId SceneId;
    int DirectorLevel;
};

} // namespace game
