// About the elevator.
#pragma once

#include "views/building/PlaceInfoView.h"

namespace game
{

class ElevatorInfoView final : public PlaceInfoView
{
protected:
    PlaceInfo Read(BaseWindowContextData* context) override;
};

} // namespace game
