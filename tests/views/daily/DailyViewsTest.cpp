// The windows of what each day gives, in the hands of a player.
#include "engine/services/Http.h"
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/features/Features.h"
#include "game/vip/MembershipManager.h"
#include "net/Client.h"
#include "server/GameServer.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// The tests start from a saved game with nine floors. AskForDay brings the day's data from the
// server and has to run before a window that shows it is opened; the last test leaves it out at
// first to see what happens then.
class DailyViewsTest : public ViewTest
{
protected:
    DailyViewsTest()
    {
        SaveFloors(9);
        Reload();
        GameServer::StandIn();
    }

    void AskForDay()
    {
        // The first Hear takes in the login's answer before the daily requests go out, and the
        // second takes in the answers to both of them.
        Client::LoginServer([] {}, [] {});
        Hear();
        DailyBonusManager::Instance().RequestDaily();
        DailyTaskManager::Instance().DailyTaskController().RequestWeekDay();
        Hear();
    }
    void Hear()
    {
        // Answers come in first, so that a window they put in the queue can open next. Then 11
        // frames of 0.05 s, about half a second, let it settle.
        engine::Http::Instance().Update();
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
    }
    // A part of a row, a sheet or a tier.
    static engine::Node& Part(WindowID window, std::string_view item, std::string_view part)
    {
        // Rows share the names of their parts, such as Done, so the search starts from the row.
        // The result is dereferenced at once: the part must exist, even if it is hidden.
        return *Find(window, item).FindDeep(part);
    }
    void TapPart(WindowID window, std::string_view item, std::string_view part)
    {
        Tap(Part(window, item, part).WorldPosition());
        Hear();
    }
};

} // namespace

TEST_F(DailyViewsTest, TodaysSheetIsTheButton)
{
    AskForDay();
    Open(DailyBonusView);
    EXPECT_FALSE(Part(DailyBonusView, "Day2", "Tap").ActiveSelf());
    EXPECT_FALSE(Part(DailyBonusView, "Day1", "Done").ActiveSelf());
    TapPart(DailyBonusView, "Day1", "Tap");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
    EXPECT_TRUE(Part(DailyBonusView, "Day1", "Done").ActiveSelf());
    EXPECT_FALSE(Part(DailyBonusView, "Day1", "Tap").ActiveSelf());
    EXPECT_TRUE(Find(DailyBonusView, "Video").ActiveSelf()) << "one more gift is left";
    // The first reward has to be gone, so that the RewardView found further down can only come
    // from the video.
    WindowControlUtil::CloseWindow(RewardView);
    Hear();
    Tap(DailyBonusView, "Video");
    engine::Platform::Instance().Update(); // ends it
    Hear();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
    EXPECT_FALSE(Find(DailyBonusView, "Video").ActiveSelf());
}

TEST_F(DailyViewsTest, TasksPayAndTiersTellWhatTheyWillPay)
{
    AskForDay();
    const auto& features = Features::Instance();
    EXPECT_TRUE(features.IsReady(Feature::DailyTask)) << "a new list is worth a look";
    EXPECT_FALSE(features.HasRedDot(Feature::DailyTask)) << "but brings nothing yet";
    // Sixty merges in one message are enough for Task2, and the red dot follows before the window
    // is opened.
    MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::MergeFoodTimes, BigNumber(60));
    EXPECT_TRUE(features.HasRedDot(Feature::DailyTask));
    Open(DailyTaskView);
    const auto* rows = Find(DailyTaskView, "List").Find("Rows");
    EXPECT_EQ(rows->Children().front()->Name(), "Task2") << "what can be collected comes first";
    EXPECT_FALSE(rows->Find("Task8")) << "its feature is not open yet";

    // A tap on a tier opens the daily bubble. Box3 then opens the weekly one in its place, and a
    // second tap on the box closes that too: isShown is the state expected after each tap.
    Tap(DailyTaskView, "Tier4");
    const auto &bubble = Find(DailyTaskView, "WeeklyInfo"), &other = Find(DailyTaskView, "DailyInfo");
    EXPECT_TRUE(other.ActiveSelf());
    for (const bool isShown : {true, false})
    {
        Tap(DailyTaskView, "Box3");
        Frames(5);
        EXPECT_EQ(bubble.ActiveSelf(), isShown);
        EXPECT_FALSE(other.ActiveSelf());
    }
    TapPart(DailyTaskView, "Task2", "Claim");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
    EXPECT_TRUE(Part(DailyTaskView, "Task2", "Done").ActiveSelf());
    WindowControlUtil::CloseWindow(RewardView);
    Hear();
    Frames(20, 0.05f); // the points fly
    EXPECT_EQ(Text(DailyTaskView, "Points"), "10");

    // What is worth a time of income grows until it has paid.
    const auto amount = [](std::string_view row)
    { return Part(DailyTaskView, row, "Num").GetInChildren<engine::Label>()->Text(); };
    MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::GetOfflineTimes, BigNumber(2));
    EXPECT_NE(amount("Task11"), "");
    // The task is finished through the controller and not by a tap, so the open window has to
    // follow the change by itself.
    DailyTaskManager::Instance().DailyTaskController().FinishTask("11");
    EXPECT_EQ(amount("Task11"), "");
    // Task2 has been paid above and still shows its 3, while Task11 lost its number when it paid.
    EXPECT_EQ(amount("Task2"), "3") << "diamonds don't grow";
    TapPart(DailyTaskView, "Task1", "Go"); // in the building itself
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(DailyTaskView));
}

TEST_F(DailyViewsTest, MembersTakeTheirGift)
{
    AskForDay();
    Open(MembershipView);
    EXPECT_FALSE(Find(MembershipView, "Time").ActiveSelf());
    Tap(MembershipView, "Claim");
    Hear();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
    EXPECT_TRUE(Find(MembershipView, "Time").ActiveSelf());
    EXPECT_FALSE(Find(MembershipView, "Claim").ActiveSelf());
}

// Before the server has answered, the buttons say so, and ask again.
TEST_F(DailyViewsTest, WithoutAnAnswerNothingOpens)
{
    for (const auto& [feature, window] :
         {std::pair(Feature::DailyBonus, DailyBonusView), std::pair(Feature::DailyTask, DailyTaskView)})
    {
        Features::Instance().Show(feature);
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(ToastView));
        EXPECT_FALSE(WindowControlUtil::HasShowWindow(window));
    }
    // A check-in that gets no answer uses nothing up: the reward can still be claimed.
    MembershipManager::Instance().VIPCheckIn();
    EXPECT_TRUE(MembershipManager::Instance().CanGetReward());
    AskForDay();
    Features::Instance().Show(Feature::DailyBonus);
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(DailyBonusView));
}

} // namespace game
