// What tables and texts ask of the running game: the map in play, the businesses that it borrows, and what speed-ups,
// directors and mascots do to a value. The records ask at every read, so each of them counts at once. The game fills
// this in when it starts; until then it is the main map without any effect.
#pragma once

#include <functional>
#include <optional>

#include "foundation/BusinessType.h"
#include "foundation/SceneId.h"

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

    // Factors of a time while a speed-up runs.
    std::function<float()> HallCustomerEnterTimeBuff = [] { return 1.0f; };
    std::function<float()> ElevatorMoveTimeBuff = [] { return 1.0f; };
    std::function<float()> KitchenFoodEarnTimeBuff = [] { return 1.0f; };

    // The factor of the director, and what the equipped mascot adds, for the hall or the elevator of the map in play.
    std::function<float(BusinessType)> DirectorEffect = [](BusinessType) { return 1.0f; };
    std::function<float(BusinessType)> MascotEffect = [](BusinessType) { return 0.0f; };

    static LiveGame& Instance()
    {
        static auto& game = *new LiveGame;
        return game;
    }
};

} // namespace game
