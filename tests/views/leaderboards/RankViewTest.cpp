// The leaderboard of a map as the player sees it, however many people are on it.
#include "engine/widgets/ProgressBar.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "server/OneAnswer.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Feeds the leaderboard window with made-up boards and reads back what its labels say. Fill builds
// a board, sets it as the server's answer and lets the request, the reply and some frames run.
// Rows and Card then turn the window into plain text for comparison.
class RankViewTest : public ViewTest
{
protected:
    // The player's id and name are saved before Reload so that the game starts with them, and the
    // board is empty until a test calls Fill.
    RankViewTest()
    {
        saved.UID.Set("me");
        saved.UserName.Set("Mia");
        SaveFloors(14);
        Reload();
        AnswerAll(NetworkUserLeaderboard());
    }

    // So many people with 1000, 999, 998..., the player at a place, if need be beyond them.
    void Fill(int count, int place)
    {
        NetworkUserLeaderboard board;
        auto& rows = board.score_rank_list.emplace();
        // The loop runs on to the player's place even beyond the list. Fill(50, 501) sends 50 rows
        // and, apart from them, the player's own with 500 points.
        for (int i = 1; i <= std::max(count, place); ++i)
        {
            // The player's row carries a different name on purpose: the tests expect the saved
            // one, Mia, to be shown instead.
            const LeaderboardInfo row{
                i == place ? "as sent" : fmt::format("{}{}", others, i), "2", "", 0, 1001.0 - i, i};
            if (i <= count)
                rows.push_back(row);
            if (i == place)
                board.my_score_rank = row;
        }
        AnswerAll(board);
        managers.LeaderboardManager().RequestRank();
        engine::Http::Instance().Update();
        Frames(10);
    }

    // "3 P3", "4 Mia"... as far as they are shown.
    static std::vector<std::string> Rows()
    {
        std::vector<std::string> rows;
        for (const auto& row : Find(RankView, "Rows").Children())
        {
            // Hidden nodes are skipped, since a shorter board can follow a longer one.
            if (row->ActiveSelf())
                rows.push_back(row->FindDeep("Place")->Get<engine::Label>()->Text() + " " +
                               row->FindDeep("Name")->Get<engine::Label>()->Text());
        }
        return rows;
    }
    std::string others = "P";

    static std::string Card()
    {
        return fmt::format("{} {:.2f}", Find(RankView, "Gap").FindDeep("Label")->Get<engine::Label>()->Text(),
                           Find(RankView, "Gap").Get<engine::ProgressBar>()->Value());
    }
};

} // namespace

TEST_F(RankViewTest, ShowsEverybodyWhoIsThere)
{
    Open(RankView);
    EXPECT_TRUE(Rows().empty());
    EXPECT_EQ(Card(), "Nobody here yet. Be the first! 0.00");
    // The counts go up and down again, so rows left from a longer board would be noticed. At most
    // nine rows appear, however long the list.
    for (const int count : {1, 6, 7, 8, 50, 3, 0})
    {
        Fill(count, 2);
        const auto rows = Rows();
        EXPECT_EQ(rows.size(), static_cast<std::size_t>(std::min(count, 9))) << count;
        // With fewer than two people the player at place 2 is not in the list, and there is no
        // second row to look at.
        if (count > 1)
            EXPECT_EQ(rows[1], "2 Mia");
    }
    Tap(RankView, "Coins");
    EXPECT_TRUE(Find(RankView, "Coins").Find("On")->ActiveSelf());
    EXPECT_FALSE(Find(RankView, "Cash").Find("On")->ActiveSelf());
    const auto& places = Find(RankView, "Rows").Children();
    EXPECT_LT(places.back()->Position().y, places.front()->Position().y) << "one below the other, also who came later";
}

TEST_F(RankViewTest, TellsWhomThePlayerCanOvertake)
{
    Open(RankView);
    // Place 4 has 997 points and P3 has 998, so 1 is missing and 997 / 998 rounds to 1.00.
    Fill(50, 4);
    EXPECT_EQ(Card(), "1 more to overtake P3 1.00");
    Fill(50, 1);
    EXPECT_EQ(Card(), "1 ahead of P2 1.00");
    // The player has 500 points and the nearest known rival is the last one listed, P50 with 951.
    // That leaves 451 to go, and 500 / 951 gives 0.53.
    Fill(50, 501);
    EXPECT_EQ(Card(), "451 more to overtake P50 0.53");
    // Alone on the board there is nobody to compare with.
    Fill(1, 1);
    EXPECT_FALSE(Find(RankView, "Gap").ActiveSelf());
}

TEST_F(RankViewTest, ShowsNamesAsTheyAre)
{
    others = "[ff0000][u]P";
    saved.UserName.Set("[-]Mia");
    Open(RankView);
    Fill(3, 2);
    int names = 0;
    for (const auto* label : WindowControlUtil::GetWindowObject(RankView)->AllInChildren<engine::Label>())
    {
        if (label->Text().find('[') == std::string::npos)
            continue;
        ++names;
        // As many characters are laid out as the text has, so the brackets are drawn as written
        // and not taken for markup.
        EXPECT_EQ(label->Layout().Characters().size(), label->Text().size()) << label->Text();
    }
    EXPECT_EQ(names, 5) << "the player twice, two others, and whom he can overtake";
}

TEST_F(RankViewTest, CountsUpFromThePlaceOfTheLastVisit)
{
    const auto place = [] { return std::stoi(Find(RankView, "MyPlace").Get<engine::Label>()->Text()); };
    Open(RankView);
    Fill(50, 30);
    EXPECT_EQ(place(), 30);
    Fill(50, 35);
    EXPECT_EQ(place(), 35) << "down at once";
    WindowControlUtil::CloseAllWindows();
    Reload();
    Open(RankView);
    Fill(50, 20);
    // After the reload the number starts from 35, and the ten frames in Fill leave it on its way
    // to 20.
    EXPECT_TRUE(place() > 20 && place() < 35) << place();
    Frames(10);
    EXPECT_EQ(place(), 20);
}

} // namespace game
