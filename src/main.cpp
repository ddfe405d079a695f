// The game in a window of the desktop.
#include <filesystem>
#include <string_view>
#include <vector>

#include <fmt/format.h>

#include "engine/app/Window.h"
#include "engine/services/Device.h"
#include "engine/services/Store.h"
#include "game/maps/StartGame.h"

namespace
{

constexpr std::string_view help = R"(Sunny Corner: a tall building full of food.
  --save FOLDER   keeps the saved game there (made if missing)
  --help          shows this text
)";

constexpr std::string_view withoutScreen = "Sunny Corner needs a screen, and there is none. \"build/drive --save "
                                           "FOLDER\" plays it without one, and its command "
                                           "\"shot FILE.png\" writes a picture.";

} // namespace

int main(int argc, char** argv)
{
    // The views point into argv, so no argument is copied, and argv[0] is left out.
    const std::vector<std::string_view> options(argv + 1, argv + argc);
    std::filesystem::path folder;
    if (options.size() == 2 && options[0] == "--save")
        folder = options[1];
    else if (!options.empty())
    {
        // The text also answers a wrong call, but the exit code tells them apart: a lone "--help"
        // succeeds, while "--save" without a folder, or a third argument, fails.
        fmt::print("{}", help);
        return options.size() == 1 && options[0] == "--help" ? EXIT_SUCCESS : EXIT_FAILURE;
    }

    try
    {
        game::NameProgram();
        // Opening comes before the window, so that a folder that can't be used ends the program
        // with a line on stderr and no window. An empty folder name, as from --save "", leads to
        // the default folder just as no option does.
        engine::Store::Instance().OpenAlone(folder.empty() ? engine::Device::Instance().DefaultDataFolder() : folder);
    }
    catch (const std::exception& fault)
    {
        fmt::print(stderr, "The saved game cannot be used: {}\n", fault.what());
        return EXIT_FAILURE;
    }
    return engine::RunInWindow({.title = "Sunny Corner",
                                .iconAtlas = "ProgramAtlas",
                                .icon = "icon",
                                .withoutScreen = std::string(withoutScreen)},
                               game::StartGame);
}
