// For the message that cards which a character can no longer use have become universal cards.
#pragma once

#include <string>

#include "foundation/BusinessType.h"
#include "foundation/SceneId.h"
#include "ui/BaseWindowContextData.h"

namespace game
{

struct ExchangeToastContextData : BaseWindowContextData
{
    ExchangeToastContextData(std::string mascot, int cards, int universalCards)
        : ExchangeNum(cards),
          UniversalCardNum(universalCards),
          MascotId(std::move(mascot))
    {
    }
    ExchangeToastContextData(game::BusinessType type, game::SceneId map, int cards, int universalCards)
        : BusinessType(type),
          ExchangeNum(cards),
          UniversalCardNum(universalCards),
          SceneId(map)
    {
    }

    game::BusinessType BusinessType{};
    int ExchangeNum = 0; // cards given up
    int UniversalCardNum = 0;
    std::string MascotId; // empty for a director
    game::SceneId SceneId{};
};

} // namespace game
