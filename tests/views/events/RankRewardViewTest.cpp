// The end of an event as the player sees it.
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/rewards/PromisedRewards.h"
#include "server/OneAnswer.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

class RankRewardViewTest : public ViewTest
{
protected:
    RankRewardViewTest()
    {
        SaveFloors(Features::Instance().OpeningBusiness(Feature::Rank));
        Reload();
        saved.UID.Set("me");
        saved.EventId.Set("festival-1");
    }

    // A board of three with the player at a place.
    static void Hear(int place)
    {
        AnswerAll(NetworkUserLeaderboard{.score_rank_list = std::vector<LeaderboardInfo>(3),
                                         .my_score_rank = LeaderboardInfo{.Rank = place}});
        EventLeaderboardManager::Instance().RequestRank();
        engine::Http::Instance().Update();
    }
};

} // namespace

// What was last seen of the board during the event says nothing of its end.
TEST_F(RankRewardViewTest, HonoursTheWinnersOnceTheFinalBoardIsThere)
{
    Hear(1);
    UICenterMasterManager::Instance()->ShowWindow(RankRewardView, PromisedReward{.Rank = 30});
    EXPECT_FALSE(Find(RankRewardView, "Podium").ActiveSelf());
    Hear(30);
    EXPECT_TRUE(Find(RankRewardView, "Podium").ActiveSelf());
    EXPECT_FALSE(Find(RankRewardView, "You").ActiveSelf());
    WindowControlUtil::CloseWindow(RankRewardView);
    Hear(3);
    UICenterMasterManager::Instance()->ShowWindow(RankRewardView, PromisedReward{.Rank = 3});
    EXPECT_TRUE(Find(RankRewardView, "You").ActiveSelf());
}

} // namespace game
