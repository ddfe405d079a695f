// What tables and texts ask of the running game: the map in play, and the businesses that it borrows. The game fills
// this in when it starts; until then it is the main map.
#pragma once

#include <functional>
#include <optional>

#include "foundation/towns/SceneId.h"

namespace game
{

struct LiveGame
{
    std::function<SceneId()> CurrentSceneId = [] { return SceneId::Main; };

    // On the floors of an event map there are businesses of other maps.
    struct MapBusiness
    {
        SceneId Map;
        int BiId;
    };
    std::function<std::optional<MapBusiness>(int)> BorrowedBusiness = [](int) { return std::nullopt; };

    std::function<int()> RandomDirector = [] { return 0; }; // the id for a reward

    static LiveGame& Instance()
    {
        static auto& game = *new LiveGame;
        return game;
    }
};

} // namespace game
