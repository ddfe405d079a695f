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
    // From beyond the roof, where a damaged save may have it, the car would not come back for ages.
    const double roof = TownOf(map).Floors * ONE_FLOOR_POS_Y;
    const auto isInside = [roof](double height) { return height >= 0 && height <= roof; };
    if (!isInside(model.StartPosY) || !isInside(model.EndPosY))
        model = {};
}

void ElevatorController::SetElMoveSaveModel(const ElevatorMoveSaveModel& newModel)
{
    model = newModel;
    save.Changed();
}

} // namespace game
