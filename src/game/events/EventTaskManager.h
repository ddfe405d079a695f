// The cash goals of a seasonal event.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

class BigNumber;

// LATER: there are no goals yet.
class EventTaskManager : public Singleton<EventTaskManager>
{
public:
    void DoTotalCurrencyTask(const BigNumber& /*totalCash*/) {} // all that was earned on the event map
    void ResetTask() {}
    bool ShowRedDot() const { return false; }
};

} // namespace game
