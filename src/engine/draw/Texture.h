// A picture that can be drawn. Its pixels are read when it is first drawn, and its looks are made when first needed.
#pragma once

#include <array>
#include <filesystem>
#include <memory>

#include "engine/core/Math.h"

struct SDL_Surface;
struct SDL_Texture;

namespace engine
{

enum class Look
{
    Normal,
    Gray,  // colours taken out
    White, // solid white with the picture's alpha
    Light  // added to what lies below
};

class Texture
{
public:
    Texture(std::filesystem::path file, Vec2 size); // loaded when first drawn
    explicit Texture(SDL_Surface* pixels);          // takes over the pixels
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    Vec2 Size() const { return size; } // pixels

    // The renderer's texture for a look; null when the picture cannot be had (logged once).
    SDL_Texture* For(Look look);

    // Frees what the renderer holds; the next drawing makes it anew.
    void Release();

private:
    struct Freer
    {
        void operator()(SDL_Surface* surface) const;
        void operator()(SDL_Texture* texture) const;
    };
    std::unique_ptr<SDL_Surface, Freer> Read();

    std::filesystem::path file;
    Vec2 size;
    std::unique_ptr<SDL_Surface, Freer> pixels;              // kept only for pictures without a file
    std::array<std::unique_ptr<SDL_Texture, Freer>, 3> made; // Light shares Normal's
    bool failed = false;
};

} // namespace engine
