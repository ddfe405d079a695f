/*
 * Turns the prize wheel and checks its odds, the return of the free lucky turn on a new day and
 * what remains of a turn cut short. StartSpin begins a turn and EndSpin closes it; in between, the
 * state of the wheel is held.
 */
#include "game/spin/SpinDataManager.h"

#include "foundation/time/TimeUtil.h"
#include "game/Shares.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

class SpinDataManagerTest : public WindowsTest
{
protected:
    static SpinDataManager& Wheels() { return SpinDataManager::Instance(); }
    void PassDay() { SetTime(TimeUtil::GetTomorrowBeginUTCSeconds(TimeManager::CurrentUtcSeconds())); }
};

TEST_F(SpinDataManagerTest, EachPrizeHasItsShare)
{
    // The lucky wheel comes first, and ending its turn below brings up the ordinary one for the
    // second pass.
    for (const bool isLucky : {true, false})
    {
        ASSERT_EQ(Wheels().ShowFreeSpin(), isLucky);
        std::vector<int> weights;
        for (const auto& prize : Wheels().Prizes())
            weights.push_back(prize.Weight);
        // Ids count from 1, weights from 0.
        ExpectShares(weights, [] { return static_cast<std::size_t>(Wheels().GetSpinConfigModel().SpinId) - 1; });
        Wheels().StartSpin();
        Wheels().EndSpin();
    }
}

TEST_F(SpinDataManagerTest, TheLuckyWheelComesBackEachDay)
{
    Announcements heard({MessageName::SpinStateChange});
    Wheels().StartSpin();
    PassDay(); // while it turns
    EXPECT_TRUE(Wheels().ShowFreeSpin());
    EXPECT_TRUE(heard.Take().empty());
    Wheels().EndSpin();
    EXPECT_FALSE(Wheels().ShowFreeSpin());
    SetTime(TimeManager::CurrentUtcSeconds() + 1);
    EXPECT_TRUE(Wheels().ShowFreeSpin());
    // One message for the free turn that went, one for its return.
    EXPECT_EQ(heard.Take().size(), 2);

    Wheels().StartSpin();
    Wheels().EndSpin();
    Reload();
    EXPECT_FALSE(Wheels().ShowFreeSpin());
    PassDay();
    EXPECT_TRUE(Wheels().ShowFreeSpin());
}

TEST_F(SpinDataManagerTest, NoTurnIsLostWhenTheProgramEnds)
{
    Wheels().StartSpin();
    // The turn is cut off before EndSpin, so its prize must come from the saved promises.
    Reload();
    EXPECT_FALSE(Wheels().ShowFreeSpin() || Wheels().InSpinAnim());
    PromisedRewards::Instance().OfferAgain();
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WasOpened(WindowID::RewardView));
}

} // namespace

} // namespace game
