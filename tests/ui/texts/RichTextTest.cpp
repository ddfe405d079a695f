/*
 * Checks how marked text becomes what a label shows: links, pictures, line breaks, and text typed
 * out bit by bit. ShowStr turns tags such as *#img=name#* into the label's own markup, and the
 * label's layout then tells where characters and pictures ended up. Taps are made at pixels
 * computed from that layout and come back as messages, which a listener writes down. Emoticons
 * have other marks and a label class of their own, built from a template.
 */
#include "engine/core/Templates.h"
#include "engine/draw/Atlas.h"
#include "engine/Scene.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Panel.h"
#include "ui/messages/MessageListener.h"
#include "ui/messages/MessageName.h"
#include "ui/TestContent.h"
#include "ui/texts/MyUILabel.h"
#include "ui/texts/RichTextProcessing.h"

namespace game
{

namespace
{

class RichTextTest : public Scene
{
protected:
    struct Clicks : MessageListener
    {
        Clicks()
        {
            On(MessageName::ClickHyperLinks, [this](HyperlinksType type, const std::string& data)
               { heard += engine::NameOf(type) + ',' + data + ' '; });
        }
        std::string heard;
    };

    RichTextTest()
    {
        engine::Screen::Current() = {};
        // With this scale a unit of the label is one pixel, which Tap relies on.
        node.SetScale(1 / engine::Screen::unitsPerWorld);
        node.Add<engine::Panel>();
        label.SetFontSize(20);
        label.SetPivot(engine::Pivot::TopLeft);
        label.SetWidth(400);
    }

    std::string_view Shown(std::string_view text)
    {
        // The result is a view, so it must be used before the label is given its next text.
        rich.ShowStr(text, {}, false);
        return label.Text();
    }

    // In the middle of a character.
    void Tap(std::size_t character)
    {
        const auto& letter = label.Layout().Characters()[character];
        const auto& line = label.Layout().Lines()[static_cast<std::size_t>(letter.line)];
        // The label hangs by its top left corner in the middle of the screen, at 540, 960. The
        // height is subtracted, since the layout counts it in the other direction than the pixels
        // do.
        const engine::Vec2 pixel{540 + (letter.left + letter.right) / 2, 960 - (line.top + line.bottom) / 2};
        engine::InputDriver::Instance().Down(pixel);
        engine::InputDriver::Instance().Up(pixel);
    }

    Folder folder;
    // Must stay above the two that are added to it, as members are built in the order of their
    // declaration.
    engine::Node& node = world.Root().AddChild("Text");
    engine::Label& label = node.Add<engine::Label>();
    RichTextProcessing& rich = node.Add<RichTextProcessing>();
};

TEST_F(RichTextTest, TagsBecomeWhatTheySay)
{
    // A select tag holds the words, a kind and data. Whatever follows the second comma is data, so
    // go,1,7,7 gives url=1/7,7. Without a kind or without words there is no link, and the content
    // stays as plain text.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"a*#word#*b", "awordb"},
        {"*#=x#**#size=3#*", "=xsize=3"}, // other keys are no tags
        {"a*##**#img=#*b", "ab"},
        {"a\nb*#%%%#*", "a\nb\n"},
        {"*#select=go,1,7,7#*", "[u][url=1/7,7]go[/url][/u]"},
        {"*#select=go,1#*", "[u][url=1/]go[/url][/u]"},
        {"*#select=go#**#select=,1,7#*", "go,1,7"},
        {"see *#img=open", "see *#img=open"},
        {"*#*", "*#*"},
    };
    for (const auto& [text, shown] : cases)
        EXPECT_EQ(Shown(text), shown);
    EXPECT_EQ(Shown(""), "*#*"); // stays
}

TEST_F(RichTextTest, PicturesComeInTheirOwnSizeFromTheFirstAtlasThatHasThem)
{
    engine::Atlas first("First", "1"), second("Second", "1");
    for (auto* atlas : {&first, &second})
    {
        engine::SpriteImage image;
        image.name = atlas == &first ? "door" : "lift";
        image.size = {80, 60};
        atlas->Add(image);
    }
    // The null among the atlases is passed over. The text is laid out as a, picture, b, picture,
    // c. No atlas has the second picture, yet it keeps a place of 100 units, seen as the width of
    // the fourth character.
    rich.ShowStr("a*#img=lift#*b*#img=none#*c", {nullptr, &first, &second}, false);
    const auto& layout = label.Layout();
    ASSERT_EQ(layout.Pictures().size(), 1u);
    EXPECT_EQ(layout.Pictures()[0].image, second.Probe("lift"));
    EXPECT_NEAR(layout.Pictures()[0].area.Width(), 80, 0.01f);
    ASSERT_EQ(layout.Characters().size(), 5u);
    EXPECT_NEAR(layout.Characters()[4].left - layout.Characters()[3].left, 100, 0.01f); // room for what is missing
    EXPECT_LT(layout.Lines()[0].top, -50);

    rich.ShowStr("a*#img=lift#*b*#img=none#*c", {&first}, false);
    EXPECT_TRUE(label.Layout().Pictures().empty());
}

TEST_F(RichTextTest, IsTypedOutWithAPauseAfterASentence)
{
    Frames(1);
    rich.ShowStr("ab. cd", {}, true); // 5 characters of 0.025 s and a mark of 0.1 s
    EXPECT_TRUE(rich.IsWriting());
    // Of the 0.225 s in all, 42 frames use up 0.21 s; 20 more make it 0.31 s.
    Frames(42, 0.005f);
    EXPECT_TRUE(rich.IsWriting());
    Frames(20, 0.005f);
    EXPECT_FALSE(rich.IsWriting());

    rich.ShowStr("ab. cd", {}, true);
    // Switching the node off ends the typing at once, without a frame in between.
    node.SetActive(false);
    EXPECT_FALSE(rich.IsWriting());
}

TEST_F(RichTextTest, TellsOfTapsOnLinks)
{
    const Clicks clicks;
    label.SetWidth(60);
    // Shown is "x linked words y z u", so characters 3 and 12 lie in the same link, 15 is y, 17 is
    // z and 19 is u. The data end at a slash: 77/8 arrives as 77. Kind 7 has no name and is
    // written as its number, and "word" is no number, so z is no link.
    rich.ShowStr("x *#select=linked words,1,77/8#* *#select=y,7,#* *#select=z,word,1#* [url=2]u[/url]", {}, false);
    Frames(1);
    ASSERT_GT(label.Layout().Lines().size(), 2u);
    Tap(0);
    EXPECT_EQ(clicks.heard, "");
    Tap(3);
    Tap(12); // in the next line
    EXPECT_EQ(clicks.heard, "hero,77 hero,77 ");
    Tap(15);
    Tap(17); // leads nowhere
    Tap(19); // neither does this one
    EXPECT_EQ(clicks.heard, "hero,77 hero,77 7, ");
}

TEST_F(RichTextTest, EmoticonsStandInTheTextUntilTheyAreCleared)
{
    folder.Write("Piece.xml", R"(<node><MyUILabel defaultAtlas="FilterSpriteAtlas" font-size="20"
        text="a %pFaces$doge$ b %p$"/></node>)");
    engine::Templates::Instance().SetRoot(folder.path);
    auto& faces = *engine::Templates::Instance().Instantiate("Piece", node).Get<MyUILabel>();
    EXPECT_TRUE(faces.Layout().Pictures().empty());
    // The second round makes sure that showing them again does not add the picture twice.
    for (int round = 0; round < 2; ++round)
    {
        faces.ShowEmotionLabel();
        ASSERT_EQ(faces.Layout().Pictures().size(), 1u);
        EXPECT_EQ(faces.Layout().Pictures()[0].image->name, "doge");
        EXPECT_NEAR(faces.Layout().Pictures()[0].area.Width(), 10, 0.01f);
    }
    faces.ClearEmotions();
    // The complete mark goes and leaves the spaces on both sides of it; the unfinished one at the
    // end stays.
    EXPECT_EQ(faces.Text(), "a  b %p$");
    EXPECT_TRUE(faces.Layout().Pictures().empty());
}

} // namespace

} // namespace game
