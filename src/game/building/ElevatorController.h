// Where the elevator car of the map in play stood when it last reached a floor, and what it was about to do; a restart
// goes on from there.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/Json.h"
#include "foundation/saves/LateSave.h"
#include "foundation/towns/SceneId.h"

namespace game
{

NAMED_ENUM(ElevatorState, Moving, Loading, Unloading)

struct ElevatorMoveSaveModel
{
    double StartPosY = 0; // the floor last reached; see ElevatorController::ONE_FLOOR_POS_Y
    double EndPosY = 410; // where the car goes from there
    ElevatorState ElState = ElevatorState::Loading;

    bool IsUp() const { return StartPosY <= EndPosY; }
    JSON_RECORD(ElevatorMoveSaveModel, StartPosY, EndPosY, ElState)
};

class ElevatorController
{
public:
    static constexpr float ONE_FLOOR_POS_Y = 410; // floor n lies n times as high above the hall

    ElevatorController();

    const ElevatorMoveSaveModel& ElMoveSaveModel() const { return model; }
    void SetElMoveSaveModel(const ElevatorMoveSaveModel& newModel);

private:
    const SceneId map;
    ElevatorMoveSaveModel model;
    LateSave save;
};

} // namespace game
