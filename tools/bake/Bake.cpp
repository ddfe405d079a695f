/*
 * Turns the content folder into the output folder in steps: texts with their fonts, then drawings,
 * then the folders that are only copied. Bake gives each step its source folders and its work as a
 * function, and leaves the running to Steps. Within the drawings, pictures are first ordered, then
 * drawn together, and only then used.
 */
#include "Bake.h"

#include <algorithm>

#include "Atlases.h"
#include "Fonts.h"
#include "People.h"
#include "Puppets.h"
#include "Steps.h"
#include "Texts.h"
#include "Textures.h"

namespace bake
{
namespace
{

void CopyFolder(const fs::path& content, const fs::path& folder, Output& output)
{
    // A missing folder is no fault: nothing is copied, and RemoveOthers still runs for it.
    if (fs::exists(content / folder))
        for (const auto& entry : fs::recursive_directory_iterator(content / folder))
            if (entry.is_regular_file())
                output.Write(fs::relative(entry.path(), content), ReadText(entry.path()));
    output.RemoveOthers(folder);
}

// The people on the leaderboards have names in many scripts.
std::string ReadNames(const fs::path& content)
{
    const auto names = content / "Config/Rivals.json";
    return fs::exists(names) ? ReadText(names) : std::string();
}

// A country is a stylesheet "themes/N.css"; the first is the home country.
std::vector<Theme> ReadThemes(const Library& library)
{
    std::vector<std::string> folders;
    for (const auto& entry : fs::directory_iterator(library.Root() / "themes"))
        if (entry.path().extension() == ".css")
            folders.push_back(entry.path().stem());
    // The directory is listed in no fixed order, and the first theme is the home country, so the
    // order must come from the names.
    std::ranges::sort(folders);
    std::vector<Theme> themes;
    for (const auto& folder : folders)
        themes.push_back({folder, library.Colours(folder), {}});
    return themes;
}

void BakeDrawings(const fs::path& content, Output& output)
{
    const Library library(content);
    auto themes = ReadThemes(library);
    Studio studio;
    const Textures textures(library, studio, themes);
    CollectSprites(library, studio, themes);
    People people(library, studio, themes);
    const Puppets puppets(library, studio, themes);
    studio.Draw(output);
    textures.Finish(studio, output);
    people.Finish(themes, output);
    puppets.Finish(studio, output);
    CopyFolder(content, "Figures/rigs", output);
    // Comes after the rigs are copied, since they lie in this folder too.
    output.RemoveOthers("Figures");
    WriteAtlases(library, studio, themes, output);
}

} // namespace

void Bake(const fs::path& content, const fs::path& folder, const std::vector<std::string>& copied)
{
    const Steps steps(content, folder);
    Output output(folder);
    // "Config" counts as a source here because ReadNames takes letters for the fonts from a file
    // in it.
    steps.Run("texts", {"Texts", "Font", "Config"},
              [&] { CutFonts(content, JoinTexts(content, output) + ReadNames(content), output); });
    steps.Run("drawings", {"Atlas", "Figures", "Texture", "themes"}, [&] { BakeDrawings(content, output); });
    for (const auto& name : copied)
        steps.Run(name, {name}, [&] { CopyFolder(content, name, output); });
}

} // namespace bake
