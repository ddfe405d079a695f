/*
 * Builds nodes from markup, lets a frame pass or sends taps and keys, and checks where things end
 * up and what they report. The first half is about layout, with grids, tables and pages fitted to
 * screens of different shapes, and compares positions in units. The second half works toggles,
 * lists and text inputs as a player would, and compares their values and the calls of their
 * handlers. Tests that change the screen do so before they build, since the layout is worked out
 * from it.
 */
#include <cmath>

#include "engine/widgets/Play.h"
#include "engine/widgets/PopupList.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Table.h"
#include "engine/widgets/Toggle.h"

using namespace engine;

class Widgets : public Play
{
protected:
    // The places of all active children.
    static std::string Places(const Node& parent)
    {
        std::string places;
        for (const auto& child : parent.Children())
        {
            if (child->ActiveSelf())
                places += fmt::format("{},{} ", child->Position().x, child->Position().y);
        }
        return places;
    }
};

TEST_F(Widgets, GridsLayOutWhatIsActiveInItsOrder)
{
    // Five children are active, so two in a line make rows of two, two and one. With the pivot in
    // the centre the row moves left by half the way from first to last cell, (5 - 1) * 100 / 2 =
    // 200.
    const std::pair<const char*, const char*> cases[] = {
        {R"(max-per-line="2")", "0,0 100,0 0,-50 100,-50 0,-100 "},
        {R"(arrangement="down")", "0,0 0,-50 0,-100 0,-150 0,-200 "},
        {R"(arrangement="up")", "0,0 0,50 0,100 0,150 0,200 "},
        {R"(arrangement="down" max-per-line="3")", "0,0 0,-50 0,-100 100,0 100,-50 "},
        {R"(pivot="center")", "-200,0 -100,0 0,0 100,0 200,0 "},
        {R"(pivot="bottom" max-per-line="3")", "-100,50 0,50 100,50 -100,0 0,0 "},
    };
    for (const auto& [attributes, places] : cases)
    {
        auto& grid = Build(
            fmt::format(R"(<node active="false"><Grid cell-width="100" cell-height="50" {}/></node>)", attributes));
        grid.SetActive(true);
        // The names run against the order in which the children are added, so sorting by name
        // would mix up the places. Number 8 is hidden and must leave no gap.
        for (int i = 10; i > 4; --i)
            grid.AddChild(std::to_string(i)).SetActive(i != 8);
        Frames(1);
        EXPECT_EQ(Places(grid), places) << attributes;
    }
}

TEST_F(Widgets, TablesStackByHeight)
{
    auto& table = Build(R"(<node><Table gap="10"/>
        <node><Widget height="100"/></node>
        <node active="false"><Widget height="900"/></node>
        <node x="7" scale="2"><Widget height="50" pivot="top"/></node>
        <node><node y="20"><Widget height="40"/></node><node y="-20"><Widget height="40"/></node></node>
        <node/></node>)");
    Frames(1);
    // The first child takes 100 units around its centre at -50, and the gap follows. The second is
    // 50 * 2 = 100 high and hangs from its top at -110. The third has no widget of its own, but
    // its children reach from -40 to 40, so its centre is at -220 - 40 = -260 and the empty last
    // one follows at -310.
    EXPECT_EQ(Places(table), "0,-50 7,-110 0,-260 0,-310 ");
    table.Child(1).SetActive(true);
    table.Get<Table>()->Reposition();
    // The child shown now adds 900 and one gap, so the last one goes from -310 to -1220.
    // Reposition works at once, without a frame.
    EXPECT_EQ(table.Child(4).Position().y, -1220);
}

TEST_F(Widgets, ProgressTakesAnyNumber)
{
    auto& node = Build(R"(<node><Sprite width="200" height="20"/><ProgressBar bar="@." value="0.25"/></node>)");
    auto& bar = *node.Get<ProgressBar>();
    EXPECT_EQ(bar.Value(), 0.25f);
    // Not a number needs its own care, as it compares false with both limits and would slip
    // through a plain clamp.
    for (const auto& [given, shown] :
         {std::pair{0.5f, 0.5f}, {1.001f, 1.0f}, {-3.0f, 0.0f}, {std::nanf(""), 0.0f}, {INFINITY, 1.0f}})
    {
        bar.SetValue(given);
        EXPECT_EQ(bar.Value(), shown);
        EXPECT_EQ(node.Get<Sprite>()->FillAmount(), shown);
    }
}

TEST_F(Widgets, ATallScreenIsFilled)
{
    Screen::Current() = {540, 1200}; // 1080 x 2400 units
    // The layout is made for a height of 1920, so this screen has 480 units more. The panel gets
    // them all, 1500 + 480 = 1980, and the bar at the top moves by half, 900 + 240 = 1140. The
    // inner node loses its margin on both sides, 1080 - 2 * 40 = 1000.
    auto& mask = Build(R"(<node><Panel width="1080" height="1500"/><Dim width="1080" height="1920"/><Stretch/>
        <node name="Bar" y="900"><Widget/><Anchor side="top"/></node>
        <node name="Inner"><Widget/><Stretch to="parent" margin="40 0" axes="width"/></node></node>)");
    EXPECT_EQ(mask.Get<Widget>()->Size(), Vec2(1080, 2400));
    EXPECT_EQ(mask.Get<Panel>()->Height(), 1980);
    EXPECT_EQ(mask.Find("Bar")->Position().y, 1140);
    EXPECT_EQ(mask.Find("Inner")->Get<Widget>()->Size(), Vec2(1000, 100));

    Screen::Current() = {2160, 1920}; // 2160 x 1920
    // The nodes notice a changed screen in the next frame. The bar returns to exactly 900, so the
    // layout starts from the original places and not from the last result.
    Frames(1);
    EXPECT_EQ(mask.Get<Widget>()->Size(), Vec2(2160, 1920));
    EXPECT_EQ(mask.Find("Bar")->Position().y, 900);
    EXPECT_EQ(mask.Find("Inner")->Get<Widget>()->Width(), 2080);
}

TEST_F(Widgets, APageKeepsClearOfTheNotch)
{
    Screen::Current() = {.width = 540, .height = 1200, .notch = 100}; // 1080 x 2400 units
    // The page grows to 1980 and loses the notch at its top only, so it reaches from 900 down to
    // -980. The notch counts in units, not in pixels, which would make it 200 here. The children
    // are placed within the page, so its own position is added to theirs.
    auto& page = Build(R"(<node y="10"><SafeArea/><Widget width="1080" height="1500"/><Stretch/>
        <node name="Head" y="700"><Anchor side="top"/></node><node name="Foot" y="-700"><Anchor side="bottom"/></node></node>)");
    EXPECT_EQ(page.Position().y + page.Get<Widget>()->Height() / 2, 10 + 990 - 100);
    EXPECT_EQ(page.Position().y - page.Get<Widget>()->Height() / 2, 10 - 990);
    EXPECT_EQ(page.Position().y + page.Find("Head")->Position().y, 10 + 940 - 100);
    EXPECT_EQ(page.Position().y + page.Find("Foot")->Position().y, 10 - 940);
}

TEST_F(Widgets, ATapTurnsAToggleOver)
{
    auto& node =
        Build(R"(<node><Widget/><Toggle on="@On" off="@Off" value="true"/><node name="On"/><node name="Off"/></node>)");
    auto& toggle = *node.Get<Toggle>();
    std::string changes;
    toggle.AddChange([&](bool on) { changes += on ? '1' : '0'; });
    EXPECT_TRUE(node.Child(0).ActiveSelf() && !node.Child(1).ActiveSelf());
    Tap({0, 0});
    EXPECT_TRUE(!node.Child(0).ActiveSelf() && node.Child(1).ActiveSelf());
    // Only taps are reported: setting the value from code adds no 1 between the two zeros.
    toggle.SetValue(true);
    Tap({0, 0});
    EXPECT_EQ(changes, "00");
}

TEST_F(Widgets, APopupListOffersItsValues)
{
    auto& node = Build(
        R"(<node><Widget/><PopupList label="@Value" row-size="300 80"/><node name="Value"><Label/></node></node>)");
    auto& list = *node.Get<PopupList>();
    for (const auto* item : {"Diamond", "Cash", "Coins"})
        list.AddItem(item);
    list.SetValue("Diamond");
    Key(ui, "beside", {400, 400}, {100, 100});

    Tap({0, 0});
    // This falls on the second row, and Cash was the second item added.
    Tap({0, -165});
    EXPECT_EQ(list.Value(), "Cash");
    EXPECT_EQ(node.Child(0).Get<Label>()->Text(), "Cash");
    Tap({0, 0});
    // The list is open again and takes this tap to close itself, so the button there gets nothing.
    // The next tap then finds no row to choose.
    Tap({400, 400});
    Tap({0, -165});
    EXPECT_EQ(list.Value(), "Cash");
    EXPECT_EQ(taps, "");
    Frames(5);
    Tap({400, 400});
    EXPECT_EQ(taps, "beside ");
}

TEST_F(Widgets, ThePlayerWritesCharactersNotBytes)
{
    auto& node = Build(
        R"(<node><Widget/><Input label="@Value" hint="Name" limit="5"/><node name="Value"><Label/></node></node>)");
    auto& input = *node.Get<Input>();
    auto& label = *input.Label();
    std::string log;
    input.AddChange([&] { log += input.Text() + '|'; });
    input.AddSubmit([&] { log += "submit"; });

    finger.Write("lost");
    EXPECT_EQ(label.Text(), "Name");
    Tap({0, 0});
    finger.Write("aé寿");
    finger.Press(Key::Backspace);
    finger.Press(Key::Left);
    finger.Press(Key::Left);
    finger.Press(Key::Right);
    finger.Write("寿司");
    // Four of five characters are taken, so only the x fits. The text is then 10 bytes long, which
    // shows that the limit counts characters.
    finger.Write("xyz");
    finger.Press(Key::Delete);
    finger.Press(Key::Home);
    // The mark is at the start, so nothing is deleted and no change is reported.
    finger.Press(Key::Backspace);
    finger.Press(Key::Enter);
    EXPECT_EQ(log, "aé寿|aé|a寿司é|a寿司xé|a寿司x|submit");
    EXPECT_EQ(label.Text(), "a寿司x");

    // The mark stands where the next character goes.
    const auto markAfter = [&](std::string_view text)
    {
        input.SetText(text);
        Frames(1);
        return label.Host().Find("Mark")->Position().x - label.TextCorner().x;
    };
    const float end = markAfter("éß"); // the font has these
    EXPECT_FLOAT_EQ(end, label.PrintedSize().x);
    // Enter has submitted the text but not ended the writing, so the keys still reach the input.
    finger.Press(Key::Left);
    Frames(1);
    EXPECT_FLOAT_EQ(label.Host().Find("Mark")->Position().x - label.TextCorner().x,
                    label.Layout().Characters()[1].left);
    const auto inText = input.Caret();
    input.SetHint("");
    markAfter("");
    EXPECT_FLOAT_EQ(input.Caret().top, inText.top) << "no line, but its place";

    // A handler may correct the text. The mark stays with the letters beside it.
    input.AddChange(
        [&]
        {
            auto text = input.Text();
            std::erase(text, '?');
            // Setting the text in here must not report a change each time, or the handler would
            // call itself without end. The cut counts bytes, which is the same as characters for
            // these letters.
            input.SetText(text.substr(0, 4));
        });
    finger.Write("abcd");
    finger.Press(Key::Left);
    finger.Press(Key::Left);
    // The mark stands after ab. The question mark is erased again, x makes abxcd, cut to abxc, and
    // y makes abxyc, cut to abxy. Had the mark jumped to the end, both letters would have been cut
    // off.
    for (const auto* letter : {"?", "x", "y"})
        finger.Write(letter);
    EXPECT_EQ(label.Text(), "abxy");
    Tap({400, 400});
    finger.Write("lost");
    EXPECT_EQ(input.Text(), "abxy");
}
