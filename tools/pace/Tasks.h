// What tasks and each new day give to somebody who does what comes along and takes everything. Boxes and boosts that
// are won this way stay unused.
#pragma once

namespace game
{

class Tasks
{
public:
    Tasks();

    void BeginVisit(); // asks which day it is
    void Take();       // what can be taken now
};

} // namespace game
