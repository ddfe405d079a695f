// The first minutes of a new player, with taps alone.
#include <set>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "drive/DrivenGame.h"

namespace
{

TEST(PlayTest, ANewPlayerOpensASecondFloor)
{
    DrivenGame game;
    game.Do("run 20");
    EXPECT_GT(game.Value("cash"), 0);

    // A tap buys one level. A held button buys faster and faster, and stops at the milestone.
    game.Do("run 60");
    const auto level = [&] { return game.Value("level 1"); };
    const double before = level();
    game.Do("tap BiLevelUpBtn1");
    EXPECT_EQ(level(), before + 1);
    game.Do("hold BiLevelUpBtn1 0.5");
    const double slow = level() - before - 1;
    for (int i = 0; i < 20 && level() < 10; ++i)
    {
        game.Do("run 30");
        game.Do("hold BiLevelUpBtn1 10");
    }
    EXPECT_GT(slow, 0);
    EXPECT_EQ(level(), 10);

    const double price = std::stod(game.Do("text Unlock/Price"));
    for (int i = 0; i < 200 && game.Value("cash") < price; ++i)
    {
        game.Do("run 30");
        if (level() < 12)
            game.Do("hold BiLevelUpBtn1 3");
        if (game.Do("windows").find("DecorationView") != std::string::npos)
            game.Do("tap DecorationView/Frame/Close");
    }
    // The kitchen makes what the new floor is to sell: a food that is carried from place to place meets its like.
    for (const auto* line : {"run 1", "tap Kitchen", "tap Buy", "run 1"})
        game.Do(line);
    for (int place = 1; game.Do("windows").find("FoodUnlockView") == std::string::npos; ++place)
    {
        game.Do(fmt::format("drag Foods/{} Foods/{}", place, place + 1));
        game.Do("run 1");
    }
    for (const auto* line :
         {"window FoodUnlockView", "tap FoodUnlockView/Close", "run 1", "tap KitchenPage/Close", "run 1"})
        game.Do(line);
    game.Do("tap Unlock");
    game.Do("run 0.5");
    const double left = game.Value("cash");
    game.Restart(); // in the middle of the opening
    EXPECT_EQ(game.Value("level 2"), 1);
    EXPECT_GE(game.Value("cash"), left);
    EXPECT_LT(game.Value("cash"), left + price / 2); // more was earned meanwhile, but the price has not come back

    // Everything else is where it was, too, but for some seconds of play.
    game.Do("run 30");
    const auto people = [&]
    { return std::vector{game.Value("customers hall"), game.Value("customers elevator"), game.Value("customers 1")}; };
    const auto former = people();
    const double formerLevel = level();
    game.Restart();
    EXPECT_EQ(level(), formerLevel);
    for (std::size_t place = 0; place < former.size(); ++place)
        EXPECT_NEAR(people()[place], former[place], 8) << place;
}

// Does what is pointed at, and nothing else.
void Follow(DrivenGame& game, const std::string& step)
{
    const auto windows = game.Do("windows");
    if (step.find(" Introduce") != std::string::npos || step.ends_with("OpenBoxScreen"))
        game.Do("tap 0,0"); // a tap anywhere goes on
    else if (windows.ends_with("RewardView"))
        game.Do("tap RewardView/Claim"); // a gift that was not taken before the restart comes first
    else if (windows.ends_with("GuideView"))
    {
        const auto place = game.Do("value pointed");
        if (place != "none")
            game.Do((place.find(' ') == std::string::npos ? "tap " : "drag ") + place);
    }
}

// From the first guests to the turbo, whatever ends the program.
TEST(PlayTest, ANewPlayerFollowsTheTutorials)
{
    DrivenGame game(true);
    std::set<std::string> killedIn;
    std::string step;
    for (int second = 0; second < 600; second += 2)
    {
        game.Do("run 2");
        const bool hasSeenTurbo = step.starts_with("SpeedUpOpen");
        step = game.Do("value tutorials");
        if (hasSeenTurbo && step == "none")
        {
            EXPECT_EQ(game.Errors(), ""); // as when one stood still and was given up
            return;
        }
        if (step != "none" && killedIn.insert(step).second)
            game.Restart();
        else
            Follow(game, step);
    }
    FAIL() << "stuck at " << step;
}

// Each step on a tall and on a short screen, into the folder that the variable PICTURES names.
void TakePictures(DrivenGame& game, const std::string& step)
{
    static std::set<std::string> taken;
    const auto* folder = std::getenv("PICTURES");
    if (!folder || step == "none" || !taken.insert(step).second)
        return;
    for (const int height : {2400, 1920})
    {
        game.Do(fmt::format("size 1080 {}", height));
        game.Do("run 0.5");
        game.Do(
            fmt::format("shot \"{}/{:02} {} {}.png\"", folder, taken.size(), step.substr(0, step.rfind(' ')), height));
    }
}

// Until this tutorial, or a step of it, begins or ends; false when that doesn't happen.
bool FollowUntil(DrivenGame& game, std::string_view tutorial, bool begins = true)
{
    for (int second = 0; second < 300; second += 2)
    {
        game.Do("run 2");
        const auto step = game.Do("value tutorials");
        if (step.starts_with(tutorial) == begins)
            return true;
        TakePictures(game, step);
        Follow(game, step);
    }
    return false;
}

TEST(PlayTest, AHeldButtonBuysNothingBeneathTheNextStep)
{
    DrivenGame game(true);
    ASSERT_TRUE(FollowUntil(game, "BusinessUpgrade Click_1"));
    game.Do("give cash 1e6");
    game.Do("hold BiLevelUpBtn1 3");
    EXPECT_EQ(game.Value("level 1"), 2);
}

TEST(PlayTest, AHeldButtonBuysOnWhenALessonAsksForIt)
{
    DrivenGame game(true);
    ASSERT_TRUE(FollowUntil(game, "Unlockbusiness"));
    game.Do("run 2");
    game.Do("tap BusinessItem/Unlock");
    game.Do("wait BiLevelUpBtn2");
    EXPECT_EQ(game.Do("value tutorials"), "none");
    game.Do("hold BiLevelUpBtn2 5");
    EXPECT_EQ(game.Value("level 2"), 5);
}

// What is opened for the first time is explained, and what Maple points at leads to the end of it.
TEST(PlayTest, MapleExplainsWhatIsNew)
{
    struct Occasion
    {
        std::string tutorial;
        std::vector<std::string> way;
    };
    const Occasion occasions[] = {
        {"BusinessUpgrade ", {}},
        {"GetTaskReward", {"give cash 30000", "run 1", "hold BiLevelUpBtn1 4"}},
        {"SpeedUpOpen", {}},
        {"OpenBoxGuide", {"give floors 4"}},
        {"DirectorGuide", {}},
        {"EventOpen",
         {"tap UpgradeToastView/Close", "tap CollectionView/Close", "give floors 15", "window CustomerUnlockView",
          "tap CustomerUnlockView/Ok"}},
        {"DailyBonusOpen", {"tap EventView/Close", "wait Daily", "tap Daily"}},
        {"RatingSysyemOpen",
         {"tap DailyBonusView/Close", "wait Fold", "tap Fold", "run 1", "wait Rating", "tap Rating"}},
        {"IncomePropOpen",
         {"tap RatingSystemView/Close", "wait Fold", "tap Fold", "run 1", "wait Income", "tap Income"}},
        {"SkipPropOpen", {"tap ShopView/Close", "wait Fold", "tap Fold", "run 1", "wait Skip", "tap Skip"}},
        {"LuckySpinOpen", {"tap ShopView/Close", "wait Fold", "tap Fold", "run 1", "wait Spin", "tap Spin"}},
        {"RankOpen", {"tap SpinView/Close", "wait Fold", "tap Fold", "run 1", "wait Rank", "tap Rank"}},
        {"RandomBox", {"tap RankView/Close", "wait RandomBox/Gift", "run 5", "tap RandomBox/Gift"}},
        {"OrderGuide", {"tap RandomBoxView/Close", "run 1", "tap Kitchen"}},
        {"AutoMergeOpen", {"tap AutoMerge"}},
        {"AutoBuyOpen", {"tap AutoMergeView/Close", "run 1", "tap AutoBuy"}},
        {"JapanMapOpen",
         {"tap AutoBuyFoodView/Close", "run 1", "tap KitchenPage/Close", "give floors 16", "run 1", "tap World",
          "window MapView", "tap Scene2/Go"}},
        {"TailandMapOpen",
         {"give floors 16", "window CustomerUnlockView", "tap CustomerUnlockView/Ok", "run 1", "tap World",
          "window MapView", "tap Scene3/Go"}}};
    DrivenGame game(true);
    for (const auto& [tutorial, way] : occasions)
    {
        for (const auto& line : way)
            game.Do(line);
        ASSERT_TRUE(FollowUntil(game, tutorial) && FollowUntil(game, tutorial, false)) << tutorial;
        ASSERT_EQ(game.Errors(), "") << tutorial; // as when one stood still and was given up
    }
}

} // namespace
