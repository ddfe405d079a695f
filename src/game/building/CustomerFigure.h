// Somebody in the hall or the elevator, as CustomerMoveController sees them: they are told where to go, and see to the
// way themselves. Places count from 1, the one who leaves first.
#pragma once

#include "ui/ItemBase.h"

namespace game
{

class CustomerFigure : public ItemBase
{
public:
    virtual void ResetData() = 0; // forgets who it was before
    virtual const std::string& Look() const = 0;

    virtual void EnterHall(int place) = 0;    // comes in from the street and queues
    virtual void LineUpHall(int place) = 0;   // waits there already
    virtual void HallMoveToEl(int place) = 0; // moves up

    // In the car, whose node holds the figure from the moment when it sets off. The car stands still for so many
    // seconds.
    virtual void EnterEl(int place, float seconds) = 0;
    virtual void LineUpEl(int place) = 0;                // is in there already
    virtual void RefreshEl(int place) = 0;               // moves up
    virtual void ElUnLoad(int place, float seconds) = 0; // steps out, to a place of those who arrive together
};

} // namespace game
