// Bakes the content of the game: drawings to texture pages, people to figures, fonts and texts to what the languages
// need.
//
//     bake CONTENT OUTPUT FOLDER...         makes what changed; the named folders are copied as they are
//     bake --sheet PICTURE.png NAME [ZOOM]  shows the baked sprites and figures whose path contains the name:
//                                           "1/FoodAtlas", "Director/2"
#include <cstdio>
#include <exception>

#include "Bake.h"
#include "Sheet.h"

int main(int count, char** arguments)
{
    const std::vector<std::string> words(arguments + 1, arguments + count);
    try
    {
        if (words.size() >= 3 && words[0] == "--sheet")
        {
            const auto baked = bake::ThisProgram().parent_path() / "content";
            bake::DrawSheet(baked, words[2], words.size() > 3 ? std::stod(words[3]) : 1, words[1]);
            return 0;
        }
        if (words.size() < 2)
            throw std::invalid_argument("usage: bake CONTENT OUTPUT FOLDER... | bake --sheet PICTURE.png NAME [ZOOM]");
        bake::Bake(words[0], words[1], {words.begin() + 2, words.end()});
        return 0;
    }
    catch (const std::exception& problem)
    {
        std::fprintf(stderr, "%s\n", problem.what());
        return 1;
    }
}
