// What a map earns while nobody plays it.
#include "config/CsvConfigManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/offline/OfflineManager.h"

namespace game
{

namespace
{

// Turns the clock and measures what a map pays for the gap, in seconds of the income it had at the
// beginning. The constructor saves the moment of leaving, from which the first absence counts.
// PaidAfter moves the clock, lets CheckOffline look at the gap and returns what reached the purse,
// while Waiting tells what is only offered. Gaps below 60 seconds are paid at once; longer ones
// wait for GetOfflineReward.
class OfflineTest : public GameTest
{
protected:
    OfflineTest() { managers.OfflineManager().SaveUserLeaveData(); }

    // The cash that has come since the last call, in seconds of income.
    double Paid()
    {
        // Grants still on their way have to be booked first, or they would be missing from the
        // purse.
        CurrencyGrants::Instance().BookAll();
        const auto now = managers.CurrencyManager().CurrentCash();
        const auto more = now - std::exchange(cash, now);
        return std::round(more / income);
    }
    double PaidAfter(std::int64_t seconds)
    {
        SetTime(TimeManager::CurrentUtcSeconds() + seconds);
        managers.OfflineManager().CheckOffline();
        return Paid();
    }
    std::int64_t Waiting() { return managers.OfflineManager().GetOfflineDataModel()->OfflineTime; }

    const BigNumber income = managers.BiDataManager().GetTotalProfitPerSec();
    const std::int64_t most = CsvConfigManager::Instance().CommonConfig().OfflineConfig.MaxTime;
    BigNumber cash = managers.CurrencyManager().CurrentCash();
};

TEST_F(OfflineTest, PaysShortAbsencesAtOnce)
{
    EXPECT_EQ(PaidAfter(59), 59);
    EXPECT_EQ(PaidAfter(0), 0);
    EXPECT_EQ(PaidAfter(10), 10);
}

TEST_F(OfflineTest, PaysNoTimeTwice)
{
    const auto turnClock = [this](std::int64_t seconds)
    {
        // Adds what was paid at once to what was offered and taken, so that short and long gaps
        // give one number.
        const auto paid = PaidAfter(seconds);
        managers.OfflineManager().GetOfflineReward(1);
        managers.OfflineManager().SaveUserLeaveData();
        Reload();
        return paid + Paid();
    };
    EXPECT_EQ(turnClock(3600), 3600);
    for (int round = 0; round < 3; ++round)
    {
        // The hour back and forth lies before the latest moment already paid, so it brings
        // nothing.
        EXPECT_EQ(turnClock(-3600), 0);
        EXPECT_EQ(turnClock(3600), 0);
    }
    EXPECT_EQ(turnClock(5), 5);

    constexpr std::int64_t century = 3'153'600'000;
    EXPECT_EQ(turnClock(century), most);
    // A far jump blocks later pay for no more than `most` seconds after the clock is set right:
    // these bring 0, the 60 after them count again.
    EXPECT_EQ(turnClock(-century), 0);
    EXPECT_EQ(turnClock(most), 0); // has been paid
    EXPECT_EQ(turnClock(60), 60);
}

TEST_F(OfflineTest, OffersLongAbsencesOnce)
{
    EXPECT_EQ(PaidAfter(60), 0);
    EXPECT_EQ(Waiting(), 60);
    EXPECT_EQ(PaidAfter(20), 20); // beside the open window

    managers.OfflineManager().GetOfflineReward(3);
    // The factor multiplies the offer: 3 * 60 = 180. Taking it empties the record, so a second
    // call pays nothing.
    EXPECT_EQ(Paid(), 180);
    managers.OfflineManager().GetOfflineReward(3);
    EXPECT_EQ(Paid(), 0);
    Reload();
    EXPECT_EQ(PaidAfter(0), 0);
    EXPECT_EQ(Waiting(), 0);
}

// Each absence is paid as the building earned when it began, and no more than a night of it.
TEST_F(OfflineTest, KeepsWhatWasOfferedUntilItIsTaken)
{
    EXPECT_EQ(PaidAfter(10 * most), 0);
    managers.SpeedUpManager().AddSpeedUpTime(false);
    const auto faster = managers.BiDataManager().GetTotalProfitPerSec() / income;
    ASSERT_GT(faster, 1);
    SetTime(TimeManager::CurrentUtcSeconds() + 30);
    // Saves a new moment of leaving with the faster income, so the 30 seconds played are not paid
    // as an absence.
    managers.OfflineManager().SaveUserLeaveData(); // played meanwhile
    Reload();
    EXPECT_EQ(Waiting(), most);
    EXPECT_EQ(PaidAfter(2 * most), 0);
    Reload();
    EXPECT_EQ(Waiting(), 2 * most);
    managers.OfflineManager().GetOfflineReward(1);
    // One night at the old income and one at the faster: most * 1 + most * faster.
    EXPECT_EQ(Paid(), std::round(most * (1 + faster)));
}

TEST_F(OfflineTest, ForgetsADamagedRecord)
{
    for (const auto* text : {"{", R"({"CashPerSeconds":{"number":5000.0,"units":3}})", R"({"UserLeaveTime":"x"})"})
    {
        MapSaves().OfflineSaveStr.Set(text);
        Reload();
        // A record that cannot be read is replaced by an empty one and not by null, which Waiting
        // could not dereference.
        EXPECT_EQ(Waiting(), 0);
        EXPECT_EQ(PaidAfter(0), 0);
    }
    EXPECT_FALSE(managers.OfflineManager(SceneId::Scene2).GetOfflineDataModel()); // never played
}

} // namespace

} // namespace game
