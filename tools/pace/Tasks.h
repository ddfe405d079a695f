// What tasks and each new day give to somebody who does what comes along and takes everything. Boxes and boosts that
// are won this way stay unused. Who comes from another map has done the first day's tasks there.
#pragma once

#include "foundation/towns/SceneId.h"

namespace game
{

class Tasks
{
public:
    explicit Tasks(SceneId map);

    void BeginVisit(); // asks which day it is
    void Take();       // what can be taken now

private:
    int doneDay = 0; // whose tasks were done elsewhere
};

} // namespace game
