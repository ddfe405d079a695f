// Bakes the content of the game: drawings to texture pages, people to figures, fonts and texts to what the languages
// need.
//
//     bake CONTENT OUTPUT FOLDER...        makes what changed; the named folders are copied as they are
//     bake --sheet PICTURE.png NAME [ZOOM]  shows the baked sprites whose path contains the name: "1/FoodAtlas"
#include <cstdio>
#include <exception>

#include "Atlases.h"
#include "Fonts.h"
#include "People.h"
#include "Sheet.h"
#include "Steps.h"
#include "Texts.h"

namespace bake
{
namespace
{

void CopyFolder(const fs::path& content, const fs::path& folder, Output& output)
{
    if (fs::exists(content / folder))
        for (const auto& entry : fs::recursive_directory_iterator(content / folder))
            if (entry.is_regular_file())
                output.Write(fs::relative(entry.path(), content), ReadText(entry.path()));
    output.RemoveOthers(folder);
}

void BakeDrawings(const fs::path& content, Output& output)
{
    const Library library(content);
    Studio studio;
    std::vector<Theme> themes;
    for (const std::string folder : {"1", "2", "3", "4"})
        themes.push_back({folder, library.Colours(folder), {}});
    CollectSprites(library, studio, themes);
    People people(library, studio, themes);
    studio.Draw();
    people.Finish(themes, output);
    CopyFolder(content, "Figures/rigs", output);
    output.RemoveOthers("Figures");
    WriteAtlases(library, studio, themes, output);
}

void Bake(const fs::path& content, const fs::path& folder, const std::vector<std::string>& copied)
{
    Steps steps(content, folder);
    Output output(folder);
    steps.Run("texts", {"Texts", "Font"}, [&] { CutFonts(content, JoinTexts(content, output), output); });
    steps.Run("drawings", {"Atlas", "Figures", "themes"}, [&] { BakeDrawings(content, output); });
    for (const auto& name : copied)
        steps.Run(name, {name}, [&] { CopyFolder(content, name, output); });
}

} // namespace
} // namespace bake

int main(int count, char** arguments)
{
    const std::vector<std::string> words(arguments + 1, arguments + count);
    try
    {
        if (words.size() >= 3 && words[0] == "--sheet")
        {
            const auto baked = bake::fs::read_symlink("/proc/self/exe").parent_path() / "content";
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
