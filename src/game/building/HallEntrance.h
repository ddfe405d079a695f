// The door of the hall. It alone brings new customers: some at a time, as often as the hall's level says, as long as
// there is room. Those who walk in set off a moment before they count.
#pragma once

namespace game
{

class HallEntrance
{
public:
    explicit HallEntrance(double now) : lastEnterTime(now) {}

    void Update(double now);

private:
    double lastEnterTime;
    bool walkersStarted = false; // those of the next arrival
};

} // namespace game
