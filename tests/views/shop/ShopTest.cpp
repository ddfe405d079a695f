// The shop: what can be had, what it costs, and boxes that are opened card by card.
#include "engine/services/Audio.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/settings/GameConfigManager.h"
#include "game/boosts/HeldProps.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "game/shop/ShopManager.h"
#include "game/ToldDeeds.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowID.h"
#include "views/shop/ShopGoods.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;
using ShopViewItemType::Diamond;

// Buys, wins and opens goods through the shop window, then compares diamonds, cards, props and
// income in the managers. Goods are found by section and number, because their nodes have the same
// names in each of them. Many tests tap a fixed place on the screen while the list or the windows
// beneath the finger change, since that is where a player could pay for something he didn't mean.
class ShopTest : public ViewTest
{
protected:
    void Give(int diamonds) { managers.CurrencyManager().DiamondChange(diamonds, true, DiamondPlace::Debug); }
    double Diamonds() const { return managers.CurrencyManager().CurrentDiamondNum(); }

    // Of the goods of a section, counted from 1; a button or another node of it.
    static engine::Node& Of(ShopViewItemType section, std::size_t number, std::string_view name)
    {
        const auto goods = Find(ShopView, engine::NameOf(section)).AllInChildren<ShopGoods>(true);
        return *goods.at(number - 1)->Host().FindDeep(name);
    }
    static const std::string& TextOf(ShopViewItemType section, std::size_t number, std::string_view name)
    {
        return Of(section, number, name).GetInChildren<engine::Label>(true)->Text();
    }

    // For what belongs to the section as a whole, such as the count of free diamonds left today,
    // and not to one of its goods.
    static const std::string& TextOf(ShopViewItemType section, std::string_view name)
    {
        return Find(ShopView, engine::NameOf(section)).FindDeep(name)->GetInChildren<engine::Label>(true)->Text();
    }

    // Cards that the player has of all directors.
    int Cards()
    {
        int cards = 0;
        for (const auto floor : CardManager::TotalBiIds(SceneId::Main))
            cards += managers.CardManager().DirectorController(SceneId::Main).GetCollectionSaveModel(floor).Num;
        return cards;
    }
    // One second is enough for the next card to come out, or for the window to go after the last
    // tap.
    void TapScreen()
    {
        Tap({0, 0, 0});
        Frames(20, 0.05f);
    }
};

TEST_F(ShopTest, ABoxIsFreeBoughtOrWonBefore)
{
    using enum ShopViewItemType;
    OpenFloors(5);
    Open(ShopView);
    EXPECT_EQ(TextOf(DirectorBox, 1, "Left"), "3");
    // The refused purchase also moves the list to the free diamonds, which is why the boxes are
    // brought back into view below.
    Tap(Of(DirectorBox, 2, "Diamonds").WorldPosition()); // without any
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(OpenBoxView));
    Give(100);
    ShopViewUtil::ShowShopView(DirectorBox); // back from the free diamonds
    Frames(20, 0.05f);

    // Closes the box without tapping through its cards. The counts at the end of the test show
    // that the player gets them all the same.
    const auto openWith = [&](std::size_t box, std::string_view button)
    {
        Tap(Of(DirectorBox, box, button).WorldPosition());
        engine::Platform::Instance().Update(); // ends the video
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(OpenBoxView)) << button;
        WindowControlUtil::CloseWindow(OpenBoxView);
        Frames(10, 0.05f);
    };
    openWith(1, "Diamonds");
    // The first box costs 20 and the second 60, so 100 diamonds go to 80 and then to 20.
    EXPECT_EQ(Diamonds(), 80);
    openWith(2, "Diamonds");
    EXPECT_EQ(Diamonds(), 20);
    // Uses two of the three free ones. The third is kept for the case where the shop is closed
    // while the video runs.
    for (int left = 3; left > 1; --left)
        openWith(1, "Free");
    Tap(Of(DirectorBox, 1, "Free").WorldPosition());
    WindowControlUtil::CloseWindow(ShopView);
    Frames(10, 0.05f);
    engine::Platform::Instance().Update();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(OpenBoxView)) << "the shop has closed during the video";
    WindowControlUtil::CloseWindow(OpenBoxView);
    Open(ShopView);
    EXPECT_EQ(Diamonds(), 20);
    EXPECT_FALSE(Of(DirectorBox, 1, "Left").ActiveSelf());
    EXPECT_EQ(TextOf(DirectorBox, 1, "Free"), "01:46"); // until midnight
    Tap(Of(DirectorBox, 1, "Free").WorldPosition());
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(OpenBoxView));
    // The first box was opened four times, once bought and three times free, with 5 cards each;
    // the second was opened once and held 20.
    EXPECT_EQ(Cards(), 4 * 5 + 20);

    WindowControlUtil::CloseWindow(ShopView);
    // This prop is the third box. While the player has one, its price gives way to "Open"; opening
    // uses it up.
    HeldBoxes::Instance().AddPropNum("20003", 1);
    Open(ShopView);
    EXPECT_FALSE(Of(DirectorBox, 3, "Diamonds").ActiveInHierarchy()) << "it is there already";
    openWith(3, "Open");
    EXPECT_EQ(Cards(), 4 * 5 + 20 + 75);
    EXPECT_FALSE(Of(DirectorBox, 3, "Open").ActiveSelf());
    HeldBoxes::Instance().AddPropNum("20003", 1);
    // No frame passes in between, so the shop must hear of the new box directly and not at its
    // next update.
    EXPECT_TRUE(Of(DirectorBox, 3, "Open").ActiveSelf()) << "won while the shop is open";
}

TEST_F(ShopTest, WhoTapsThroughABoxBuysNoSecondOne)
{
    using enum ShopViewItemType;
    OpenFloors(5);
    Give(100);
    Open(ShopView);
    // The place is kept and not looked up again: the same spot is tapped while the box covers the
    // shop and after it has gone.
    const auto button = Of(DirectorBox, 1, "Diamonds").WorldPosition();
    Tap(button);
    while (WindowControlUtil::HasShowWindow(OpenBoxView))
        Tap(button);
    // The box is closed now and the finger hits the price beneath it. This tap and the one 0.3 s
    // later pay nothing, so just the 20 for the first box are gone. After 0.7 s without a tap the
    // next one counts as meant and pays 20 more.
    TapAt(button, [this] { Frames(1); }); // one too many
    Frames(1, 0.3f);
    TapAt(button, [this] { Frames(1); }); // he still taps on
    EXPECT_EQ(Diamonds(), 80);
    Frames(1, 0.7f);
    Tap(button);
    EXPECT_EQ(Diamonds(), 60) << "after a pause he means it";
}

TEST_F(ShopTest, WhoIsSentToTheDiamondsBuysNothingOnTheWay)
{
    using enum ShopViewItemType;
    OpenFloors(10);
    Give(50);
    Open(ShopView);
    // The box costs 60 and there are 50, so the list moves to the free diamonds.
    TapAt(Of(DirectorBox, 2, "Diamonds").WorldPosition(), [this] { Frames(1); }); // too dear
    const auto button = Of(SkipProp, 1, "Diamonds").WorldPosition();              // something else was there
    // The free button is drawn larger than its normal size to catch the eye.
    EXPECT_GT(Find(ShopView, "Diamond").FindDeep("Free")->Scale().x, 1) << "the way to them may have been in sight";
    // Comes right after the list has moved and must not buy, though 50 diamonds would pay for this
    // skip. A quarter of a second later the same tap does, and 20 are gone.
    TapAt(button, [this] { Frames(1, 0.1f); });
    EXPECT_EQ(Diamonds(), 50);
    Frames(1, 0.25f);
    Tap(button);
    EXPECT_EQ(Diamonds(), 30);
}

TEST_F(ShopTest, WhoTapsOnAPriceThatIsTooDearUsesNoSkipThatHeHas)
{
    OpenFloors(10);
    HeldSkipProps::Instance().AddPropNum("40003", 1);
    Open(ShopView);
    // Brings the list to where its later move puts the skip's own button under the finger that
    // tapped the price.
    Find(ShopView, "Goods").Get<engine::ScrollView>()->MoveRelative({0, 300, 0});
    const auto price = Of(ShopViewItemType::DirectorBox, 4, "Diamonds").WorldPosition();
    // The first tap moves the list; who pauses after the second one means the third.
    for (const auto& [tenths, left] : {std::pair(1, 1), {5, 1}, {8, 0}})
    {
        Frames(tenths, 0.1f);
        TapAt(price, [this] { Frames(1); });
        EXPECT_EQ(HeldSkipProps::Instance().PropNum("40003"), left) << tenths;
    }
}

TEST_F(ShopTest, WhatTheAwningHidesIsNotBought)
{
    OpenFloors(10);
    Give(100);
    Open(ShopView);
    const auto& price = Of(ShopViewItemType::DirectorBox, 1, "Diamonds");
    // How far the price must rise to lie level with "Close", where the awning covers the goods.
    // The way is in world units and the list moves in its own, hence the factor.
    const auto way = Find(ShopView, "Close").WorldPosition() - price.WorldPosition();
    Find(ShopView, "Goods").Get<engine::ScrollView>()->MoveRelative({0, way.y * engine::Screen::unitsPerWorld, 0});
    Tap(price.WorldPosition());
    EXPECT_EQ(Diamonds(), 100);
}

TEST_F(ShopTest, BoostsAndSkipsAreCelebrated)
{
    using enum ShopViewItemType;
    OpenFloors(10);
    // Goes the whole way from the video to the money: the queue brings the congratulation,
    // claiming it starts the cut scene, and BookAll books what is still on its way. Without that
    // last step the cash compared below could be incomplete.
    const auto celebrate = [this]
    {
        engine::Platform::Instance().Update(); // ends the video
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
        Tap(CongratulationView, "Claim");
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(CutSceneView));
        Frames(50, 0.05f);
        CurrencyGrants::Instance().BookAll();
    };
    const auto income = managers.BiDataManager().GetTotalProfitPerSec();
    ToldDeeds told;
    // Opened with data that names a section, so that the shop starts there and its goods can be
    // tapped without scrolling.
    WindowControlUtil::ShowWindow(ShopView, ShopViewData{IncomeProp});
    Frames(11, 0.05f);
    Tap(Of(IncomeProp, 1, "Free").WorldPosition());
    celebrate();
    EXPECT_EQ(told.Take(), ToldDeeds::Deeds{DailyTaskType::GetIncomeTimes});
    EXPECT_EQ(managers.ShopManager().ShopIncomePropController().BuffCountDown(), 120);
    // The boost doubles the income, and so what a skip brings while it lasts.
    EXPECT_EQ(managers.BiDataManager().GetTotalProfitPerSec(), income * 2);

    // A skip brings as much more, and what those earn whom a box has brought meanwhile. It brings what it said when the
    // finger came.
    ShopViewUtil::ShowShopView(SkipProp);
    managers.MainDirector().AddCard("310", 1);
    Frames(11, 0.05f);
    const auto risen = managers.BiDataManager().GetTotalProfitPerSec();
    EXPECT_GT(risen, income * 2);
    const auto before = managers.CurrencyManager().CurrentCash();
    // The second card arrives in the middle of the tap and raises the income again. The payout
    // must still be an hour, 3600 s, of the income from before the tap.
    TapAt(Of(SkipProp, 1, "Free").WorldPosition(),
          [this]
          {
              managers.MainDirector().AddCard("309", 1);
              Frames(1);
          });
    EXPECT_GT(managers.BiDataManager().GetTotalProfitPerSec(), risen);
    celebrate();
    EXPECT_EQ(managers.CurrencyManager().CurrentCash().ToString(), (before + risen * 3600).ToString());
}

TEST_F(ShopTest, AFloorOpensWhileTheShopIsOpen)
{
    OpenFloors(9);
    Give(20);
    const auto place = [] { return Find(ShopView, "Diamond").Position().y; };
    WindowControlUtil::ShowWindow(ShopView);
    // A single frame, so that the floor opens while the goods are still moving to their places.
    Frames(1); // the goods are still coming in
    OpenFloors(10);
    const float before = place();
    WindowControlUtil::CloseWindow(ShopView);
    Frames(11, 0.05f);
    Open(ShopView);
    // The section must end up where a freshly opened shop has it; a place taken from the middle of
    // the movement would differ.
    EXPECT_FLOAT_EQ(before, place());

    // The unlock falls into the middle of the tap and must not take the button from under the
    // finger: the 20 diamonds are paid.
    TapAt(Of(ShopViewItemType::DirectorBox, 1, "Diamonds").WorldPosition(),
          [this] { managers.BiDataManager().UnlockBi(11); }); // which brings nothing here
    EXPECT_EQ(Diamonds(), 0);
}

TEST_F(ShopTest, ASkipIsPaidThoughTheProgramEndsBefore)
{
    OpenFloors(10);
    // Gives the kitchen an income, so that the coins are put to the test as well as the cash.
    managers.FoodDataManager().AddDebugFood(5);
    HeldSkipProps::Instance().AddPropNum("40003", 1);
    WindowControlUtil::ShowWindow(ShopView, ShopViewData{ShopViewItemType::SkipProp});
    Frames(11, 0.05f);
    // Worked out before the skip is used, as 24 hours of what is earned now.
    const auto income = managers.BiDataManager().GetTotalProfitPerSec() * 24 * 3600;
    const auto foodIncome = managers.FoodDataManager().GetTotalProfitPerSec() * 24 * 3600;
    Tap(Of(ShopViewItemType::SkipProp, 3, "Use").WorldPosition());
    // Nothing has been claimed yet. The reward outlives the closed windows and the reload as a
    // promise, and OfferAgain puts it back into the queue.
    WindowControlUtil::CloseAllWindows();
    Reload();
    PromisedRewards::Instance().OfferAgain();
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    // Taken after the reload and just before the claim, so that the difference is the skip's
    // alone.
    const auto before = managers.CurrencyManager().CurrentCash(), coins = managers.CurrencyManager().CurrentCoins();
    Tap(RewardView, "Claim");
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(managers.CurrencyManager().CurrentCash().ToString(), (before + income).ToString());
    EXPECT_EQ(managers.CurrencyManager().CurrentCoins().ToString(), (coins + foodIncome).ToString());
}

TEST_F(ShopTest, DiamondsAreGivenAwayUntilTheDaysLimit)
{
    const auto second = [this]
    {
        SetTime(TimeManager::CurrentUtcSeconds() + 1);
        Frames(2);
    };
    Open(ShopView);
    // Each of the five videos brings 10 diamonds, which makes the 50 below. The frames after the
    // claim give the button time to be ready for the next round.
    for (int left = 5; left > 0; --left)
    {
        EXPECT_EQ(TextOf(Diamond, "Left"), std::to_string(left));
        Tap(Find(ShopView, "Diamond").FindDeep("Free")->WorldPosition());
        engine::Platform::Instance().Update(); // ends the video
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
        Tap(RewardView, "Claim");
        CurrencyGrants::Instance().BookAll();
        Frames(20, 0.1f);
    }
    EXPECT_EQ(Diamonds(), 50);
    // The clock stands still between calls of SetTime: it is still 6400 s before midnight, or 1 h
    // 46 min 40 s. Moving it on by as much begins the next day, and the count is back at 5.
    EXPECT_EQ(TextOf(Diamond, "Wait"), "01:46:40");
    SetTime(TimeManager::CurrentUtcSeconds() + 6400);
    second();
    EXPECT_EQ(TextOf(Diamond, "Left"), "5");
}

// The game server announces it.
TEST_F(ShopTest, ASaleHasABanner)
{
    Open(ShopView);
    const auto& banner = *Find(ShopView, "Diamond").FindDeep("Sale");
    EXPECT_FALSE(banner.ActiveSelf());
    // The doubled braces are single ones in the result. The times are sent in milliseconds, so
    // three zeros are put behind the seconds.
    GameConfigManager::Instance().ParseJson(fmt::format(
        R"({{"data": {{"config": {{"bonus_config": {{"shop_discount": {{"start_time": {0}000, "finish_time": {1}000}}}}}}}}}})",
        start, start + 7200));
    SetTime(start + 1);
    EXPECT_TRUE(banner.ActiveSelf());
    // The sale lasts 7200 s and one of them has passed, which leaves 7199 s.
    EXPECT_EQ(TextOf(Diamond, "Sale"), "Sale ends in 01:59:59");
    SetTime(start + 7200);
    // The finish itself is no longer part of the sale.
    EXPECT_FALSE(banner.ActiveSelf());
}

TEST_F(ShopTest, AnOfferIsTakenForDiamonds)
{
    OpenFloors(15);
    Give(220);
    Open(ShopView);
    EXPECT_EQ(Text(ShopView, "Saving"), "-63%");
    // The offer's node is hidden when it is taken and used again for the next offer, so this
    // reference still serves at the end of the test.
    const auto& button = *Find(ShopView, "LimitOffer").FindDeep("Diamonds");
    Tap(button.WorldPosition());
    // The price is 120. The goods come through the reward window, so the props are counted after
    // the claim.
    EXPECT_EQ(Diamonds(), 100);
    EXPECT_FALSE(Find(ShopView, "LimitOffer").ActiveSelf());
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    Tap(RewardView, "Claim");
    EXPECT_EQ(HeldBoxes::Instance().PropNum("20003"), 1);
    EXPECT_EQ(HeldSkipProps::Instance().PropNum("40002"), 1);

    // The next one comes while the shop is open.
    SetTime(TimeManager::CurrentUtcSeconds() + 13 * 3600);
    const auto& price = *button.Find("Label")->Get<engine::Label>();
    EXPECT_EQ(price.Text(), "x90");
    // With 100 diamonds left, a price of 90 keeps the plain colour.
    EXPECT_EQ(price.Color(), engine::Color{}) << "can be paid";
}

TEST_F(ShopTest, EachCardIsTheirsWhenItComesOut)
{
    OpenFloors(3);
    // One director is known before the box is opened. With three floors open, that leaves two
    // whose faces can be new.
    managers.CardManager().DirectorController(SceneId::Main).AddCard("303", 1);
    ShopBoxRewardUtil::GetShopBoxReward({.BoxId = "20002", .BoxType = BoxType::DirectorBox, .BoxInfo = "5:2:10"});
    // Counted before any frame has passed, so no card has come out yet. In the 2 s that follow the
    // first one does.
    const int before = Cards();
    Frames(40, 0.05f);
    int newFaces = 0;
    for (int seen = 1; seen <= 5; ++seen)
    {
        // Each card that comes out is booked at once and adds 2, so after the third the player has
        // 6 more, whatever happens to the window then.
        EXPECT_EQ(Cards(), before + 2 * seen);
        newFaces += Find(OpenBoxView, "Cards").Child(0).Find("New")->ChildCount();
        // No tap after the fifth card: the next one belongs to the double tap below.
        if (seen < 5)
            TapScreen();
    }
    EXPECT_EQ(newFaces, 2);
    // The first of the two taps lays out all five cards. The second follows 0.2 s later and must
    // leave them there; after another second a tap closes the window.
    for (int half = 0; half < 2; ++half) // a double tap doesn't close what it has opened
    {
        TapAt({0, 0, 0}, [] {});
        Frames(4, 0.05f);
        EXPECT_EQ(Find(OpenBoxView, "Dealt").ChildCount(), 5);
    }
    Frames(20, 0.05f);
    TapScreen();
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(OpenBoxView));
    EXPECT_EQ(Cards(), before + 10);
}

TEST_F(ShopTest, ACalmTapBringsTheNextCard)
{
    OpenFloors(3);
    ShopBoxRewardUtil::GetShopBoxReward({.BoxId = "20002", .BoxType = BoxType::DirectorBox, .BoxInfo = "5:2:10"});
    Frames(40, 0.05f);
    for (int tap = 0; tap < 4; ++tap)
    {
        engine::Audio::Instance().TakePlayed();
        TapAt({0, 0, 0}, [] {});
        // Asked before a frame has passed, so the sound has to come from the tap itself.
        EXPECT_FALSE(engine::Audio::Instance().TakePlayed().empty()) << "it is heard at once";
        // At 0.7 s apart, four taps bring four cards. With the one that came out by itself that
        // makes five, 2 each.
        Frames(35, 0.02f);
    }
    EXPECT_EQ(Cards(), 10);
}

TEST_F(ShopTest, WhatIsStillInABoxIsNotLost)
{
    OpenFloors(3);
    ShopBoxRewardUtil::GetShopBoxReward({.BoxId = "20002", .BoxType = BoxType::DirectorBox, .BoxInfo = "5:2:10"});
    Frames(40, 0.05f);
    EXPECT_EQ(Cards(), 2);
    // Hidden and not closed, so that nothing can hand out the rest on the way. One card of five is
    // out, and the other 8 of the 10 must come from the promise after the reload.
    WindowControlUtil::HideWindow(OpenBoxView); // the program ends in the middle of it
    Frames(4, 0.05f);
    Reload();
    PromisedRewards::Instance().OfferAgain();
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    Tap(RewardView, "Claim");
    EXPECT_EQ(Cards(), 10);
}

} // namespace

} // namespace game
