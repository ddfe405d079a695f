// What directors, mascots, boosts and speed-ups do for the places of the building.
#include "config/CsvConfigManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/collections/DirectorController.h"
#include "game/collections/MascotManager.h"
#include "game/Game.h"
#include "game/shop/ShopManager.h"

namespace game
{

namespace
{

// Reads prices, times and amounts of the building before and after a helper is added, and compares
// the change with the effect that the helper itself reports. What helps a business multiplies its
// price, so several helpers make a product. A speed-up divides times, while the mascot of hall or
// elevator adds to what is there. A baseline has to be read before its helper arrives, so the
// order of the steps matters.
class EffectsTest : public GameTest
{
protected:
    double Price() { return managers.BiDataManager().GetCurBiDataInfo(1).FoodPrice / BigNumber(1); }
    void Hire(BusinessType type)
    {
        auto& directors = managers.MainDirector();
        directors.AddCard(directors.GetCoIdFromBiType(type), 1);
    }
    void Bring(BusinessType helped)
    {
        auto& mascots = MascotManager::Instance();
        // The list also has mascots that the player lacks, so one can be found here before it is
        // owned. It is equipped by hand because a mascot given later does not take a map that is
        // already occupied.
        for (const auto& id : mascots.GetSortedMascotIds())
        {
            if (mascots.GetMascotInfoModel(id).EffectBiType != helped)
                continue;
            mascots.AddMascot(id, 1);
            return mascots.EquipMascot(id);
        }
        FAIL() << "no mascot helps there";
    }
    float MascotEffect(BusinessType type) { return MascotManager::Instance().GetEffectValue(SceneId::Main, type); }
};

TEST_F(EffectsTest, GuestsPayMoreWithEachHelper)
{
    const double plain = Price();
    Hire(BusinessType::Bi_1);
    const double director = managers.MainDirector().GetEffectValue(BusinessType::Bi_1);
    EXPECT_GT(director, 1);
    EXPECT_NEAR(Price(), plain * director, plain * 1e-5);

    Bring(BusinessType::Bi_1);
    const double mascot = MascotEffect(BusinessType::Bi_1);
    EXPECT_GT(mascot, 1);
    EXPECT_NEAR(Price(), plain * director * mascot, plain * 1e-5);

    auto& boost = managers.ShopManager().ShopIncomePropController();
    boost.GetReward(CsvConfigManager::Instance().ShopIncomePropConfigList().front(), true);
    EXPECT_GT(boost.CashBonus(), 1);
    EXPECT_NEAR(Price(), plain * director * mascot * boost.CashBonus(), plain * 1e-5);
}

TEST_F(EffectsTest, HallAndElevatorAreHelpedToo)
{
    auto& hall = managers.HallManager();
    auto& elevator = managers.ElevatorManager();
    const double coolTime = hall.CoolTime();
    const float floorTime = elevator.OneFloorMoveTime();
    managers.SpeedUpManager().AddSpeedUpTime(false);
    const auto& rates = managers.SpeedUpManager().SpeedUpConfig();
    // The rate is a divisor: with a rate of 2, a cool time of 3 would become 1.5.
    EXPECT_NEAR(hall.CoolTime(), coolTime / rates.HallEnterRate, 1e-5);
    EXPECT_FLOAT_EQ(elevator.OneFloorMoveTime(), floorTime / rates.ElevatorMoveRate);

    // The hall's mascot brings more people, and the elevator's adds to the speed that its director gives.
    const int people = hall.PersonOnceEnterNum();
    const float speed = elevator.LoadingSpeed();
    Bring(BusinessType::Hall);
    // The effect is cut to whole people, so 2.9 would bring 2.
    EXPECT_EQ(hall.PersonOnceEnterNum(), people + static_cast<int>(MascotEffect(BusinessType::Hall)));
    Bring(BusinessType::Elevator);
    const float director = managers.MainDirector().GetEffectValue(BusinessType::Elevator);
    // The measured speed already contains the director's factor, so dividing by it leaves the bare
    // speed. With a director of 1.5 and a mascot of 0.3, the speed grows by 1.8 / 1.5 = 1.2.
    EXPECT_FLOAT_EQ(elevator.LoadingSpeed(), speed * (director + MascotEffect(BusinessType::Elevator)) / director);
}

} // namespace

} // namespace game
