// The wheel of fortune.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: it does not turn yet.
class SpinDataManager : public Singleton<SpinDataManager>
{
public:
    bool InSpinAnim() const { return false; } // nothing else can be tapped meanwhile
};

} // namespace game
