/*
 * Holds the elevator's saved movement for the scene that is current at construction, and marks it
 * for saving when replaced.
 */
#include "game/economy/ElevatorController.h"

#include "foundation/SceneDataHandle.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"

namespace game
{

// The model is read with map, so map has to be initialised first.
ElevatorController::ElevatorController()
    : map(SceneLevelManager::Instance().CurrentSceneId()),
      model(SingletonManager::Instance().SceneDataHandle(map).ElMoveSaveModel.GetJson<ElevatorMoveSaveModel>()),
      save([this] { SingletonManager::Instance().SceneDataHandle(map).ElMoveSaveModel.SetJson(model); })
{
}

void ElevatorController::SetElMoveSaveModel(const ElevatorMoveSaveModel& newModel)
{
    model = newModel;
    save.Changed();
}

} // namespace game
