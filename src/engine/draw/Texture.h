// A picture that can be drawn. Its pixels are read when it is first drawn, and its looks are made when first needed.
#pragma once

#include <array>
#include <filesystem>
#include <future>
#include <memory>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

namespace engine
{

// Gray: colours taken out. White: solid white with the picture's alpha. Light: added to what lies below.
NAMED_ENUM(Look, Normal, Gray, White, Light)

class Texture
{
public:
    Texture(std::filesystem::path file, Vec2 size); // size in pixels
    explicit Texture(SDL_Surface* surface);         // takes it over; null is a picture that cannot be had
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    Vec2 Size() const { return size; } // pixels

    // The renderer's texture for a look, ready to be drawn with it; null when the picture cannot be had (logged once).
    SDL_Texture* For(SDL_Renderer& renderer, Look look);

    // Reads the file on another thread, so that the first drawing has not to wait for it. Only while something is
    // drawn.
    void Prepare();

    // For pictures that are painted on while they are in use: the pixels, and a notice of what was changed in them.
    SDL_Surface* Pixels() { return pixels.get(); }
    void Repainted(const Rect& part) { repainted.push_back(part); } // pixels, y down

    // Frees what the renderer holds; the next drawing makes it anew. Must have happened to all textures when a renderer
    // is closed.
    void Release();
    static void ReleaseAll();
    static void EndFrame(); // releases what has not been drawn for a minute, such as the pages of a country left behind

private:
    struct Freer
    {
        void operator()(SDL_Surface* surface) const;
        void operator()(SDL_Texture* texture) const;
    };
    using Surface = std::unique_ptr<SDL_Surface, Freer>;

    Surface Read() const;
    void Upload(SDL_Texture& texture) const;
    SDL_Texture* Make(SDL_Renderer& renderer, Look look);

    std::filesystem::path file;
    Vec2 size{0, 0};
    Surface pixels; // kept only for pictures without a file
    std::future<Surface> prepared;
    std::array<std::unique_ptr<SDL_Texture, Freer>, 3> made; // Light shares Normal's
    SDL_Renderer* home = nullptr;                            // for which they were made
    std::vector<Rect> repainted;
    int lastDrawn = 0; // frame
    bool failed = false;
};

} // namespace engine
