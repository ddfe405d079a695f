// From where the player came to some pages, for records of behaviour; whoever opens such a page says so.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"

namespace game
{

// The names are those of the statistics.
NAMED_ENUM(PageFrom, manager, daily_task, main, rating, store, maintop, speedup, profitbonus, timeskip, managerbox,
           upgrademanager, randombox, automerge, autobuy)

struct PageOrigins : Singleton<PageOrigins>
{
    PageFrom Collection = PageFrom::main;
    PageFrom SpeedUp = PageFrom::main;

    // Sections of the shop
    PageFrom DirectorBox = PageFrom::main;
    PageFrom IncomeProp = PageFrom::main;
    PageFrom SkipProp = PageFrom::main;
    PageFrom FreeDiamond = PageFrom::main;
    PageFrom LimitOffer = PageFrom::main;
};

} // namespace game
