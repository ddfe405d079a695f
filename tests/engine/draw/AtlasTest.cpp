/*
 * Writes a small tab-separated atlas index into a folder, points the shared content root at it and
 * compares what is read with the numbers written.
 */
#include "engine/draw/Atlas.h"

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"

using namespace engine;

TEST_F(Scene, AtlasesAreReadFromTheirIndex)
{
    const auto former = Content::Instance().Root();
    const Folder folder;
    Content::Instance().SetRoot(folder.path);
    folder.Write("Atlas/test/index.txt", "page\tfirst.png\t512\t256\n"
                                         "page\tsecond.png\t64\t64\n"
                                         "atlas\tPlain\n"
                                         "atlas\tBoxes\n"
                                         "sprite\t-1\t0\t0\t0\t2\t2\t1\t2\t2\t0\t0\t0\t0\t0\t0\n"
                                         "sprite\tbox/big one\t1\t10\t20\t30\t40\t2\t25.5\t30\t1\t2\t3\t4\t5\t6\n");

    auto* atlas = Atlases::Instance().Find("Boxes", "test");
    ASSERT_TRUE(atlas);
    EXPECT_EQ(atlas, Atlases::Instance().Find("Boxes", "test"));
    EXPECT_EQ(atlas->Sprites().size(), 2u);
    EXPECT_TRUE(atlas->Find("-1"));
    const auto* box = atlas->Find("box/big one");
    ASSERT_TRUE(box);
    EXPECT_EQ(box->page->Size(), Vec2(64, 64));
    // The index gives a corner and a size, the sprite keeps edges: 10 + 30 = 40 and 20 + 40 = 60.
    EXPECT_EQ(box->pixels, (Rect{10, 20, 40, 60}));
    EXPECT_EQ(box->size, Vec2(25.5f, 30));
    // The 30 x 40 pixels are divided by 2 and start at (1, 2): 1 + 30 / 2 = 16 and 2 + 40 / 2 =
    // 22.
    EXPECT_EQ(box->drawn, (Rect{1, 2, 16, 22}));
    EXPECT_EQ(box->border, (Rect{3, 6, 5, 4}));
    EXPECT_TRUE(errors.empty());

    // The second round repeats the three failed searches; three errors in all show that each is
    // logged once.
    for (int i = 0; i < 2; ++i)
    {
        EXPECT_FALSE(atlas->Find("Box"));
        EXPECT_FALSE(Atlases::Instance().Find("Nothing", "test"));
        EXPECT_FALSE(Atlases::Instance().Find("Plain", "nowhere"));
    }
    EXPECT_EQ(errors.size(), 3u);
    Content::Instance().SetRoot(former);
}
