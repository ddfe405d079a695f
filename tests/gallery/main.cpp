// The gallery in a window, or as one picture with all of its sheets side by side.
#include <algorithm>
#include <cstdlib>
#include <optional>
#include <stdexcept>
#include <string_view>
#include <vector>

#include <SDL_image.h>

#include "engine/app/Session.h"
#include "engine/app/Window.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/draw/Graphics.h"
#include "Gallery.h"

namespace
{

constexpr std::string_view usage = "usage: gallery [--shot PICTURE.png [WIDTH HEIGHT]]\n";

std::optional<int> Pixels(std::string_view text)
{
    const auto value = engine::ParseNumber<int>(text);
    return value && *value > 0 && *value <= 4000 ? value : std::nullopt;
}

void Shoot(const char* file, int width, int height)
{
    auto& screen = engine::Screen::Current();
    screen.width = width;
    screen.height = height;
    engine::Session session(gallery::Show);
    engine::Graphics graphics(width, height);
    const int count = gallery::SheetCount();
    const engine::Graphics::Picture all(
        SDL_CreateRGBSurfaceWithFormat(0, width * count, height, 32, SDL_PIXELFORMAT_ARGB8888));
    for (int sheet = 0; sheet < count; ++sheet)
    {
        gallery::TurnTo(sheet);
        for (int frame = 0; frame < 25; ++frame) // all is in motion
            session.Step(0.04f);
        engine::DrawList list;
        list.Collect(engine::World::Instance().Root(), graphics.View());
        const auto picture = graphics.Take(list);
        SDL_Rect place{sheet * width, 0, width, height};
        SDL_SetSurfaceBlendMode(picture.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(picture.get(), nullptr, all.get(), &place);
    }
    if (!all || IMG_SavePNG(all.get(), file) != 0)
        throw std::runtime_error(fmt::format("{} cannot be written: {}", file, SDL_GetError()));
}

} // namespace

int main(int argc, char** argv)
{
    const std::vector<std::string_view> options(argv + 1, argv + argc);
    if (options.empty())
        return engine::RunInWindow({.title = "Gallery", .withoutScreen = std::string(usage)}, gallery::Show);

    const auto width = options.size() == 4 ? Pixels(options[2]) : 1080;
    const auto height = options.size() == 4 ? Pixels(options[3]) : 1920;
    if (options[0] != "--shot" || (options.size() != 2 && options.size() != 4) || !width || !height)
    {
        fmt::print(stderr, "{}", usage);
        return EXIT_FAILURE;
    }
    // Whatever is missing was logged.
    bool complete = true;
    engine::SetLogListener(
        [&complete](engine::LogLevel level, std::string_view line)
        {
            complete = complete && level != engine::LogLevel::Error;
            fmt::print(stderr, "{}\n", line);
        });
    const bool drawn = engine::Contain("gallery", "drawing", [&] { Shoot(argv[2], *width, *height); });
    return drawn && complete ? EXIT_SUCCESS : EXIT_FAILURE;
}
