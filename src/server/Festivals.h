// When there are seasonal events: three days on, one of rest in which the next one is announced. The event maps take
// turns.
#pragma once

#include "net/ServerRecords.h"
#include "server/ServerDays.h"

namespace game::Festivals
{

// Events have numbers, from 1.
int Current(const ServerDays& days);                     // that runs or comes next
int LastBegun(const ServerDays& days);                   // that runs, or was the last to
int Find(const std::string& id, const ServerDays& days); // 0 when there was none of that id

EventPojo Describe(int number, const ServerDays& days);
double DaysPlayed(int number, const ServerDays& days);

} // namespace game::Festivals
