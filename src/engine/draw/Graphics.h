// Where the frames go: into a window, or into a picture in memory, for which the machine needs no screen.
#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>

#include "engine/draw/DrawList.h"
#include "engine/draw/Screen.h"

union SDL_Event;
struct SDL_Window;

namespace engine
{

class Graphics
{
public:
    explicit Graphics(SDL_Window& window); // which must outlive it
    Graphics(int width, int height);
    ~Graphics();
    Graphics(const Graphics&) = delete;
    Graphics& operator=(const Graphics&) = delete;

    // The size as it is now; a window may have changed it since the last frame.
    Screen View() const;

    // Shows a frame. Says at what time all of it was drawn, by SDL's counter: a screen that waits does so after that.
    std::uint64_t Draw(DrawList& list);

    // Must see every event: the machine may take back all that it holds for the window.
    void Handle(const SDL_Event& event);

    // A frame as it would show, with four bytes a pixel: blue, green, red, alpha.
    using Picture = Texture::Surface;
    Picture Take(DrawList& list);
    void Save(DrawList& list, const std::filesystem::path& png); // throws when the file cannot be written

private:
    struct Closer
    {
        void operator()(SDL_Renderer* renderer) const;
    };

    void Render(DrawList& list);

    Picture memory; // null for a window
    std::unique_ptr<SDL_Renderer, Closer> renderer;
};

} // namespace engine
