// From where the player came to some pages, for records of behaviour; whoever opens such a page says so.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"

namespace game
{

// The names are those of the statistics.
NAMED_ENUM(PageFrom, manager, daily_task, main, rating, store, maintop, speedup, profitbonus, timeskip, managerbox,
           upgrademanager, randombox, automerge, autobuy)

struct PageFromUtil : Singleton<PageFromUtil>
{
    PageFrom CollectionPageFrom = PageFrom::main;
    PageFrom SpeedUpPageFrom = PageFrom::main;

    // Sections of the shop
    PageFrom DirectorBoxPageFrom = PageFrom::main;
    PageFrom IncomePropPageFrom = PageFrom::main;
    PageFrom SkipPropPageFrom = PageFrom::main;
    PageFrom FreeDiamondPageFrom = PageFrom::main;
    PageFrom LimitOfferPageFrom = PageFrom::main;
};

} // namespace game
