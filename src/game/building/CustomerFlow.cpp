#include "game/building/CustomerFlow.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/building/Workload.h"
#include "game/SingletonManager.h"

namespace game::CustomerFlow
{

namespace
{

constexpr float longestPause = 20; // seconds without a customer
constexpr float steadyTime = 5;    // seconds without a pause: they keep coming

double HallRate(int level)
{
    const auto& hall = Managers().HallManager();
    return hall.PersonOnceEnterNum(level) / hall.CoolTime(level);
}

double ElevatorRate(int level)
{
    const auto& elevator = Managers().ElevatorManager();
    const auto room = static_cast<float>(elevator.Capacity(level));
    const auto floors = static_cast<float>(Managers().BiDataManager().MaxUnlockBiId());
    return room / (2 * room / elevator.LoadingSpeed(level) + 2 * floors * elevator.OneFloorMoveTime(level));
}

double RateNow(BusinessType place)
{
    return Rate(place, Managers().Place(place).Level());
}

} // namespace

double Rate(BusinessType place, int level)
{
    return place == BusinessType::Hall ? HallRate(level) : ElevatorRate(level);
}

// A full hall shows that the elevator is the slower one, whatever the numbers say.
BusinessType Bottleneck()
{
    const bool isElevator =
        Workload::Instance().FullHallShare() > 0.5 || RateNow(BusinessType::Elevator) < RateNow(BusinessType::Hall);
    return isElevator ? BusinessType::Elevator : BusinessType::Hall;
}

// A guest now and then doesn't help: it must be busy half of the time. But once they keep coming, nobody buys more for
// their sake until the last minute looks better.
bool NewestFloorIsEmpty()
{
    const auto& work = Workload::Instance();
    const int newest = Managers().BiDataManager().MaxUnlockBiId();
    return work.IdleTime(newest) >= longestPause ||
           (work.BusyShare(newest) < 0.5 && work.BusyTime(newest) < steadyTime);
}

} // namespace game::CustomerFlow
