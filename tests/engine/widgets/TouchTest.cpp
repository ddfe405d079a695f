/*
 * Taps, holds and swipes on overlapping buttons and checks whose click is called. Keys add their
 * names to taps, so one string shows both who was reached and in what order, and press handlers
 * add + and - in the same way. The finger acts at once and only Frames lets time pass, so a pause
 * is the number of frames times their length. Many cases are about taps that must not count
 * because their target has only just come under the finger. Earlier taps influence later ones, so
 * the order of steps within a test matters.
 */
#include "engine/widgets/Collider.h"
#include "engine/widgets/Play.h"
#include "engine/widgets/PressArea.h"

using namespace engine;

class Touch : public Play
{
protected:
    // Long enough after any other tap.
    void TapAnew(engine::Vec2 place)
    {
        Frames(5);
        Tap(place);
    }
};

TEST_F(Touch, OnlyTheTopmostNodeIsTapped)
{
    // The window's panel depth of 1 outweighs the depths of the keys, so its key at -3 wins over
    // the one at 6. The keys reach 50, 100 and 200 units from the centre: 80 misses the first, 180
    // the first two, and 300 all of them.
    Key(ui, "low", {0, 0}, {400, 400}, 5);
    auto& high = Key(ui, "high", {0, 0}, {200, 200}, 6);
    auto& window = ui.AddChild("Window");
    window.Add<Panel>().SetDepth(1);
    Key(window, "window", {0, 0}, {100, 100}, -3);

    Tap({0, 0});
    Tap({80, 0});
    Tap({180, 0});
    Tap({300, 0});
    EXPECT_EQ(taps, "window high low ");

    taps.clear();
    window.SetActive(false);
    TapAnew({0, 0});
    // No collider, not drawn and no size each take the key out of reach on their own. Each is
    // undone before the next is tried, or the later taps would prove nothing.
    high.Get<Collider>()->SetEnabled(false);
    TapAnew({0, 0});
    high.Get<Collider>()->SetEnabled(true);
    high.SetDrawn(false);
    TapAnew({0, 0});
    high.SetDrawn(true);
    high.SetScale({0, 0, 1});
    TapAnew({0, 0});
    EXPECT_EQ(taps, "high low low low ");
}

TEST_F(Touch, ATapMayDestroyEverythingAroundIt)
{
    Key(ui, "below", {0, 0}, {300, 300});
    auto& window = ui.AddChild("Window");
    window.Add<Panel>().SetDepth(1);
    auto& close = Key(window, "close", {0, 0}, {100, 100});
    Button::Of(close).SetClick(
        [&](Node& tapped)
        {
            // The handler destroys the window it belongs to and then replaces itself while it
            // runs. It still uses the node and its own captures afterwards, so both have to last
            // until the call returns.
            window.Destroy();
            Button::Of(tapped).SetClick({});
            taps += tapped.Name() + ' ';
        });

    Tap({0, 0});
    Tap({100, 0}); // in the same frame
    EXPECT_EQ(taps, "close below ");
    TapAnew({0, 0});
    EXPECT_EQ(taps, "close below below ");

    // A failure stays with its own tap.
    Button::Of(*ui.Find("below")).SetClick([](Node&) { throw std::runtime_error("no cash"); });
    // The exception must not leave Tap. It ends up in errors with the path of the node, by which
    // the button can be found.
    Tap({0, 0});
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("UI Root/below"), std::string::npos);
}

TEST_F(Touch, AClosingWindowTakesNoTapsAndCoversWhatIsBelow)
{
    Key(ui, "below", {0, 0}, {300, 300});
    auto& window = ui.AddChild("Window");
    window.Add<Panel>().SetDepth(1);
    Key(window, "pay", {0, 0}, {100, 100});

    finger.Down(Pixel({0, 0}));
    // The lock comes between press and release: a press that began on an open window must not
    // become a tap on a closing one.
    window.Add<TouchLock>();
    finger.Up(Pixel({0, 0}));
    Tap({0, 0});
    // This is beside pay, which reaches to 50, but on the key below, which reaches to 150. The
    // lock covers only where the window has something to touch.
    Tap({120, 0});
    EXPECT_EQ(taps, "below ");
}

TEST_F(Touch, WhatRefusesATapCoversWhatIsBelow)
{
    Key(ui, "below", {0, 0}, {100, 100}, 1);
    bool refuses = true;
    auto& lock = Key(ui, "tab", {0, 0}, {100, 100}, 2).Add<TouchLock>();
    // The condition is asked again for later taps, so changing the variable is enough to open the
    // tab. Close then shuts it even though the condition no longer refuses.
    lock.CloseWhile([&] { return refuses; });
    TapAnew({0, 0});
    refuses = false;
    TapAnew({0, 0});
    lock.Close();
    TapAnew({0, 0});
    EXPECT_EQ(taps, "tab ");
}

TEST_F(Touch, TheSecondHalfOfADoubleTapReachesNothingNew)
{
    auto& page = ui.AddChild("Page");
    // The key spans -100 to 100 and its neighbour 100 to 300, so 90 and 110 are close together on
    // different keys. The window's button covers both once it is shown.
    auto& key = Key(page, "key", {0, 0}, {200, 100});
    Key(page, "neighbour", {200, 0}, {200, 100});
    auto& window = ui.AddChild("Window");
    window.Add<Panel>().SetDepth(1);
    auto& pay = Key(window, "pay", {0, 0}, {700, 700});
    std::string presses;
    PressArea::Of(pay).SetPress([&](Node&, bool down) { presses += down ? '+' : '-'; });

    // Taps the key, lets the change happen, waits for the pause in six equal frames and taps
    // again. The window and page are put back first, and the ten frames keep the previous call
    // from counting as a first tap.
    const auto twice = [&](float pause, Vec2 second, const std::function<void()>& meanwhile)
    {
        window.SetActive(false);
        page.SetPosition(0, 0);
        Frames(10);
        taps.clear();
        Tap({90, 0});
        meanwhile();
        Frames(6, pause / 6);
        Tap(second);
        return taps;
    };
    const auto open = [&] { window.SetActive(true); };
    for (const float pause : {0.05f, 0.1f, 0.2f, 0.3f})
    {
        EXPECT_EQ(twice(pause, {80, 10}, open), "key ") << pause;
        EXPECT_EQ(twice(pause, {80, 10}, [] {}), "key key ") << pause;
        // Being quick is not enough to be refused: the neighbour was there before the first tap,
        // so it takes the second.
        EXPECT_EQ(twice(pause, {110, 0}, [] {}), "key neighbour ") << pause;
        // Moving the page by -100 puts the neighbour at 0 to 200, so the second tap at 90 would
        // hit it instead of the key.
        EXPECT_EQ(twice(pause, {90, 0}, [&] { page.SetPosition(-100, 0); }), "key ") << "another one has moved there";
    }
    EXPECT_EQ(presses, "") << "held buttons neither";
    EXPECT_EQ(twice(0.35f, {90, 0}, open), "key pay ") << "it has been seen";
    EXPECT_EQ(twice(0.05f, {90, 200}, open), "key pay ") << "it is meant";

    // A slow machine hears the second tap up to a frame later.
    window.SetActive(false);
    taps.clear();
    TapAnew({90, 0});
    open();
    // This makes 0.4 seconds, more than the 0.35 that was enough above with short frames. With
    // frames this long the tap is still refused.
    Frames(2, 0.2f);
    Tap({90, 0});
    EXPECT_EQ(taps, "key ");

    // Who has held a button until then taps on as well.
    window.SetActive(false);
    Frames(5);
    taps.clear();
    auto& press = PressArea::Of(key);
    finger.Down(Pixel({90, 0}));
    // This keeps the release from being a tap, yet the release still counts as the first half for
    // whatever opens meanwhile.
    press.SkipTap();
    open();
    finger.Up(Pixel({90, 0}));
    Frames(2);
    Tap({90, 0});
    EXPECT_EQ(taps, "");

    // What closes still covers what lay below it: at the press, or at the tap, which may destroy it.
    taps.clear();
    open();
    // The window goes as soon as the finger is down, so the next tap would find the key, which has
    // not been seen yet.
    PressArea::Of(pay).SetPress([&](Node&, bool) { window.SetActive(false); });
    TapAnew({0, 0});
    Tap({0, 0});
    PressArea::Of(pay).SetPress({});
    open();
    // From this tap on the window is gone, so nothing below may call open again.
    Button::Of(pay).SetClick([&](Node&) { window.Destroy(); });
    TapAnew({0, 0});
    Frames(2);
    Tap({0, 0});
    EXPECT_EQ(taps, "");
    TapAnew({0, 0});
    EXPECT_EQ(taps, "key ");

    // A key that goes back is no second half.
    key.SetActive(false);
    Key(ui, "back", {0, 0}, {100, 100});
    // The key has just come to the place of the last tap, but a tap aimed at a node instead of a
    // place isn't held back by that.
    EXPECT_TRUE(finger.Tap(*ui.Find("back")));
    EXPECT_EQ(taps, "key back ");
}

TEST_F(Touch, OneTapTooManyPaysNothing)
{
    Key(ui, "free", {-100, 0}, {200, 100});
    auto& price = Key(ui, "price", {100, 0}, {200, 100});
    Button::Of(price).SetClick([this](Node&) { taps += "price "; }, Button::Slip::Pays);
    // Taps once at the first place and then the given number of times on the price, with the pause
    // before each of those.
    const auto after = [&](float pause, Vec2 first, int more)
    {
        Frames(10);
        taps.clear();
        Tap(first);
        for (; more > 0; --more)
        {
            Frames(8, pause / 8);
            Tap({10, 0});
        }
        return taps;
    };
    EXPECT_EQ(after(0.1f, {10, 0}, 1), "price ");
    // The second tap is refused as in the case before, and the third counts although it comes just
    // as soon.
    EXPECT_EQ(after(0.1f, {10, 0}, 2), "price price ") << "who goes on means it";
    EXPECT_EQ(after(0.4f, {10, 0}, 1), "price price ");
    EXPECT_EQ(after(0.2f, {-10, 0}, 1), "free ") << "nobody answers so soon";
    EXPECT_EQ(after(0.4f, {-10, 0}, 1), "free price ");
    // From -140 to the price's tap it is 150 units, from -160 it is 170, both after 0.4 seconds.
    // That pause was enough after one tap nearby, but after two in a row the nearer place still
    // holds the price back.
    for (const auto& [place, tapped] : {std::pair{-140, "free free "}, {-160, "free free price "}})
    {
        Frames(10);
        taps.clear();
        for (const float x : {place, place, 10})
        {
            Tap({x, 0});
            Frames(8, 0.05f);
        }
        EXPECT_EQ(taps, tapped) << "one of several may have missed";
    }
    // The price ends 50 units above its centre, so a tap at 60 hits the wall, which has a collider
    // but no button. A tap that nobody answered must not hold up the next one.
    auto& wall = Box(ui, "wall", {0, 0}, {900, 900}, -1);
    wall.Add<Collider>();
    EXPECT_EQ(after(0.4f, {10, 60}, 1), "price ") << "who has missed it taps again";

    // What a tap has brought is out of reach at its place, and also close by if that tap has paid.
    auto& lid = Key(ui, "lid", {100, 0}, {200, 100}, 1);
    for (const auto slip : {Button::Slip::Harmless, Button::Slip::Pays})
    {
        Button::Of(lid).SetClick([&](Node&) { lid.SetActive(false); }, slip);
        const auto leadsTo = [&](float pause, float x)
        {
            lid.SetActive(true);
            Frames(10);
            taps.clear();
            Tap({10, 0});
            Frames(8, pause / 8);
            Tap({x, 0});
            return taps;
        };
        EXPECT_EQ(leadsTo(0.6f, 20), "");
        EXPECT_EQ(leadsTo(0.8f, 20), "price ");
        // This is 100 units from the tap that removed the lid. After 0.4 seconds the price may be
        // bought here, unless that tap was itself a payment.
        EXPECT_EQ(leadsTo(0.4f, 110), slip == Button::Slip::Pays ? "" : "price ");
    }
    lid.SetActive(true);
    Frames(10);
    taps.clear();
    Tap({10, 0});
    // Turning the wheel must not end the wait that began with the lid's tap, so the tap 0.1
    // seconds later is refused.
    finger.Wheel(Pixel({10, 0}), -0.1f);
    Frames(2, 0.05f);
    Tap({10, 0});
    EXPECT_EQ(taps, "") << "a wheel may turn on by itself";

    // Who taps on through the cards of a box has to pause before he buys the next one.
    auto& card = Key(ui, "card", {0, 0}, {900, 900}, 1);
    Button::Of(card).SetClick([&](Node&) { card.SetActive(false); });
    // The first tap removes the card and the other five aim at the price. At 0.8 seconds each of
    // them buys, at 0.6 only three do, and at 0.35 a single one. Each purchase adds one space, so
    // counting spaces counts purchases.
    for (const auto& [pause, paid] : {std::pair{0.35f, 1}, {0.6f, 3}, {0.8f, 5}})
    {
        card.SetActive(true);
        const auto bought = after(pause, {10, 0}, 5);
        EXPECT_EQ(std::ranges::count(bought, ' '), paid) << pause;
    }

    Frames(10);
    taps.clear();
    card.SetActive(true);
    for (const float y : {0, 60, 0}) // also when he meets the wall in between
    {
        Tap({10, y});
        Frames(8, 0.05f);
    }
    EXPECT_EQ(taps, "");

    // So has he who uses two thumbs in turn.
    Frames(10);
    taps.clear();
    card.SetActive(true);
    int cards = 3;
    // Three cards lie on one another: the taps at -400, 10 and -400 take them off. The fourth tap
    // is the first to find the price, but its thumb has been tapping there already, so it is
    // refused, and so is the sixth.
    Button::Of(card).SetClick([&](Node&) { card.SetActive(--cards > 0); });
    for (const float thumb : {-400, 10, -400, 10, -400, 10})
    {
        Tap({thumb, 0});
        Frames(6, 0.05f);
    }
    EXPECT_EQ(cards, 0);
    EXPECT_EQ(taps, "");

    // Also when there is something to tap below the other one.
    Frames(10);
    Key(ui, "beside", {-400, 0}, {200, 100});
    card.SetActive(true);
    cards = 2;
    // The first two taps remove the cards, the third reaches the button that was below, and the
    // fourth would buy. A tap that was answered elsewhere doesn't free the price for the other
    // thumb.
    for (const float thumb : {-400, 10, -400, 10})
    {
        Tap({thumb, 0});
        Frames(6, 0.1f);
    }
    EXPECT_EQ(taps, "beside ");
    taps.clear();

    // One finger that wanders is only where it is.
    Frames(10);
    card.SetActive(true);
    cards = 5;
    // Five taps, each 50 units further left, take the five cards. The sixth is 290 units from the
    // last of them and buys, so the earlier places don't hold it back as a second thumb's would.
    for (const float place : {10, -40, -90, -140, -190, 100})
    {
        Tap({place, 0});
        Frames(6, 0.05f);
    }
    EXPECT_EQ(taps, "price ");
}

TEST_F(Touch, WhatOneThumbOpensCostsTheOtherNothing)
{
    auto& level = Key(ui, "level", {300, 0}, {100, 100});
    auto& shop = Key(ui, "shop", {-300, 0}, {100, 100});
    auto& price = Key(ui, "price", {300, 0}, {200, 200}, 1);
    Button::Of(price).SetClick([this](Node&) { taps += "price "; }, Button::Slip::Pays);
    Button::Of(shop).SetClick([&](Node&) { price.SetActive(true); });
    // One thumb taps the level twice, the other opens the price over it through the shop, and then
    // the first goes on at its old place. The 40 frames let earlier rounds be forgotten.
    const auto after = [&](float pause, int more)
    {
        price.SetActive(false);
        Frames(40);
        taps.clear();
        for (int i = 0; i < 2; ++i)
        {
            Tap({300, 0});
            Frames(8, pause / 8);
        }
        Tap(Vec2{shop.Position()});
        for (; more > 0; --more)
        {
            Frames(8, pause / 8);
            Tap({300, 0});
        }
        return taps;
    };
    EXPECT_EQ(after(0.1f, 1), "level level ");
    EXPECT_EQ(after(0.5f, 1), "level level ");
    EXPECT_EQ(after(0.8f, 1), "level level price ") << "he has seen it";
    EXPECT_EQ(after(0.3f, 4), "level level ") << "nor if he taps on";
    // Four taps 0.3 seconds apart all fail, but six give one purchase: whoever keeps tapping gets
    // through in the end.
    EXPECT_EQ(after(0.3f, 6), "level level price ") << "unless he means it";
    shop.SetPosition(180, 0);
    EXPECT_EQ(after(0.3f, 4), "level level ") << "nor when his thumbs are close together";
    shop.SetPosition(-300, 0);

    // Also when he meets the ground beside it first.
    Box(ui, "ground", {300, 0}, {400, 400}, -1).Add<Collider>();
    level.SetActive(true);
    price.SetActive(false);
    Frames(40);
    taps.clear();
    // The ground is hit at 420, just outside the price, which ends at 400. The last tap comes 0.8
    // seconds after the shop's, which was enough above, but the tap between them keeps the thumb
    // going.
    for (const float x : {300, 300, -300, 420, 300})
    {
        Tap({x, 0});
        Frames(8, 0.05f);
    }
    EXPECT_EQ(taps, "level level ");

    auto& press = PressArea::Of(level);
    // Neither way reaches the level's click, since the hold skips its tap and the swipe is let go
    // 300 units away. Only the hold leaves the thumb known at this place, so only then is the
    // price refused.
    for (const bool holds : {true, false})
    {
        price.SetActive(false);
        Frames(40);
        taps.clear();
        for (int i = 0; i < 2; ++i)
        {
            finger.Down(Pixel({300, 0}));
            if (holds)
                press.SkipTap();
            else
                finger.Move(Pixel({300, 300}));
            Frames(4);
            finger.Up(Pixel({300, holds ? 0.0f : 300.0f}));
        }
        Frames(2);
        Tap({-300, 0});
        Frames(8, 0.05f);
        Tap({300, 0});
        EXPECT_EQ(taps, holds ? "" : "price ") << "a long press counts as taps, a swipe doesn't";
    }
}

TEST_F(Touch, WhoBuysOneThingAfterTheOtherInHasteLosesNoTap)
{
    auto& card = Key(ui, "card", {-300, 0}, {100, 100});
    auto& price = Key(ui, "price", {300, 0}, {200, 200}, 1);
    auto& praise = Key(ui, "praise", {300, 0}, {200, 200}, 2);
    const auto leadOn = [this](Node& from, Node* to)
    {
        // The pointer is copied because it is a parameter and ends with this call. The node behind
        // the reference lives on in the test, so it can be captured as it is.
        return [&, to](Node&)
        {
            taps += from.Name() + ' ';
            from.SetActive(false);
            to->SetActive(true);
        };
    };
    price.SetActive(false);
    praise.SetActive(false);
    Button::Of(card).SetClick(leadOn(card, &price));
    Button::Of(price).SetClick(leadOn(price, &praise), Button::Slip::Pays);
    Button::Of(praise).SetClick(leadOn(praise, &card));
    // The price appears 600 units from the tap that brings it, and nobody has tapped there before,
    // so it can be bought after 0.25 seconds. The praise comes right under the finger and loses
    // the first tap.
    for (const float x : {-300, 300, 300, 300, -300, 300}) // the praise comes too soon for the first tap on it
    {
        Tap({x, 0});
        Frames(5, 0.05f);
    }
    EXPECT_EQ(taps, "card price praise card price ");

    // Nor does he who taps everything twice, what has come over it included.
    Frames(40);
    card.SetActive(false);
    praise.SetActive(false);
    price.SetActive(true);
    auto& prize = Box(ui, "prize", {0, 0}, {900, 900}, 3);
    prize.Add<engine::Collider>();
    prize.SetActive(false);
    Button::Of(price).SetClick(
        [&](Node&)
        {
            taps += "price ";
            prize.SetActive(true);
        },
        Button::Slip::Pays);
    Button::Of(Key(prize, "claim", {-300, 0}, {100, 100}, 4)).SetClick([&](Node&) { prize.SetActive(false); });
    taps.clear();
    // In each pair the second tap finds what the first has changed: the prize over the price, or
    // nothing where the claim was. The third pair finds the price uncovered again and must buy
    // with its first tap, which makes three purchases in all.
    for (const float x : {300, -300, 300, -300, 300})
    {
        for (int i = 0; i < 2; ++i)
        {
            Tap({x, 0});
            Frames(5, 0.02f);
        }
        Frames(5, 0.02f);
    }
    EXPECT_EQ(taps, "price price price ");
}

TEST_F(Touch, WhatHappensUnderTheFingerDecidesAboutTheTap)
{
    auto& key = Key(ui, "key", {0, 0}, {100, 100});
    std::string presses;
    PressArea::Of(key).SetPress([&](Node&, bool down) { presses += down ? '+' : '-'; });

    const auto touch = [&](const std::function<void()>& meanwhile)
    {
        presses.clear();
        taps.clear();
        // The press shrinks the key to 0.94 of its size, so it reaches only to 47 instead of 50.
        // The release at 49 is outside that and must count all the same.
        finger.Down(Pixel({45, 0}));
        Frames(10, 0.02f); // the pressed key has shrunk
        meanwhile();
        finger.Up(Pixel({49, 0}));
        // The presses are put before the taps here, so the result doesn't tell which of the two
        // handlers ran first.
        return presses + taps;
    };
    EXPECT_EQ(touch([] {}), "+-key ");
    EXPECT_EQ(touch([&] { key.Get<PressArea>()->SkipTap(); }), "+-");
    EXPECT_EQ(touch([] {}), "+-key ");
    EXPECT_EQ(touch([&] { finger.Move(Pixel({-10, 0})); }), "+-key ");
    EXPECT_EQ(touch(
                  [&]
                  {
                      // The press ends as the finger leaves the key and not at the release, which
                      // is why the minus stands before the word.
                      finger.Move(Pixel({200, 0}));
                      presses += " left ";
                  }),
              "+- left ")
        << "a swipe, though it came back";
    EXPECT_EQ(touch([&] { finger.Cancel(); }), "+-");
    EXPECT_EQ(touch([&] { Key(ui, "cover", {0, 0}, {500, 500}, 1); }), "+-");
    ui.Find("cover")->Destroy();
    EXPECT_EQ(touch([&] { key.SetActive(false); }), "+-");
    key.SetActive(true);
    EXPECT_EQ(touch([&] { key.Destroy(); }), "+") << "its end is told when it is freed";
    // The node is freed in this frame. Its handler writes to a string of this test then, so that
    // has to happen before the test ends.
    Frames(1);
    EXPECT_EQ(presses, "+-");
}

TEST_F(Touch, AFingerMayRollOnAWideButton)
{
    Key(ui, "buy", {0, 0}, {600, 100});
    finger.Down(Pixel({-290, 0}));
    // The finger has moved 580 units but is still on the same button, and that alone decides.
    finger.Up(Pixel({290, 0}));
    EXPECT_EQ(taps, "buy ");
}

TEST_F(Touch, ASecondFingerIsIgnored)
{
    Key(ui, "left", {-200, 0}, {100, 100});
    Key(ui, "right", {200, 0}, {100, 100});
    finger.Down(Pixel({-200, 0}), 7);
    finger.Down(Pixel({200, 0}), 8);
    finger.Up(Pixel({200, 0}), 8);
    EXPECT_TRUE(finger.IsBusy());
    // The touch belongs to finger 7 until that one is lifted. The other finger's press and release
    // in between neither tap the right key nor end the touch.
    finger.Up(Pixel({-200, 0}), 7);
    EXPECT_EQ(taps, "left ");
    EXPECT_NEAR(finger.TapPoint().x, -200 / Screen::unitsPerWorld, 1e-5f);
    // After the release the finger stays busy for one more frame and is free after the second.
    Frames(1);
    EXPECT_TRUE(finger.IsBusy());
    Frames(1);
    EXPECT_FALSE(finger.IsBusy());

    // This touch is never lifted. The next press has to replace it, or the finger would stay taken
    // and the right key would get no tap.
    finger.Down(Pixel({-200, 0})); // the window never told of its end
    Tap({200, 0});
    EXPECT_EQ(taps, "left right ");
}

TEST_F(Touch, AMaskLetsTouchesThroughItsHole)
{
    class Mask final : public Collider
    {
        // This decides what is covered in place of the box, so the right half lets touches through
        // although the mask is on top and as large as the screen.
        bool Covers(Vec2 point) const override { return point.x < 0; }
    };
    Key(ui, "key", {0, 0}, {400, 100});
    Box(ui, "mask", {0, 0}, {1080, 1920}, 9).Add<Mask>();
    Tap({-100, 0});
    EXPECT_EQ(taps, "");
    Tap({100, 0});
    EXPECT_EQ(taps, "key ");
}

TEST_F(Touch, APressedButtonShrinksAndComesBack)
{
    auto& icon = Box(ui, "icon", {0, 0}, {50, 50});
    auto& key = Key(ui, "key", {0, 0}, {100, 100});
    key.SetScale({2, -2, 1});
    finger.Down(Pixel({0, 0}));
    Frames(10, 0.02f);
    // The scale is multiplied by 0.94, so 2 becomes 1.88 and the mirrored axis keeps its sign.
    EXPECT_NEAR(key.Scale().x, 1.88f, 1e-4f);
    EXPECT_NEAR(key.Scale().y, -1.88f, 1e-4f);
    EXPECT_EQ(icon.Scale().x, 1);
    finger.Up(Pixel({0, 0}));
    Frames(10, 0.02f);
    EXPECT_EQ(key.Scale(), Vec3(2, -2, 1));

    Tap({0, 0}); // shorter than a frame
    Frames(2, 0.02f);
    // The press is over before a frame has passed, but the shrinking must still be seen.
    EXPECT_LT(key.Scale().x, 1.95f);
    Frames(10, 0.02f);
    EXPECT_EQ(key.Scale(), Vec3(2, -2, 1));

    // Whatever else scales it meanwhile has the last word; so has hiding it.
    finger.Down(Pixel({0, 0}));
    Frames(1, 0.02f);
    // From here on the button must leave the scale alone: going back to the 2 it started from
    // would undo this change.
    key.SetScale(1);
    Frames(10, 0.02f);
    finger.Up(Pixel({0, 0}));
    Frames(10, 0.02f);
    EXPECT_EQ(key.Scale(), Vec3(1, 1, 1));
    finger.Down(Pixel({0, 0}));
    Frames(10, 0.02f);
    // No frame follows before the check, so hiding has to give the scale back at once. A hidden
    // key would otherwise be shown small again.
    key.SetActive(false);
    EXPECT_EQ(key.Scale(), Vec3(1, 1, 1));
}
