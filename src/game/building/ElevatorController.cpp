#include "game/building/ElevatorController.h"

#include "config/LiveGame.h"
#include "foundation/saves/SceneDataHandle.h"

namespace game
{

ElevatorController::ElevatorController()
    : map(LiveGame::Instance().CurrentSceneId()),
      model(SceneDataHandle::Of(map).ElMoveSaveModel.GetJson<ElevatorMoveSaveModel>()),
      save([this] { SceneDataHandle::Of(map).ElMoveSaveModel.SetJson(model); })
{
}

void ElevatorController::SetElMoveSaveModel(const ElevatorMoveSaveModel& newModel)
{
    model = newModel;
    save.Changed();
}

} // namespace game
