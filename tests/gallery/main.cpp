// The gallery in a window, or as one picture with all of its sheets side by side; or a single template, so that a
// screen can be judged by eye before it has code.
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <set>
#include <stdexcept>
#include <string_view>
#include <vector>

#include <SDL_image.h>

#include "engine/app/Session.h"
#include "engine/app/Window.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/draw/Graphics.h"
#include "engine/services/Content.h"
#include "Gallery.h"
#include "Paths.h"

namespace
{

constexpr std::string_view usage =
    R"(usage: gallery [--template FILE.xml] [--content FOLDER] [--shot PICTURE.png [WIDTH HEIGHT]]
       gallery --path FILE.xml PATH.json | --markers PATH.json FILE.xml
  --template  shows this template alone, in front of a building; what doesn't exist yet is named and left out
  --content   a folder that "bake" has made, in place of the game's own
  --shot      writes a picture instead of opening a window; ends with 1 when something is missing in it
  --path      writes a path through the nodes of a template, for those who walk along one
  --markers   writes a template with a marker at each point of a path
)";

// What the command line asks for. Without any words it means the whole gallery in a window.
struct Options
{
    std::function<void()> show = gallery::Show;
    std::string picture; // none: a window
    int width = 1080, height = 1920;
};

// Accepts whole numbers from 1 to 4000. "0", "4001" and "wide" throw, and main answers with the
// usage.
int Pixels(std::string_view text)
{
    const auto value = engine::ParseNumber<int>(text);
    if (!value || *value < 1 || *value > 4000)
        throw std::invalid_argument(fmt::format("'{}' is no size of a picture", text));
    return *value;
}

// Takes the words from the front until none are left. Options may come in any order, and when one
// is repeated the last one counts.
Options Read(std::deque<std::string> words)
{
    Options options;
    // Copies the word before removing it. An option at the end without its value throws here
    // instead of reading from an empty list.
    const auto next = [&words]
    {
        if (words.empty())
            throw std::invalid_argument("something is missing");
        const auto word = words.front();
        words.pop_front();
        return word;
    };
    while (!words.empty())
    {
        const auto option = next();
        // The file name is taken now, but the template is made later, when the world is ready for
        // it. The content folder, in contrast, is set at once.
        if (option == "--template")
            options.show = [file = next()] { gallery::ShowTemplate(file); };
        else if (option == "--content")
            engine::Content::Instance().SetRoot(std::filesystem::absolute(next()));
        else if (option == "--shot")
            options.picture = next();
        else
            throw std::invalid_argument(fmt::format("'{}' is no option", option));
        // The size may be left out, and a next word that begins with "--" is taken as another
        // option. Once a width is given the height must follow: "--shot a.png 800" throws.
        if (option == "--shot" && !words.empty() && !words.front().starts_with("--"))
        {
            options.width = Pixels(next());
            options.height = Pixels(next());
        }
    }
    return options;
}

// Draws the sheets one after the other with the same graphics and copies each into its column of
// one wide picture.
void Shoot(const Options& options)
{
    const auto [show, file, width, height] = options;
    auto& screen = engine::Screen::Current();
    // The size is set before the session and the sheets are made, so that they are laid out for
    // the picture from the start.
    screen.width = width;
    screen.height = height;
    engine::Session session([] {});
    show();
    engine::Graphics graphics(width, height);
    const int count = gallery::SheetCount();
    // Nine sheets of 1080 make a picture 9720 wide. If it can't be made the pointer is null, which
    // is noticed before saving.
    const engine::Graphics::Picture all(
        SDL_CreateRGBSurfaceWithFormat(0, width * count, height, 32, SDL_PIXELFORMAT_ARGB8888));
    for (int sheet = 0; sheet < count; ++sheet)
    {
        gallery::TurnTo(sheet);
        // 25 steps of 0.04 make one second for each sheet. Time runs on from sheet to sheet, so
        // later ones have been moving for longer.
        for (int frame = 0; frame < 25; ++frame) // all is in motion
            session.Step(0.04f);
        engine::DrawList list;
        list.Collect(engine::World::Instance().Root(), graphics.View());
        const auto picture = graphics.Take(list);
        SDL_Rect place{sheet * width, 0, width, height};
        // Pixels are copied as they are, with their alpha, instead of being blended with the empty
        // picture below.
        SDL_SetSurfaceBlendMode(picture.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(picture.get(), nullptr, all.get(), &place);
    }
    // The null check comes first, so IMG_SavePNG isn't called without a picture.
    if (!all || IMG_SavePNG(all.get(), file.c_str()) != 0)
        throw std::runtime_error(fmt::format("{} cannot be written: {}", file, SDL_GetError()));
}

} // namespace

int main(int argc, char** argv)
{
    // The two conversions need no world and no window, so they are done before the options are
    // read. With another number of words they fall through to Read, which doesn't know them and
    // throws.
    if (const std::vector<std::string> words(argv + 1, argv + argc);
        words.size() == 3 && (words[0] == "--path" || words[0] == "--markers"))
    {
        const auto write = words[0] == "--path" ? gallery::WritePath : gallery::WriteMarkers;
        return engine::Contain("gallery", words[0], [&] { write(words[1], words[2]); }) ? EXIT_SUCCESS : EXIT_FAILURE;
    }
    Options options;
    try
    {
        options = Read({argv + 1, argv + argc});
    }
    catch (const std::exception& fault)
    {
        // Only faults in the words end here with the usage. Faults while drawing are dealt with
        // further down.
        fmt::print(stderr, "{}\n{}", fault.what(), usage);
        return EXIT_FAILURE;
    }
    if (options.picture.empty())
        return engine::RunInWindow({.title = "Gallery", .withoutScreen = std::string(usage)}, options.show);

    // Whatever is missing was logged.
    bool complete = true;
    // A line that returns with each frame is printed just once, which keeps the output short.
    std::set<std::string, std::less<>> told;
    engine::SetLogListener(
        [&](engine::LogLevel level, std::string_view line)
        {
            // One error is enough to make the picture incomplete for good; lines of other levels
            // don't count.
            complete = complete && level != engine::LogLevel::Error;
            if (told.emplace(line).second)
                fmt::print(stderr, "{}\n", line);
        });
    const bool drawn = engine::Contain("gallery", "drawing", [&] { Shoot(options); });
    // A picture that was written still ends with a failure when an error was logged on the way, so
    // a script can rely on the result.
    return drawn && complete ? EXIT_SUCCESS : EXIT_FAILURE;
}
