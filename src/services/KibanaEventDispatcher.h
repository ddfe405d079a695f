// Sends the game server what earlier versions of the game have noted about the player and could not send: all of it at
// once, as soon as there are five notes, one request at a time. Nothing new is noted, so only
// a saved game of such a version brings it to life.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Routine.h"
#include "foundation/Singleton.h"

namespace game
{

class KibanaEventDispatcher : public Singleton<KibanaEventDispatcher>
{
public:
    void Init();

private:
    engine::Routine CheckNowAndThen();
    void CheckBatch();

    bool isSending = false;
};

} // namespace game
