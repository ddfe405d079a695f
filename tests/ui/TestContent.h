// What the tests of this program find in the content. It is read once a process, whichever test comes first.
#pragma once

#include "engine/Folder.h"
#include "engine/services/Content.h"

namespace game
{

// Being inline, this is one variable however many files include it, and its initializer does the
// work before the tests use the content.
inline const bool testContentIsReady = []
{
    // Static, so that the files stay until the process ends.
    static const Folder folder;
    // Columns are parted by tabs here, by commas in the tables below. The Japanese texts take
    // their arguments in another order or leave some out, and "Broken" asks for an argument 9.
    folder.Write("CSV/Common/Language.csv", "key\tEnglish\tJapanese\n"
                                            "Plain\tHello\tKonnichiwa\n"
                                            "Split/Form\t{0} of {1}, {{ok}}\t{1}/{0}\n"
                                            "Split/Next_time\tNext in {0}\tAto {0}\n"
                                            "Split/Time\t{0}d {1}h {2}m {3}s\t{0}\n"
                                            "Broken\t{9}\t{9}\n"
                                            "2_sushi\tSushi!\tSushi\n"
                                            "2_jack\tJack\tJakku\n"
                                            "3_101\tThe boss\tBosu\n"
                                            "Diamond\tDiamonds\tDaiya\n");
    // Ties the files together: business 10 on map 2 has the resources sushi and jack, whose texts
    // stand above as 2_sushi and 2_jack.
    folder.Write("CSV/2/Business_To_Food.csv",
                 "business_id,food_id,food_resource,manager_resource\ni,i,t,t\n10,1,sushi,jack\n");
    folder.Write("CSV/1/Manager_basic_Data.csv", "manager_id,effect_target\nt,i\n101,-1\n310,10\n");
    folder.Write(
        "Config/TweenCurves.json",
        R"({"Bomb": {"keys": [[0, 0], [1, 1]]}, "ReverseBomb": {"keys": [[0, 0], [1, 1]]}, "Line": {"keys": [[0, 0], [1, 1]]}})");
    // Two sprites of 10 by 10 fill the page of 20 by 10 side by side.
    folder.Write("Atlas/1/index.txt", "page\tpage.png\t20\t10\natlas\tFilterSpriteAtlas\n"
                                      "sprite\tcoin\t0\t0\t0\t10\t10\t1\t10\t10\t0\t0\t0\t0\t0\t0\n"
                                      "sprite\tdoge\t0\t10\t0\t10\t10\t1\t10\t10\t0\t0\t0\t0\t0\t0\n");
    folder.Write("Font/Main.font", "/usr/share/fonts/opentype/dosis/Dosis-ExtraBold.otf\n");
    // Comes last, when all files are there to be found.
    engine::Content::Instance().SetRoot(folder.path);
    return true;
}();

} // namespace game
