// The end of an event as the player sees it.
#include "engine/services/Http.h"
#include "foundation/AESDataUtil.h"
#include "foundation/NetworkConfigLoader.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/rewards/PromisedRewards.h"
#include "net/ClientBaseRequest.h"
#include "ui/WindowID.h"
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
        Json levels;
        for (int floor = 1; floor <= Features::Instance().OpeningBusiness(Feature::Rank); ++floor)
            levels[std::to_string(floor)] = 1;
        SceneDataHandle(SceneId::Main).UnlockBusinessLevelDic.Set(levels.dump());
        Reload();
        saved.UID.Set("me");
        saved.EventId.Set("festival-1");
    }

    // A board of three with the player at a place.
    static void Hear(int place)
    {
        const Json reply{{"error_code", 200},
                         {"data", NetworkUserLeaderboard{.score_rank_list = std::vector<LeaderboardInfo>(3),
                                                         .my_score_rank = LeaderboardInfo{.Rank = place}}}};
        auto& http = engine::Http::Instance();
        http.AnswerInside(
            ClientBaseRequest::insideAddress,
            [body = AESDataUtil::AESEncrypt(ToJsonText(reply), NetworkConfigLoader::Instance().Config().BodyKey)](
                const auto&, float)
            { return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = body}; });
        EventLeaderboardManager::Instance().RequestRank();
        http.Update();
    }
};

} // namespace

// What was last seen of the board during the event says nothing of its end.
TEST_F(RankRewardViewTest, HonoursTheWinnersOnceTheFinalBoardIsThere)
{
    Hear(1);
    WindowControlUtil::ShowWindow(RankRewardView, PromisedReward{.Rank = 30});
    WindowControlUtil::CheckQueueWindow();
    EXPECT_FALSE(Find(RankRewardView, "Podium").ActiveSelf());
    Hear(30);
    EXPECT_TRUE(Find(RankRewardView, "Podium").ActiveSelf());
}

} // namespace game
