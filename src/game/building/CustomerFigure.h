// A walking figure in the hall or the elevator, as CustomerMoveController sees it: it is told where to go, and sees to
// the way itself. Places count from 1, the one who leaves first. Without a look it chooses one for itself.
#pragma once

#include <string>

#include "ui/Item.h"

namespace game
{

class CustomerFigure : public Item
{
public:
    virtual std::string CustomerId() const = 0; // its look
    virtual void ResetData() = 0;               // forgets what it was before

    virtual void EnterHall(int place) = 0;    // comes in and queues
    virtual void LineUpHall(int place) = 0;   // comes from the first place of the queue
    virtual void HallMoveToEl(int place) = 0; // moves up
    virtual void HallUnload() = 0;            // boards the elevator, and gives itself back to the pool

    virtual void EnterEl(int total, int place, const std::string& id) = 0; // appears in the car
    virtual void RefreshEl(int total, int place, const std::string& id) = 0;
    virtual void ElUnLoad() = 0; // leaves the car, and gives itself back to the pool
};

} // namespace game
