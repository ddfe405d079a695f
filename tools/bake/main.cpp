// Bakes the content of the game: drawings to texture pages, people to figures, texts and fonts to what the languages
// need.
//
//     bake CONTENT OUTPUT              bakes what changed
#include <cstdio>
#include <exception>

#include "Atlases.h"

int main(int, char** arguments)
{
    try
    {
        const bake::Library library(arguments[1]);
        bake::Output output(arguments[2]);
        bake::Studio studio;
        std::vector<bake::Theme> themes;
        for (const auto* folder : {"1", "2", "3", "4"})
            themes.push_back(
                {folder, {library.Root() / "themes" / (std::string(folder) + ".css"), library.Colours()}, {}});
        CollectSprites(library, studio, themes);
        studio.Draw();
        WriteAtlases(library, studio, themes, output);
        return 0;
    }
    catch (const std::exception& problem)
    {
        std::fprintf(stderr, "%s\n", problem.what());
        return 1;
    }
}
