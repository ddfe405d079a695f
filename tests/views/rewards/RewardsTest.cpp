// What the player has won: it is shown card by card, and theirs when they take it.
#include "engine/services/Audio.h"
#include "engine/services/Texts.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/HeldProps.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/rewards/RewardViewUtil.h"
#include "ui/windows/WindowID.h"
#include "views/rewards/RewardItem.h"
#include "views/rewards/RewardToastItem.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Wins rewards and takes them window by window. Win queues them, Next opens the following window
// and tells its cards as text, and a tap takes what is shown. Money reaches the balance when
// CurrencyGrants books it, so tests call BookAll before they compare accounts.
class RewardsTest : public ViewTest
{
protected:
    // Rewards are written as type:id:amount and parted by semicolons: "3:1301:5" is five cards of
    // Anna, "1:3:7" seven diamonds. A fourth field, as in "1:1:60:0", makes the amount seconds of
    // income.
    static void Win(std::string_view rewards)
    {
        RewardViewUtil::ShowRewardView(RewardInfoUtil::GetRewardModelList(rewards), RewardPlace::TaskReward);
    }
    // Names and amounts on the cards of the window that comes next; empty when none does.
    std::string Next()
    {
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
        std::string cards;
        const auto* window = WindowControlUtil::GetWindowObject(RewardView);
        // Without a window the list is empty and so is the text; otherwise each card adds "name
        // amount, " with the comma at its end.
        for (const auto* card : window ? window->AllInChildren<RewardItem>() : std::vector<RewardItem*>())
            cards += fmt::format("{} {}, ", card->Host().Find("Card/Name")->Get<engine::Label>()->Text(),
                                 card->Host().Find("Num")->Get<engine::Label>()->Text());
        return cards;
    }
    int LitStars()
    {
        int lit = 0;
        for (const auto& star : Find(RewardView, "Stars").Children())
            lit += star->Get<engine::Sprite>()->SpriteName() == "star";
        return lit;
    }
    // Asked anew for each check, so that a test sees the state after the latest tap or reload.
    const CollectionSaveModel& Anna()
    {
        return managers.CardManager().DirectorController(SceneId::Main).GetCollectionSaveModel(BusinessType::Bi_1);
    }
};

TEST_F(RewardsTest, CardByCardTakenWithAnyButton)
{
    auto& accounts = managers.CurrencyManager();
    const auto cash = accounts.CurrentCash();
    Win("5:501:1;1:1:60000000;3:1301:5;1:3:7;5:500:3;4:30002:2");

    // Money and boosts share the first window, wherever they stand in the string; the director,
    // the mascot and the joker follow one by one.
    EXPECT_EQ(Next(), "Cash +60.00M, Diamonds x7, Income boost x2, ");
    Tap(RewardView, "Claim");
    // This second tap must neither take the boost twice, which would make 4, nor swallow the next
    // card.
    Tap({0, -0.3f, 0}); // impatient
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum("30002"), 2);

    EXPECT_EQ(Next(), "Anna x5, ");
    EXPECT_EQ(LitStars(), 0); // not yet
    EXPECT_FALSE(Anna().IsUnlock);
    // A tap far from the card and its buttons takes the reward too.
    Tap({0, 0.9f, 0});
    EXPECT_EQ(Anna().Num, 5);

    EXPECT_EQ(Next(), "Biscuit x1, ");
    EXPECT_EQ(Text(RewardView, "Info"), "Price of a meal");
    Tap(RewardView, "Close");
    EXPECT_TRUE(MascotManager::Instance().IsUnlock("501"));

    EXPECT_EQ(Next(), "Joker x3, ");
    Tap(RewardView, "Claim");
    EXPECT_EQ(Next(), "");

    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(accounts.CurrentCash(), cash + 60000000);
    EXPECT_EQ(accounts.CurrentDiamondNum(), 7);
    EXPECT_EQ(MascotManager::Instance().UniversalMascotNum(), 3);
}

// Whatever ends the program or changes the map before.
TEST_F(RewardsTest, WhatWasWonWaitsUntilItIsTaken)
{
    // Won before the money, so its window comes first in each round below.
    UniversalCardManager::Instance().ExchangeUniversalCardToSingle(BusinessType::Bi_1, SceneId::Main, 6); // paid
    Win("1:1:50");
    EXPECT_EQ(Next(), "Anna x6, ");
    // The first round enters another map, where the cards are offered but the cash is not; the
    // second returns to the map that owes both.
    for (const bool isLaterMap : {true, false})
    {
        WindowControlUtil::CloseAllWindows();
        Reload();
        Enter(isLaterMap ? SceneId::Scene2 : SceneId::Main);
        PromisedRewards::Instance().OfferAgain();
        EXPECT_EQ(Next(), "Anna x6, ");
        // Closing the window from code takes nothing, so the promise stays. A tap on its Close
        // button, further down, does take the cards.
        WindowControlUtil::CloseWindow(RewardView);
        EXPECT_EQ(Next(), isLaterMap ? "" : "Cash +50, "); // money stays on its map
    }
    Tap(RewardView, "Claim");
    WindowControlUtil::CloseAllWindows();
    PromisedRewards::Instance().OfferAgain();
    // Offering twice must not queue the cards twice: after one window has been taken, Next finds
    // none.
    PromisedRewards::Instance().OfferAgain(); // also what was won while the map was loading
    EXPECT_EQ(Next(), "Anna x6, ");
    // Empties the list of sounds, so that what is read after the tap belongs to the tap.
    engine::Audio::Instance().TakePlayed();
    Tap(RewardView, "Close");
    EXPECT_EQ(engine::Audio::Instance().TakePlayed(), std::vector<std::string>{"Audio/Reward_Earn"});
    EXPECT_EQ(Anna().Num, 6);
    EXPECT_EQ(Next(), "");
    PromisedRewards::Instance().OfferAgain();
    EXPECT_EQ(Next(), "");
}

TEST_F(RewardsTest, TheIncomeMayChangeWhileTheWindowIsOpen)
{
    auto& accounts = managers.CurrencyManager();
    // Worked out before floor 2 raises the income. The player must get the amount the window has
    // shown, not 60 s of the new income.
    const auto promised = managers.BiDataManager().GetTotalProfitPerSec() * 60;
    const auto before = accounts.CurrentCash();
    Win("1:1:60:0");
    EXPECT_EQ(Next(), "Cash +" + promised.ToString() + ", ");
    managers.BiDataManager().UnlockBi(2);
    Tap(RewardView, "Claim");
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(accounts.CurrentCash(), before + promised);
}

TEST_F(RewardsTest, ExchangedCardsGoToTheirMap)
{
    // The cards belong to a map the player isn't on, and have to be booked there rather than on
    // the current one.
    UniversalCardManager::Instance().ExchangeUniversalCardToSingle(BusinessType::Hall, SceneId::Scene2, 2);
    MascotManager::Instance().ExchangeUniversalCardToSingle("508", 3);
    EXPECT_EQ(Next(), "Chizuru x2, ");
    Tap(RewardView, "Claim");
    EXPECT_EQ(Next(), "Peanut x3, ");
    Tap(RewardView, "Claim");
    const auto& directors = managers.CardManager().DirectorController(SceneId::Scene2);
    EXPECT_EQ(directors.GetCollectionSaveModel(BusinessType::Hall).Num, 2);
    EXPECT_EQ(MascotManager::Instance().GetMascotSaveModel("508").Num, 3);
}

TEST_F(RewardsTest, TheButtonStaysBelowTheCards)
{
    Win("1:1:1;1:2:1;1:3:1;4:20002:1;4:30002:1;4:40001:1;4:40002:1");
    Next();
    // Starts at the upper edge of the screen, above any card that is shown, and sinks to the
    // lowest card's edge.
    float lowest = 1;
    for (const auto* card : WindowControlUtil::GetWindowObject(RewardView)->AllInChildren<RewardItem>())
        lowest = std::min(lowest, card->Host().ToWorld({0, -210, 0}).y);
    EXPECT_LT(Find(RewardView, "Claim").ToWorld({0, 68, 0}).y, lowest);
    EXPECT_GT(Find(RewardView, "Claim").ToWorld({0, -68, 0}).y, -1);
    Tap(RewardView, "Claim");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(RewardView));
}

TEST_F(RewardsTest, ABubbleSaysWhatARewardIsGoodFor)
{
    auto& bubble = engine::Templates::Instance().Instantiate("Prefabs/Item/RewardToastItem", *world.Find("UI Root"));
    const auto text = [&](std::string_view name) { return bubble.FindDeep(name)->Get<engine::Label>()->Text(); };
    struct Case
    {
        RewardType type;
        int id;
        std::string_view name, info;
    };
    // Names and infos are keys, looked up in Texts like those on the bubble. Mascot 500 is the
    // universal card and has a different info from mascot 501.
    for (const auto& [type, id, name, info] :
         {Case{RewardType::Currency, 2, "Coin", "reward_info_Coin"},
          {RewardType::Director, 1301, "Manager", "reward_info_director"},
          {RewardType::Prop, 20003, "Resume", "reward_info_director_box"},
          {RewardType::Prop, 30001, "ShopIncomePropContent/Label", "reward_info_income"},
          {RewardType::Prop, 40001, "ShopSkipPropContent/Label", "reward_info_skip"},
          {RewardType::Mascot, 500, "UniversalCard", "reward_info_mascot"},
          {RewardType::Mascot, 501, "Mascot_501", "reward_info_mascot_card"}})
    {
        // Near either edge the bubble has to move its texts back to within 0.2 of the middle.
        for (const float x : {-0.45f, 0.45f})
        {
            bubble.Get<RewardToastItem>()->Show({x, 0, 0}, type, id);
            Frames(1);
            EXPECT_EQ(text("Type"), engine::Texts::Instance().Get(name));
            EXPECT_EQ(text("Info"), engine::Texts::Instance().Get(info));
            const auto middle = bubble.FindDeep("Texts")->WorldPosition();
            EXPECT_LT(std::abs(middle.x), 0.2f); // on the screen
            // A bubble that is mirrored for the other side must not mirror its texts.
            EXPECT_GT(bubble.FindDeep("Texts")->WorldScale().x, 0);
            Tap(middle);
            EXPECT_FALSE(bubble.ActiveSelf());
        }
    }
}

} // namespace

} // namespace game
