// The game server as this game knows it, inside the program, for players without one. It stands where the network would
// be: the same bytes come in, enciphered and all, and its answers come in a later frame. What it knows is saved with
// the game, so that the two always agree.
#pragma once

#include "engine/services/Http.h"
#include "foundation/saves/CustomPrefsController.h"
#include "foundation/Singleton.h"
#include "server/ServerState.h"

namespace game
{

class GameServer : public Singleton<GameServer>
{
public:
    // From now on it answers whatever is asked while the settings name no server.
    static void StandIn();

    engine::HttpResponse Answer(const engine::HttpRequest& request);

private:
    CustomPrefsController store;
    Slot<std::string> saved{store, "GameServer"};
    ServerState state = saved.GetJson<ServerState>();
};

} // namespace game
