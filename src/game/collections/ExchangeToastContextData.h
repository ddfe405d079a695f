// For the message that cards which a character can no longer use have become universal cards.
#pragma once

#include <string>

#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

struct ExchangeToastContextData
{
    game::BusinessType BusinessType{};
    int ExchangeNum = 0; // cards given up
    int UniversalCardNum = 0;
    std::string MascotId; // empty for a director
    game::SceneId SceneId{};
};

} // namespace game
