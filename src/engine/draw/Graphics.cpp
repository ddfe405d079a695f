/*
 * Opens SDL's renderer for a window or for a surface in memory and sends draw lists through it.
 * Draw and Take both begin with Render; Draw then presents the frame, whereas Take reads the
 * samples back and Reduced averages them into the finished picture, which Save writes as a PNG.
 * View tells both ways how many samples belong to a pixel. Textures belong to a renderer, so its
 * deleter releases them first, also when Handle opens a new one.
 */
#include "engine/draw/Graphics.h"

#include <stdexcept>

#include <SDL.h>
#include <SDL_image.h>

#include "engine/core/Log.h"

namespace engine
{

namespace
{

constexpr auto pixelFormat = SDL_PIXELFORMAT_ARGB8888;

// Without a graphics processor turned pictures get rough edges, so a picture in memory is drawn at twice its size.
constexpr int memoryDetail = 2;

template <class T> T* Made(T* thing)
{
    if (!thing)
        throw std::runtime_error(std::string("no graphics: ") + SDL_GetError());
    return thing;
}

SDL_Renderer* OpenRenderer(SDL_Window& window)
{
    if (auto* renderer = SDL_CreateRenderer(&window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC))
        return renderer;
    LogInfo("drawing without a graphics processor: {}", SDL_GetError());
    return Made(SDL_CreateRenderer(&window, -1, SDL_RENDERER_SOFTWARE));
}

// Each pixel is the mean of a square of samples.
Graphics::Picture Reduced(const SDL_Surface& samples, int detail)
{
    Graphics::Picture picture(
        Made(SDL_CreateRGBSurfaceWithFormat(0, samples.w / detail, samples.h / detail, 32, pixelFormat)));
    const auto* from = static_cast<const Uint8*>(samples.pixels);
    auto* to = static_cast<Uint8*>(picture->pixels);
    for (int y = 0; y < picture->h; ++y)
    {
        for (int x = 0; x < picture->w * 4; ++x)
        {
            // Half the divisor is added first, so that the whole-number division rounds to the
            // nearest: samples 1, 1, 2, 2 give (2 + 6) / 4 = 2, not 1.
            int sum = detail * detail / 2;
            for (int row = 0; row < detail; ++row)
            {
                // x counts bytes, not pixels: x / 4 is the pixel and x % 4 its channel. With a
                // detail of 2, x = 5 leads to channel 1 of the sample in column 2.
                const auto* sample = from + (y * detail + row) * samples.pitch + x / 4 * detail * 4 + x % 4;
                for (int column = 0; column < detail; ++column)
                    sum += sample[column * 4];
            }
            to[y * picture->pitch + x] = static_cast<Uint8>(sum / (detail * detail));
        }
    }
    return picture;
}

} // namespace

void Graphics::Closer::operator()(SDL_Renderer* closed) const
{
    Texture::ReleaseAll();
    SDL_DestroyRenderer(closed);
}

Graphics::Graphics(SDL_Window& window) : renderer(OpenRenderer(window)) {}

// The surface must be made before the renderer that draws into it and must outlive it; the order
// of the fields in the class sees to both.
Graphics::Graphics(int width, int height)
    : memory(Made(SDL_CreateRGBSurfaceWithFormat(0, width * memoryDetail, height * memoryDetail, 32, pixelFormat))),
      renderer(Made(SDL_CreateSoftwareRenderer(memory.get())))
{
}

Graphics::~Graphics() = default;

Screen Graphics::View() const
{
    Screen view;
    SDL_GetRendererOutputSize(renderer.get(), &view.width, &view.height);
    view.detail = memory ? memoryDetail : 1;
    view.width /= view.detail;
    view.height /= view.detail;
    return view;
}

void Graphics::Render(DrawList& list)
{
    const auto detail = static_cast<float>(View().detail);
    SDL_RenderSetScale(renderer.get(), detail, detail);
    SDL_SetRenderDrawColor(renderer.get(), 0, 0, 0, 255);
    SDL_RenderClear(renderer.get());
    list.Render(*renderer);
}

std::uint64_t Graphics::Draw(DrawList& list)
{
    Render(list);
    // SDL may collect draw commands; without the flush the time could be taken before they are
    // carried out.
    SDL_RenderFlush(renderer.get());
    const auto drawn = SDL_GetPerformanceCounter();
    SDL_RenderPresent(renderer.get());
    Texture::EndFrame(*renderer);
    return drawn;
}

void Graphics::Handle(const SDL_Event& event)
{
    auto* window = event.type == SDL_RENDER_DEVICE_RESET ? SDL_RenderGetWindow(renderer.get()) : nullptr;
    if (!window)
        return;
    renderer = nullptr; // before its window gets another one
    renderer.reset(OpenRenderer(*window));
}

Graphics::Picture Graphics::Take(DrawList& list)
{
    Render(list);
    const auto view = View();
    const Picture samples(
        Made(SDL_CreateRGBSurfaceWithFormat(0, view.width * view.detail, view.height * view.detail, 32, pixelFormat)));
    // Read before anything is presented, since the back buffer's content is not to be relied on
    // after that.
    SDL_RenderReadPixels(renderer.get(), nullptr, pixelFormat, samples->pixels, samples->pitch);
    Texture::EndPicture();
    return Reduced(*samples, view.detail);
}

void Graphics::Save(DrawList& list, const std::filesystem::path& png)
{
    if (IMG_SavePNG(Take(list).get(), png.c_str()) != 0)
        throw std::runtime_error("cannot write " + png.string() + ": " + SDL_GetError());
}

} // namespace engine
