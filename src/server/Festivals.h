// When there are seasonal events: three days on, one of rest in which the next one is announced. The event maps take
// turns.
#pragma once

#include "net/ServerRecords.h"

namespace game::Festivals
{

// Events have numbers, from 1.
int Current();                   // that runs or comes next
int LastBegun();                 // that runs, or was the last to
int Find(const std::string& id); // 0 when there was none of that id

EventPojo Describe(int number);
double DaysPlayed(int number);

} // namespace game::Festivals
