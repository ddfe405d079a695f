/*
 * Puts an icon and a label side by side through a caption and measures where they stand as text
 * and sprite change. Icon, gap and text count as one piece around zero.
 */
#include "engine/widgets/Label.h"
#include "engine/widgets/Play.h"
#include "engine/widgets/Sprite.h"

using namespace engine;

TEST_F(Play, AnIconAndItsTextStandInTheMiddle)
{
    Texture page(nullptr);
    Atlas atlas("Kit", "1");
    atlas.Add({"coin", &page, {0, 0, 50, 50}, {50, 50}, {0, 0, 50, 50}, {}});
    auto& node = Build(R"(<node>
        <Caption icon="@Icon" label="@Text" width="300" gap="10"/>
        <node name="Icon"><Sprite width="50" height="50"/></node>
        <node name="Text"><Label text="500" max-lines="1"/></node></node>)");
    auto& icon = *node.Find("Icon")->Get<Sprite>();
    auto& label = *node.Find("Text")->Get<Label>();
    // Where the icon begins, where the text begins and ends.
    const auto places = [&]
    {
        DrawList list;
        list.Collect(world.Root(), Screen::Current());
        const float text = label.Host().Position().x, half = label.PrintedSize().x / 2;
        // Both positions are middles, so half the icon's 50 units and half the printed width lead
        // to the edges.
        return std::array{icon.Host().Position().x - 25, text - half, text + half};
    };
    icon.SetAtlas(&atlas);
    icon.SetSprite("coin");
    for (const auto* text : {"500", "Much more than there is room for in one line"})
    {
        label.SetText(text);
        const auto [start, textStart, end] = places();
        EXPECT_NEAR(start, -end, 0.01) << text;
        // The icon's 50 units and the gap of 10; the end stays within half the width of 300.
        EXPECT_NEAR(textStart, start + 60, 0.01) << text;
        EXPECT_LE(end, 150) << text;
    }
    icon.SetSprite("");
    label.SetText("Free");
    const auto [nowhere, textStart, end] = places();
    EXPECT_NEAR(textStart, -end, 0.01);

    icon.SetSprite("coin");
    label.SetText("");
    // Without a text the gap goes too: the icon stands at 0 and begins at -25.
    EXPECT_EQ(places()[0], -25);
}
