// About the hall.
#pragma once

#include "views/building/PlaceInfoView.h"

namespace game
{

class HallInfoView final : public PlaceInfoView
{
protected:
    PlaceInfo Read(BaseWindowContextData* context) override;
};

} // namespace game
