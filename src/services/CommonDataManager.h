// What the maker's service last told this player's game.
#pragma once

#include <string>

#include "foundation/Singleton.h"

namespace game
{

// LATER: the service is not asked yet.
class CommonDataManager : public Singleton<CommonDataManager>
{
public:
    std::string LastPlayInfo() const { return {}; } // settings from afar, a JSON object; empty before the first reply
};

} // namespace game
