// A picture that can be drawn. Its pixels are read when it is first drawn, and its looks are made when first needed.
//
// A window never waits for a picture: from its second frame on, one that is still to be read shows a moment later. What
// the renderer holds stays within a budget; pictures that nobody has seen for the longest time go first.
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

// Gray: as bright as before, from dark violet over lilac to white. White: solid white with the picture's alpha. Light:
// added to what lies below.
NAMED_ENUM(Look, Normal, Gray, White, Light)

Color Gray(const Color& color);

class Texture
{
public:
    Texture(std::filesystem::path file, Vec2 size); // size in pixels
    explicit Texture(SDL_Surface* surface);         // takes it over; null is a picture that cannot be had
    ~Texture();
    static std::shared_ptr<Texture> Open(const std::filesystem::path& file); // null when there is no picture in it
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    Vec2 Size() const { return size; } // pixels

    // The renderer's texture for a look, ready to be drawn with it. Null when there is nothing to draw: the picture is
    // still to come, or it cannot be had (logged once).
    SDL_Texture* For(SDL_Renderer& renderer, Look look);

    // Reads the file on another thread, so that the picture is there when it is needed.
    void Prepare(Look look = Look::Normal);

    struct Freer
    {
        void operator()(SDL_Surface* surface) const;
        void operator()(SDL_Texture* texture) const;
    };
    using Surface = std::unique_ptr<SDL_Surface, Freer>;
    // A copy for what is not drawn by a renderer. Null when the picture cannot be had.
    Surface Part(const Rect& part) const; // pixels, y down

    // For pictures that are painted on while they are in use: the pixels, and a notice of what was changed in them.
    SDL_Surface* Pixels() { return pixels.get(); }
    void Repainted(const Rect& part) { repainted.push_back(part); } // pixels, y down

    // Frees what the renderer holds; the next drawing makes it anew. Must have happened to all textures when a renderer
    // is closed.
    void Release();
    static void ReleaseAll();

    // The end of a window's frame, and of a picture that was taken. Programs that only take pictures have no frames.
    static void EndFrame(SDL_Renderer& renderer);
    static void EndPicture();
    static bool InWindow();

private:
    struct Version
    {
        std::future<Surface> coming;
        std::unique_ptr<SDL_Texture, Freer> texture;
    };

    Version& VersionOf(Look look) { return versions[look == Look::Light ? 0 : static_cast<std::size_t>(look)]; }
    std::size_t Bytes() const { return static_cast<std::size_t>(size.x * size.y) * 4; }
    std::size_t Held() const; // bytes in the renderer
    bool IsPrepared() const;
    Surface Read(Look look) const;
    void Make(SDL_Renderer& renderer, Look look);
    void Upload(SDL_Texture& texture) const;

    std::filesystem::path file;
    Vec2 size{0, 0};
    Surface pixels;                  // kept only for pictures without a file
    std::array<Version, 3> versions; // Light shares Normal's
    SDL_Renderer* home = nullptr;    // for which they were made
    std::vector<Rect> repainted;
    int lastDrawn = 0; // frame
    bool failed = false;
};

} // namespace engine
