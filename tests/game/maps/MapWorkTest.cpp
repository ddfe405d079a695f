// A map at work, frame by frame.
#include "game/maps/MapWork.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorController.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"

namespace game
{

namespace
{

// Compares what a map earns in three simulated minutes before and after the clock has moved on by
// a year. Earn puts crowd, elevator and the start of the work back first, so that only the time
// differs between the two runs.
class MapWorkTest : public GameTest
{
protected:
    MapWorkTest()
    {
        SaveFloors(30);
        Reload();
        LetMapWork();
    }

    // In some minutes, from the same crowd on.
    double Earn()
    {
        auto& customers = managers.CustomerManager();
        for (const int floor : managers.BiDataManager().TotalBiIds())
        {
            const auto place = static_cast<BusinessType>(floor);
            // Empties the floor before 1000 are added, so that guests left from the first run
            // don't count in the second.
            customers.MinusCustomer(place, customers.CurCustomerNum(place));
            customers.AddBiCustomer(place, 1000, 1000);
        }
        MapSaves().ElMoveSaveModel.SetJson(ElevatorMoveSaveModel());
        // Begins at the present time, or the skipped year would lie between two frames of work.
        MapWork::Instance().Begin(world.Time().Now());
        const auto before = managers.CurrencyManager().TotalCash();
        Frames(180 * 60, 1.0f / 60);
        return (managers.CurrencyManager().TotalCash() - before) / BigNumber(1);
    }
};

} // namespace

TEST_F(MapWorkTest, EarnsTheSameWhetherTheProgramRunsForMinutesOrForAYear)
{
    const double first = Earn();
    world.Time().Advance(365 * 86'400);
    EXPECT_NEAR(Earn() / first, 1, 0.01);
}

} // namespace game
