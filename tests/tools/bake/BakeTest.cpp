/*
 * Bakes tiny contents in a temporary folder and looks at what comes out: pages of sprites,
 * figures, texts and fonts. Source writes the smallest input that works, a test adds or replaces
 * files and calls Bake, and Baked finds a sprite through the written index and takes the colour in
 * its middle. Colours tell which drawing, theme or variant was used, so most shapes are plain red
 * or blue. Later tests bake the same folder repeatedly to see what is made again, and the last one
 * collects the faults that stop a build.
 */
#include "bake/Bake.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <SDL_image.h>

#include "engine/core/Text.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/FontFile.h"
#include "engine/Folder.h"
#include "engine/motion/FigureData.h"
#include "engine/services/Content.h"

namespace
{

std::string Drawing(std::string_view shapes, std::string_view attributes = "")
{
    return fmt::format("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 20 10\" {}>\n{}\n</svg>\n", attributes,
                       shapes);
}

// A rectangle from 4,2 to 12,6, with y down. Style sheets and variants recolour it through its
// class "wall"; a shape without a class keeps its colour.
constexpr auto Box = R"(<path class="wall" fill="#FF0000" d="M4 2H12V6H4Z"/>)";
// Tables of texts must repeat exactly these columns, so the tests put this line in front of their
// own rows.
constexpr auto Languages = "key\tEnglish\tChinese\tFrench\tJapanese\tRussian\tPortuguese\tGerman\tSpanish\n";
constexpr auto People = "figure\ttheme\trole\tscale\tskin\ttop\n";

// The smallest content that bakes: two countries, one drawing.
struct Source : Folder
{
    Source()
    {
        // Drawings may use only colours from this table; any other stops the build.
        Write("in/themes/palette.tsv", "name\tcolour\tshade\tshine\n"
                                       "red\t#FF0000\tink\tred\nblue\t#0000FF\tink\tblue\nink\t#000000\tink\tink\n");
        // Empty, but they make 1 and 2 the two countries. As long as they stay empty, both look
        // alike.
        Write("in/themes/1.css", "");
        Write("in/themes/2.css", "");
        // Both atlases put their sprites on pages called "kit". Small has half the pixels per
        // unit, so a drawing used in both is drawn twice, in two sizes.
        Write("in/Atlas/atlases.tsv", "atlas\tpages\tpixels per unit\nKit\tkit\t1\nSmall\tkit\t0.5\n");
        Write("in/Atlas/1/Kit/box.svg", Drawing(Box));
        // One bone carries both slots, torso below head. The clothes of the people have groups
        // with these names.
        Write("in/Figures/rigs/person.json", R"({"bones": [{"name": "body"}],
            "slots": [{"bone": "body", "part": "torso"}, {"bone": "body", "part": "head"}]})");
        Write("in/Font/fonts.tsv", "font\tfamily\tstyle\tcommon characters\n");
        Write("in/Texts/All.tsv", Languages);
    }

    // Folders named in the list, here Prefabs, reach the output as they are.
    void Bake() const { bake::Bake(path / "in", path / "out", {"Prefabs"}); }

    // The fault that stops the build, without the folder in front; empty when nothing does.
    std::string Fault() const
    {
        // Only bake::Fault is caught. Any other exception is a failure of the test itself and
        // passes through.
        try
        {
            Bake();
            return "";
        }
        catch (const bake::Fault& fault)
        {
            // Cuts off the temporary folder, which differs from run to run, and leaves a text such
            // as "Texts/B.tsv:2: ...".
            return std::string(fault.what()).substr((path / "in/").string().size());
        }
    }
};

// A sprite as the index of a theme folder has it.
struct Baked
{
    std::string page;
    std::vector<std::string> cells; // name, page, place and size on it, scale, size, left, bottom, borders
    std::uint32_t pixel = 0;        // in its middle: 0xAABBGGRR

    Baked(const Source& source, const std::string& folder, const std::string& name)
    {
        std::vector<std::string> pages;
        // The index has one line for each page and sprite. A sprite names its page by number,
        // counted in the order of the page lines, so these are gathered along the way and looked
        // up after the loop.
        for (const auto& line : engine::Split<std::string>(source.Read("out/Atlas/" + folder + "/index.txt"), '\n'))
        {
            const auto words = engine::Split<std::string>(line, '\t');
            if (words[0] == "page")
                pages.push_back(words[1]);
            if (words[0] == "sprite" && words[1] == name)
                cells = {words.begin() + 1, words.end()};
        }
        // Tests use this exception to show that a sprite was not made.
        if (cells.empty())
            throw std::out_of_range("no sprite " + name);
        page = pages.at(std::stoul(cells[1]));
        // A shared page is written as "../common/...", seen from the theme's folder, and so the
        // two can simply be joined.
        const auto file = source.path / "out/Atlas" / folder / page;
        const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> pixels(IMG_Load(file.c_str()), SDL_FreeSurface);
        // The place on the page plus half the size: a sprite 10 wide and 6 high is looked at 5 to
        // the right and 3 down.
        const int x = std::stoi(cells[2]) + std::stoi(cells[4]) / 2, y = std::stoi(cells[3]) + std::stoi(cells[5]) / 2;
        // Rows may be longer than their pixels need, hence the pitch. The four bytes are copied
        // because the address is that of a char and not of a number.
        std::memcpy(&pixel, static_cast<char*>(pixels->pixels) + y * pixels->pitch + x * 4, 4);
    }
};

// Alpha is the highest byte and red the lowest: opaque red is FF 00 00 FF, opaque blue FF FF 00
// 00.
constexpr std::uint32_t Red = 0xFF0000FF, Blue = 0xFFFF0000;

TEST(Bake, CountriesShareOnlyWhatLooksTheSame)
{
    Source source;
    // Recolours box and the cat's tail in country 2, as both have the class "wall". The sign has
    // no class, looks the same in both countries, and goes to the common page.
    source.Write("in/themes/2.css", "/* night */\n.wall { fill: #0000FF }");
    source.Write("in/Atlas/1/Plain/sign.svg", Drawing(R"(<path fill="#FF0000" d="M0 0H9V9H0Z"/>)"));
    source.Write("in/Atlas/1/Kit/roof.svg", Drawing(R"(<path fill="#FF0000" d="M0 0H5V9H0Z"/>)"));
    // The roof differs in another way: country 2 has a drawing of its own under the same name.
    source.Write("in/Atlas/2/Kit/roof.svg", Drawing(R"(<path fill="#0000FF" d="M0 0H7V9H0Z"/>)"));
    source.Write("in/Figures/Kit/cat.svg", Drawing(fmt::format(R"(<g id="tail" data-pivot="9,9">{}</g>)", Box)));
    source.Bake();

    EXPECT_EQ(Baked(source, "1", "sign").page, "../common/Plain-0.qoi");
    EXPECT_EQ(Baked(source, "2", "sign").page, "../common/Plain-0.qoi");
    for (const auto* own : {"box", "roof", "cat/tail"})
    {
        EXPECT_EQ(Baked(source, "1", own).pixel, Red) << own;
        EXPECT_EQ(Baked(source, "2", own).pixel, Blue) << own;
        EXPECT_EQ(Baked(source, "2", own).page, "kit-0.qoi") << own;
    }
}

TEST(Bake, DrawingsHaveFurtherNamesAndColours)
{
    Source source;
    // A drawing with variants becomes one sprite for each row of the table that belongs to the
    // theme. In theme 1 that is door@7 alone: neither a plain door nor the door@8 of theme 2.
    source.Write("in/Atlas/1/Kit/door.svg",
                 Drawing(fmt::format("<g id=\"leaf\">{}</g>", Box), "data-variants=\"shop\""));
    // With "only", the groups inside can be used as sprites but the drawing as a whole is none.
    source.Write("in/Atlas/1/Kit/kit.svg", Drawing(fmt::format("<g id=\"part\">{}</g>", Box), "data-parts=\"only\""));
    source.Write("in/themes/shop.tsv", "theme\tvariant\twall\n1\t7\tblue\n2\t8\tblue\n");
    // The star carries over what it matched: Kit/b* finds "box", the rest is "ox", and the sprite
    // is called icon/ox. Kit/door#leaf takes one group of a drawing and inherits its variants,
    // which gives leaf@7.
    source.Write("in/Atlas/1/Small/names.tsv",
                 "sprite\tdrawing\tcolours\tbox\n"
                 "icon/*\tKit/b*\t\t30x10\nnight\tKit/box\twall=blue\nleaf\tKit/door#leaf\npart\tKit/kit#part\n");
    source.Bake();

    EXPECT_EQ(Baked(source, "1", "door@7").pixel, Blue);
    EXPECT_THROW(Baked(source, "1", "door"), std::out_of_range);
    EXPECT_THROW(Baked(source, "1", "door@8"), std::out_of_range);
    EXPECT_EQ(Baked(source, "1", "night").pixel, Blue);
    EXPECT_EQ(Baked(source, "1", "leaf@7").pixel, Blue);
    EXPECT_EQ(Baked(source, "1", "part").pixel, Red);
    EXPECT_THROW(Baked(source, "1", "kit"), std::out_of_range);
    EXPECT_EQ(Baked(source, "1", "icon/ox").pixel, Red);
}

TEST(Bake, VariantsChooseAmongDrawings)
{
    Source source;
    const auto variants = "data-variants=\"shop\"";
    // door-iron is an alternative to door and not a sprite in its own right, although it asks for
    // the same variants.
    source.Write("in/Atlas/1/Kit/hut/door.svg", Drawing(Box, variants));
    source.Write("in/Atlas/1/Kit/hut/door-iron.svg", Drawing(R"(<path fill="#0000FF" d="M0 0H9V9H0Z"/>)", variants));
    // The column hut/door chooses the drawing: empty for variant 7 means door.svg, in the row's
    // red, and "iron" for variant 8 means door-iron.svg, which is blue.
    source.Write("in/themes/shop.tsv", "theme\tvariant\twall\thut/door\n1\t7\tred\t\n1\t8\tred\tiron\n");
    source.Bake();

    EXPECT_EQ(Baked(source, "1", "hut/door@7").pixel, Red);
    EXPECT_EQ(Baked(source, "1", "hut/door@8").pixel, Blue);
    for (const auto* unused : {"hut/door", "hut/door-iron", "hut/door-iron@7"})
        EXPECT_THROW(Baked(source, "1", unused), std::out_of_range) << unused;
}

TEST(Bake, OneVariantsPicturesShareAPage)
{
    Source source;
    // The pictures are so large that the two variants need separate pages. Packed by height alone,
    // the two walls would come together and then the two doors; the pages have to follow the
    // variant instead.
    for (const auto& [name, height] : {std::pair("door", 900), {"wall", 1000}})
        source.Write(fmt::format("in/Atlas/1/Kit/{}.svg", name),
                     fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 {0}" data-variants="shop">
                                 <path class="wall" fill="#000000" d="M0 0H1000V{0}H0Z"/></svg>)",
                                 height));
    source.Write("in/themes/shop.tsv", "theme\tvariant\twall\n1\t2\tred\n1\t10\tblue\n");
    source.Bake();

    EXPECT_EQ(Baked(source, "1", "door@2").page, Baked(source, "1", "wall@2").page);
    EXPECT_EQ(Baked(source, "1", "door@10").page, Baked(source, "1", "wall@10").page);
    EXPECT_NE(Baked(source, "1", "door@2").page, Baked(source, "1", "door@10").page);
}

// The game's own readers look at what was baked.
TEST(Bake, TheGameReadsSpritesAndFigures)
{
    Source source;
    // The slice is given as left, top, right, bottom. The game's Rect has left, bottom, right,
    // top, so 1,2,3,4 arrives as 1,4,3,2.
    source.Write("in/Atlas/1/Kit/frame.svg", Drawing(Box, "data-slice=\"1,2,3,4\""));
    // Three uses of names in a coarser atlas: a wider frame, a smaller scale, and a whole figure
    // as a flat picture.
    source.Write("in/Atlas/1/Small/names.tsv",
                 "sprite\tdrawing\tcolours\tbox\tscale\n"
                 "icon\tKit/box\t\t30x10\nlittle\tKit/box\t\t\t0.5\ncat\tFigures/Pet/cat\n");
    // The tail comes before the body that is its parent, so parents may stand later in the file.
    // Both cats are the same, but only "cat" has a file of clips.
    for (const auto* name : {"cat", "cat_2"})
        source.Write(
            fmt::format("in/Figures/Pet/{}.svg", name),
            Drawing(R"(<g id="tail" data-pivot="9,9" data-parent="body"><path fill="#FF0000" d="M4 2H12V6H4Z"/></g>)"
                    R"(<g id="body" data-pivot="5,5"><path fill="#0000FF" d="M0 0H9V9H0Z"/></g>)"));
    source.Write("in/Figures/Pet/cat.clips.json",
                 R"({"wag": {"duration": 1, "bones": {"tail": {"rotate": [[0, 5]]}}}})");
    source.Bake();
    // From here on the readers find their files in the new output. It must be set before the first
    // Find or Load.
    engine::Content::Instance().SetRoot(source.path / "out");

    const auto& kit = *engine::Atlases::Instance().Find("Kit", "1");
    const auto& box = *kit.Find("box");
    EXPECT_EQ(box.size, engine::Vec2(20, 10));
    EXPECT_EQ(box.drawn, (engine::Rect{3, 3, 13, 9})); // the shape and one clear pixel around it, y up
    // A sliced drawing keeps its whole box, while the one above is cut to its shape: borders are
    // measured from the edges of the box.
    const auto& frame = *kit.Find("frame");
    EXPECT_EQ(frame.drawn, (engine::Rect{0, 0, 20, 10}));
    EXPECT_EQ(frame.border, (engine::Rect{1, 4, 3, 2}));
    const auto& icon = *engine::Atlases::Instance().Find("Small", "1")->Find("icon"); // half as fine, in a wider frame
    EXPECT_EQ(icon.size, engine::Vec2(30, 10));
    // The shape is 8 units wide, 4 pixels at half the fineness, and 6 with a clear pixel on each
    // side.
    EXPECT_EQ(icon.pixels.Width(), 6);
    // The drawing sits in the middle of its frame, (30 - 20) / 2 = 5 from the left. The shape
    // begins 4 further on, at 9, and the clear pixel takes 2 units off again.
    EXPECT_EQ(icon.drawn.left, 7);
    EXPECT_EQ(engine::Atlases::Instance().Find("Small", "1")->Find("little")->size, engine::Vec2(10, 5));

    // Tail and body overlap in the middle, and the body, which stands later in the file, is
    // painted over the tail.
    EXPECT_EQ(Baked(source, "1", "cat").pixel, Blue);
    const auto* cat = engine::FigureData::Load("Pet/cat");
    ASSERT_TRUE(cat);
    EXPECT_EQ(cat->Parts().size(), 2u);
    EXPECT_TRUE(cat->Find("wag"));
    // cat_2 gets its movements from cat, whose name it has apart from the number.
    EXPECT_TRUE(engine::FigureData::Load("Pet/cat_2")->Find("wag"));
}

TEST(Bake, PeopleShareTheirParts)
{
    Source source;
    const auto part = [](std::string_view groups) { return Drawing(groups, ""); };
    source.Write("in/Figures/people/skin/round.svg",
                 part(R"(<g id="head"><path class="skin" fill="#FF0000" d="M4 2H12V6H4Z"/></g>)"));
    // One garment can draw on several parts: the shirt has a torso and also a piece on the head,
    // coloured by its own class "second".
    source.Write("in/Figures/people/top/shirt.svg",
                 part(R"(<g id="torso"><path class="top" fill="#FF0000" d="M4 2H12V9H4Z"/></g>)"
                      R"(<g id="head"><path class="second" fill="#FF0000" d="M0 0H2V2H0Z"/></g>)"));
    // What is red elsewhere is worn blue in country 2.
    source.Write("in/themes/clothes.tsv", "worn\t2\nred\tblue\n");
    // A cell names a drawing and then its colours, the garment's first colour before its second.
    // Ann and bob share a row and come out alike. Cid's row for theme 2 replaces the one for all
    // themes completely, and having no top there leaves him without a torso.
    source.Write("in/Figures/people.tsv", fmt::format("{}Staff/ann,bob\t*\tcook\t\tround blue\tshirt red\n"
                                                      "Staff/cid\t*\tcook\t0.8\tround blue\tshirt red blue\n"
                                                      "Staff/cid\t2\tcook\t\tround red\n",
                                                      People));
    source.Bake();
    const auto figure = [&](const std::string& path)
    { return nlohmann::json::parse(source.Read("out/Figures/Staff/" + path + ".json")); };

    const auto ann = figure("1/ann"), bob = figure("1/bob"), cid = figure("1/cid");
    EXPECT_EQ(ann, bob);
    EXPECT_EQ(ann["parts"]["torso"], cid["parts"]["torso"]);
    // The torsos are equal because both shirts are red. Cid's second colour is blue, however, and
    // that piece is on the head.
    EXPECT_NE(ann["parts"]["head"], cid["parts"]["head"]);
    EXPECT_EQ(cid["scale"], 0.8);
    EXPECT_EQ(Baked(source, "1", ann["parts"]["torso"]["sprite"]).pixel, Red);
    EXPECT_EQ(Baked(source, "2", figure("2/ann")["parts"]["torso"]["sprite"]).pixel, Blue); // dressed for the country
    EXPECT_FALSE(figure("2/cid")["parts"].contains("torso")); // has a line of its own there
}

TEST(Bake, TextsAreJoinedAndFontsCutToThem)
{
    Source source;
    // The doubled braces are for fmt and become {0} in the file. The line that begins with # is a
    // note and doesn't reach the result.
    source.Write("in/Texts/B.tsv",
                 fmt::format("{}# a note\nb\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\n", Languages));
    // The rows are ordered by key and not by file: a from C.tsv comes before b from B.tsv, below a
    // single header.
    source.Write("in/Texts/C.tsv", fmt::format("{}a\t1\t2\t3\t龘\t5\t6\t7\t8\n", Languages));
    // Two rows with the same name make one font of two files, listed in the order of the rows. The
    // second row also asks for a whole set of common characters.
    source.Write("in/Font/fonts.tsv", "font\tfamily\tstyle\tcommon characters\n"
                                      "Main\tDosis\tExtraBold\t\nMain\tNoto Sans CJK JP\tBold\tEUC-JP\n");
    // Names in the settings count as texts too, since the game shows them.
    source.Write("in/Config/Rivals.json", R"(["婷婷"])");
    source.Bake();

    EXPECT_EQ(source.Read("out/CSV/Common/Language.csv"),
              fmt::format("{}a\t1\t2\t3\t龘\t5\t6\t7\t8\nb\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\t{{0}}\n",
                          Languages));
    EXPECT_EQ(source.Read("out/Font/Main.font"), "Dosis-ExtraBold.otf\nNotoSansCJKJP-Bold.otf\n");
    EXPECT_TRUE(engine::FontFile(source.path / "out/Font/Dosis-ExtraBold.otf").Has(U'é'));
    const engine::FontFile noto(source.path / "out/Font/NotoSansCJKJP-Bold.otf");
    EXPECT_TRUE(noto.Has(U'龘')); // only because a text has it
    EXPECT_TRUE(noto.Has(U'婷')); // only because somebody is called so
    EXPECT_TRUE(noto.Has(U'花')); // for names
    // Neither a text nor a name nor the common set has this character, which shows that the font
    // was really cut.
    EXPECT_FALSE(noto.Has(U'囧'));
}

TEST(Bake, OnlyWhatChangedIsMadeAgain)
{
    Source source;
    source.Write("in/Prefabs/View/A.xml", "<a/>");
    source.Write("in/Prefabs/View/B.xml", "<b/>");
    source.Bake();
    // The time of writing tells whether a file was made again; its content would be the same
    // either way.
    const auto made = [&](const char* file) { return bake::fs::last_write_time(source.path / "out" / file); };
    const auto texts = made("CSV/Common/Language.csv"), page = made("Atlas/common/kit-0.qoi");
    const auto view = made("Prefabs/View/A.xml");

    source.Write("in/Prefabs/View/A.xml", "<a>new</a>");
    // What has left the input must leave the output as well, or the game would go on finding it.
    bake::fs::remove(source.path / "in/Prefabs/View/B.xml");
    source.Bake();
    EXPECT_EQ(source.Read("out/Prefabs/View/A.xml"), "<a>new</a>");
    EXPECT_FALSE(bake::fs::exists(source.path / "out/Prefabs/View/B.xml"));
    EXPECT_GT(made("Prefabs/View/A.xml"), view);
    // Texts and pages don't depend on the changed view, so even their times are as before.
    EXPECT_EQ(made("CSV/Common/Language.csv"), texts);
    EXPECT_EQ(made("Atlas/common/kit-0.qoi"), page);
}

TEST(Bake, AChangeIsDrawnWhereverItIsSeenAndNothingElseIs)
{
    Source source;
    // These heads have a fixed colour and no class, which keeps them apart from changes to the
    // style sheets.
    const auto paint = [&](const char* file, const char* colour)
    { source.Write(file, Drawing(fmt::format(R"(<g id="head"><path fill="{}" d="M4 2H12V6H4Z"/></g>)", colour))); };
    paint("in/Atlas/1/Kit/sign.svg", "#FF0000");
    paint("in/Figures/people/skin/round.svg", "#000000");
    source.Write("in/Figures/people.tsv", fmt::format("{}Staff/ann\t*\tcook\t\tround\n", People));
    source.Write("in/Atlas/1/Small/names.tsv", "sprite\tdrawing\nicon\tKit/box\n");
    // The list of known pictures lives inside the lambda and lasts from call to call; mutable
    // allows it to change.
    auto drawnAnew = [&, known = std::map<bake::fs::path, bake::fs::file_time_type>()]() mutable
    {
        source.Bake();
        // Hands the old list over and starts an empty one. A picture counts as drawn when its path
        // and time together aren't in the old list: new and rewritten files count, untouched and
        // removed ones don't.
        const auto before = std::exchange(known, {});
        for (const auto& entry : bake::fs::directory_iterator(source.path / "out/.made/pictures"))
            known[entry.path()] = entry.last_write_time();
        return std::ranges::count_if(known, [&](const auto& picture)
                                     { return std::ranges::find(before, picture) == before.end(); });
    };
    // Box, icon, sign and head. The two countries still look the same and add nothing.
    EXPECT_EQ(drawnAnew(), 4); // the icon is half as fine as the box

    paint("in/Atlas/1/Kit/sign.svg", "#0000FF");
    EXPECT_EQ(drawnAnew(), 1);
    EXPECT_EQ(Baked(source, "1", "sign").pixel, Blue);

    source.Write("in/themes/2.css", ".wall { fill: #0000FF }");
    // Box and icon are drawn once more in blue for country 2. Sign and head have no "wall" and are
    // left alone, and country 1 keeps its red pictures.
    EXPECT_EQ(drawnAnew(), 2);
    for (const auto* name : {"box", "icon"})
    {
        EXPECT_EQ(Baked(source, "1", name).pixel, Red) << name;
        EXPECT_EQ(Baked(source, "2", name).pixel, Blue) << name;
    }

    paint("in/Figures/people/skin/round.svg", "#FF0000");
    EXPECT_EQ(drawnAnew(), 1);
    EXPECT_EQ(Baked(source, "1", "head/1").pixel, Red);
}

TEST(Bake, FaultsNameFileAndLine)
{
    struct Case
    {
        // The file below "in", its whole text, and a piece that the fault must contain.
        std::string file, text, fault;
    };
    const auto texts = [](std::string_view line) { return std::string(Languages) + std::string(line); };
    const Case cases[] = {
        {"Atlas/1/Kit/a.svg", "<svg>\n<g></svg>", "Atlas/1/Kit/a.svg:2: "},
        {"Atlas/1/Kit/a.svg", Drawing("<path fill=\"#123456\" d=\"M0 0H9V9Z\"/>"),
         "a.svg:2: #123456 is not in the palette"},
        {"Atlas/1/Kit/a.svg", Drawing(""), "a.svg:1: it shows nothing"},
        {"Atlas/1/Kit/names.tsv", "sprite\tdrawing\n\nnew\told\n", "names.tsv:3: there is no drawing \"old\""},
        {"Atlas/1/Kit/names.tsv", "sprite\tdrawing\tscale\nnew\tbox\t1,5\n", "names.tsv:2: a scale is a number"},
        {"Texture/a.svg", Drawing(Box, "data-backdrop=\"b\""), "Texture/a.svg:1: there is no drawing \"b\""},
        {"themes/2.css", "\n.wal { fill: #FF0000 }", "themes/2.css:2: no drawing has the class \"wal\""},
        {"themes/2.css", ".wall { fill: #FF0000 }\n.wall {", "themes/2.css:2: expected"},
        {"themes/2.css", ".wall { fil: #FF0000 }", "themes/2.css:1: a shape has no \"fil\""},
        {"Figures/people.tsv", std::string(People) + "Staff/ann\t*\tcook\t\tsquare\n",
         "people.tsv:2: there is no drawing \"square\""},
        {"Figures/people.tsv", std::string(People) + "Staff/ann\t*\tclown\n", "people.tsv:2: expected a figure"},
        {"Texts/B.tsv", "key\tEnglish\n", "Texts/B.tsv:1: has other columns than All.tsv"},
        {"Texts/B.tsv", texts("a\t1\t2\t\t4\t5\t6\t7\t8\n"), "Texts/B.tsv:2: \"a\" has no text under French"},
        {"Texts/B.tsv", texts("a\t{0}\t2\t3\t4\t5\t6\t7\t8\n"), "Texts/B.tsv:2: \"a\" has other {n} in Chinese"},
        {"Texts/B.tsv", texts("a\t1\t2\t3\t4\t5\t6\t7\t8\na\t1\t2\t3\t4\t5\t6\t7\t8\n"),
         "Texts/B.tsv:3: \"a\" stands twice"},
        {"Font/fonts.tsv", "font\tfamily\tstyle\tcommon characters\nMain\tNo Such Font\tBold\n",
         "fonts.tsv:2: the font No Such Font"},
    };
    for (const auto& [file, text, fault] : cases)
    {
        // A new folder for each case, in which this one file is the only thing wrong; several of
        // them replace a file that Source wrote.
        Source source;
        source.Write("in/" + file, text);
        // Looks for a part of the message, so a case can leave out the folders or the end. A build
        // without a fault gives an empty text and fails here too.
        EXPECT_NE(source.Fault().find(fault), std::string::npos) << fault << " <- " << source.Fault();
    }
}

} // namespace
