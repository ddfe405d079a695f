// Collects what players do and sends it in batches.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: nothing is collected yet.
class KibanaEventDispatcher : public Singleton<KibanaEventDispatcher>
{
public:
    void Init() {}
};

} // namespace game
