// Knows the map in play, and moves the player from one map to another.
#pragma once

#include <string>

#include "engine/core/Routine.h"
#include "foundation/Singleton.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class SceneLevelManager : public Singleton<SceneLevelManager>
{
public:
    SceneId CurrentSceneId() const { return current; }
    std::string SceneIdString() const { return std::to_string(static_cast<int>(current)); } // "102"

    // The player is between two maps, or the first one is not there yet.
    bool IsLoading() const;

    bool IsMainScene() const { return current == SceneId::Main; }
    bool IsEvent() const { return IsEventSceneId(current); }

    // Leaves the map in play and goes to another one. One that cannot be loaded leads back. A further call during the
    // loading changes the goal.
    void SwitchScenes(SceneId target);
    void LaunchEventScene();

    // Loads the first map.
    void InitScene(SceneId map);

    // Makes a map the one in play, with its managers. For the loading, and for whatever plays without a screen.
    void EnterMap(SceneId map);

private:
    void LeaveMap() const;
    void StartLoading();
    engine::Routine Load();
    void Arrive(SceneId map);
    void Welcome() const;

    SceneId current = SceneId::Main;
    SceneId target = SceneId::Main;
    engine::RoutineId loading;
};

} // namespace game
