// The cash goals of a seasonal event.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: there are no goals yet. They follow the total cash of the event map, at each MessageName::CashChange.
class EventTaskManager : public Singleton<EventTaskManager>
{
public:
    void ResetTask() {}
    bool ShowRedDot() const { return false; }
};

} // namespace game
