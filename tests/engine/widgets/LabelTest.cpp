/*
 * Builds labels from small templates and checks their texts, keys, sizes and links. Keys are
 * looked up when a label starts and again when the language changes, so the tests run a frame
 * first and then switch.
 */
#include "engine/widgets/Label.h"

#include "engine/widgets/Play.h"

using namespace engine;

namespace
{

class Labels : public Play
{
protected:
    // Both are shared by the whole process. Left as they are, the next test would begin in another
    // language, and the font function would point to a string of a test that is over.
    ~Labels() override
    {
        Texts::Instance().SetLanguage("English");
        LabelDefaults::Instance() = {};
    }
};

} // namespace

TEST_F(Labels, KeysFollowTheLanguage)
{
    auto& node = Build(R"(<node><node><Label key="buy"/></node><node><Label key="Split/left" text="3 left"/></node>
        <node active="false"><Label key="buy" text="old"/></node><node><Label key="unknown" text="own"/></node></node>)");
    const auto texts = [&]
    {
        std::string all;
        for (const auto& child : node.Children())
            all += child->Get<Label>()->Text() + '|';
        return all;
    };
    std::string fonts;
    LabelDefaults::Instance().fontOf = [&](const std::string& language)
    {
        fonts += language + ' ';
        return "Main";
    };
    Frames(1);
    // A key replaces the text, but "3 left" stays although its key stands for "{0} left". The
    // inactive label keeps "old" until it is switched on, and an unknown key leaves the text
    // alone.
    EXPECT_EQ(texts(), "Buy|3 left|old|own|");
    Texts::Instance().SetLanguage("German");
    EXPECT_EQ(texts(), "Kaufen|3 left|old|own|");
    EXPECT_EQ(fonts, "English English German German ");
    node.Child(2).SetActive(true);
    Frames(1);
    EXPECT_EQ(texts(), "Kaufen|3 left|Kaufen|own|");

    int calls = 0;
    auto& own = *node.Child(3).Get<Label>();
    own.SetKey("buy", [&] { ++calls; });
    Texts::Instance().SetLanguage("English");
    own.SetKey("unknown", [&] { ++calls; });
    Texts::Instance().SetLanguage("German");
    // The unknown key took the place of "buy", so the switch to German no longer reaches this
    // text.
    EXPECT_EQ(own.Text(), "Buy");
    EXPECT_EQ(calls, 2);

    // A change of language after this must not reach the labels that are gone.
    node.Destroy();
    Frames(1);
    Texts::Instance().SetLanguage("English");
}

TEST_F(Labels, ATextTakesThePlaceOfAKeyThatHasNotStartedYet)
{
    auto& label = *Build(R"(<node><Label key="buy"/></node>)").Get<Label>();
    // Set before the first frame, the text must survive both the start of the label and the change
    // of language.
    label.SetText("3:00");
    Frames(1);
    Texts::Instance().SetLanguage("German");
    EXPECT_EQ(label.Text(), "3:00");
}

TEST_F(Labels, TheHintOfAFieldIsLocalisedNotItsText)
{
    auto& node = Build(R"(<node><Widget/><Input label="@Text"/><node name="Text"><Label key="buy"/></node></node>)");
    auto& input = *node.Get<Input>();
    Frames(1);
    EXPECT_EQ(input.Label()->Text(), "Buy");
    // The hint and what is typed share one label. The language changes while the hint is hidden,
    // and it must come back in the new one.
    input.SetText("Ada");
    Texts::Instance().SetLanguage("German");
    EXPECT_EQ(input.Label()->Text(), "Ada");
    input.SetText("");
    EXPECT_EQ(input.Label()->Text(), "Kaufen");
}

TEST_F(Labels, SizeAndPlaceFollowTheText)
{
    auto& label = *Build(R"(<node><Label text="Lift" font-size="40"/></node>)").Get<Label>();
    const auto free = label.Size();
    EXPECT_GT(free.x, 40);
    // The pivot is the middle, so the upper left corner lies half the width to the left and half
    // the height up.
    EXPECT_NEAR(label.TextCorner().x, -free.x / 2, 0.01f);
    EXPECT_NEAR(label.TextCorner().y, free.y / 2, 0.01f);
    label.SetText("Lift lift");
    EXPECT_GT(label.Width(), free.x * 1.5f);

    // In a room of its own the pivot says where the text stands.
    label.SetSize(600, 200);
    label.SetPivot(Pivot::BottomRight);
    EXPECT_EQ(label.Size(), Vec2(600, 200));
    EXPECT_NEAR(label.Layout().Lines().front().right, 600, 0.01f);
    // At the bottom pivot the text stands on the lower edge, so its upper corner is its own height
    // above zero.
    EXPECT_NEAR(label.TextCorner().y, label.PrintedSize().y, 0.01f);

    // Too little room makes it smaller, unless it is to be cut.
    label.SetSize(free.x, free.y);
    // The room was measured for "Lift" and now holds "Lift lift": the font shrinks and all nine
    // characters stay. With shrinking off and a single line, five are left.
    EXPECT_LT(label.PrintedFontSize(), 40);
    EXPECT_EQ(label.Layout().Characters().size(), 9u);
    auto& cut =
        *Build(R"(<node><Label text="Lift lift" font-size="40" max-lines="1" shrink="false"/></node>)").Get<Label>();
    cut.SetSize(free.x, free.y);
    EXPECT_EQ(cut.Layout().Characters().size(), 5u);
    cut.SetWidth(0);
    EXPECT_TRUE(cut.Layout().Characters().empty());
}

TEST_F(Labels, LinksAreFoundUnderThePoint)
{
    auto& node =
        Build(R"(<node x="100" scale="2"><Label text="see [url=1/77]this[/url]" pivot="left" font-size="40"/></node>)");
    auto& label = *node.Get<Label>();
    const auto& last = label.Layout().Characters().back();
    // One unit inside the last letter, which belongs to the link. ToWorld takes the point through
    // the node's shift and scale, and LinkAt has to undo both.
    EXPECT_EQ(label.LinkAt(node.ToWorld({last.left + 1, 0, 0})), "1/77");
    EXPECT_EQ(label.LinkAt(node.ToWorld({1, 0, 0})), "");
    label.SetMarkup(false);
    // With markup off the tags are plain text, so there is no link to find.
    EXPECT_EQ(label.LinkAt(node.ToWorld({last.left + 1, 0, 0})), "");
}
