/*
 * Turns picture files or surfaces in memory into renderer textures and limits both the upload per
 * frame and what stays held. A drawing asks For, which calls Make when the look has no texture
 * yet; Make takes a file's pixels from a future that Prepare started, whose thread runs Read.
 * EndPicture counts the frame and, after an upload, releases the textures drawn longest ago. The
 * list of living textures and the counters have no lock, so the reading thread must not touch
 * them.
 */
#include "engine/draw/Texture.h"

#include <algorithm>
#include <chrono>
#include <fstream>
#include <functional>
#include <numeric>
#include <string_view>
#include <utility>

#include <glm/common.hpp>
#include <SDL.h>
#include <SDL_image.h>

#include "engine/core/Log.h"

namespace engine
{

namespace
{

// Red lies in the lowest byte and alpha in the highest; the masks and shifts below rely on it.
constexpr auto pixelFormat = SDL_PIXELFORMAT_ABGR8888; // as pictures are stored and as renderers take them

constexpr std::size_t mostHeld = 144 << 20; // bytes in the renderer: the building and two of the pages over it
constexpr std::size_t mostMade = 8 << 20; // bytes that a frame of a window hands over, but for a single larger picture

int frames = 0; // of the window, and pictures that were taken
bool inWindow = false;
std::size_t madeBytes = 0; // in this frame

std::vector<Texture*>& Living()
{
    // The list is never destroyed, so a texture with static lifetime can still take itself out
    // while the program ends.
    static auto* living = new std::vector<Texture*>;
    return *living;
}

// The weights add up to 256, so the shift by 8 keeps the brightness within the table: white gives
// 255, pure red 255 * 77 >> 8 = 76. The table is filled once, at the first call.
std::uint32_t GrayPixel(std::uint32_t pixel)
{
    static const auto tones = []
    {
        std::array<std::uint32_t, 256> byBrightness{};
        for (std::uint32_t i = 0; i < 256; ++i)
        {
            const float bright = static_cast<float>(i) / 255;
            const auto tone = Gray({bright, bright, bright, 1});
            const auto byte = [](float share) { return static_cast<std::uint32_t>(share * 255); };
            byBrightness[i] = byte(tone.r) | byte(tone.g) << 8 | byte(tone.b) << 16;
        }
        return byBrightness;
    }();
    const auto bright = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
    return (pixel & 0xFF000000) | tones[bright];
}

void Recolor(SDL_Surface& surface, Look look)
{
    for (int y = 0; y < surface.h; ++y)
    {
        // Rows are found by the pitch, as a surface may have padding behind its last pixel.
        auto* row = reinterpret_cast<std::uint32_t*>(static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch);
        std::transform(row, row + surface.w, row, [look](std::uint32_t pixel)
                       { return look == Look::White ? pixel | 0x00FFFFFF : GrayPixel(pixel); });
    }
}

} // namespace

Color Gray(const Color& color)
{
    constexpr Vec3 dark{0.29f, 0.13f, 0.25f}, middle{0.64f, 0.58f, 0.69f}, white{1, 1, 1};
    constexpr float middleBrightness = 0.6f;
    const float bright = color.r * 0.3f + color.g * 0.59f + color.b * 0.11f;
    const auto tone = bright < middleBrightness
                          ? glm::mix(dark, middle, bright / middleBrightness)
                          : glm::mix(middle, white, (bright - middleBrightness) / (1 - middleBrightness));
    return {tone.x, tone.y, tone.z, color.a};
}

void Texture::Freer::operator()(SDL_Surface* surface) const
{
    SDL_FreeSurface(surface);
}

void Texture::Freer::operator()(SDL_Texture* texture) const
{
    SDL_DestroyTexture(texture);
}

Texture::Texture(std::filesystem::path file, Vec2 size) : file(std::move(file)), size(size)
{
    Living().push_back(this);
}

Texture::Texture(SDL_Surface* surface) : pixels(surface), failed(!surface)
{
    if (surface)
        size = {surface->w, surface->h};
    if (surface && surface->format->format != pixelFormat)
        pixels.reset(SDL_ConvertSurfaceFormat(surface, pixelFormat, 0));
    Living().push_back(this);
}

Texture::~Texture()
{
    // The futures are destroyed after this and wait for a read under way. They are declared after
    // the file and the pixels, so both still exist while that thread uses them.
    std::erase(Living(), this);
}

// A QOI file begins with its size, so that the picture itself can wait.
std::shared_ptr<Texture> Texture::Open(const std::filesystem::path& file)
{
    std::array<char, 12> header{};
    std::ifstream(file, std::ios::binary).read(header.data(), header.size());
    if (!std::string_view(header.data(), header.size()).starts_with("qoif"))
    {
        auto* read = IMG_Load(file.c_str());
        return read ? std::make_shared<Texture>(read) : nullptr;
    }
    const auto number = [&header](std::size_t at)
    {
        // The highest byte comes first: 0, 0, 1, 44 give 300. The cast keeps bytes from 128 up
        // positive where char is signed.
        return std::accumulate(&header[at], &header[at] + 4, 0.0f,
                               [](float sum, char byte) { return sum * 256 + static_cast<std::uint8_t>(byte); });
    };
    return std::make_shared<Texture>(file, Vec2(number(4), number(8)));
}

// A read under way or finished stays in its future and can serve the next Make.
void Texture::Release()
{
    for (auto& version : versions)
        version.texture.reset();
}

void Texture::ReleaseAll()
{
    for (auto* texture : Living())
        texture->Release();
}

bool Texture::InWindow()
{
    return inWindow;
}

std::size_t Texture::Held() const
{
    const auto made =
        std::ranges::count_if(versions, [](const Version& version) { return version.texture != nullptr; });
    return static_cast<std::size_t>(made) * Bytes();
}

bool Texture::IsPrepared() const
{
    const auto& coming = versions.front().coming;
    // The future is valid from Prepare until Make takes its result, so a picture already handed
    // over doesn't count. Waiting zero seconds only asks.
    return coming.valid() && coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void Texture::EndFrame(SDL_Renderer& renderer)
{
    inWindow = true;
    auto& living = Living();
    // A frame that had nothing to hand over does so with a picture that will be needed.
    const auto prepared = madeBytes == 0 ? std::ranges::find_if(living, &Texture::IsPrepared) : living.end();
    // For also marks the picture as drawn in this frame, which keeps EndPicture from releasing it
    // at once.
    if (prepared != living.end())
        (*prepared)->For(renderer, Look::Normal);
    EndPicture();
}

void Texture::EndPicture()
{
    ++frames;
    if (std::exchange(madeBytes, 0) == 0)
        return;
    auto byAge = Living();
    std::ranges::sort(byAge, {}, &Texture::lastDrawn);
    auto held =
        std::transform_reduce(byAge.begin(), byAge.end(), std::size_t{0}, std::plus(), std::mem_fn(&Texture::Held));
    for (auto* texture : byAge)
    {
        // The count has already moved on, so frames - 1 is the frame just ended. What was drawn in
        // it stays, even above the budget, and by the sorting all that follow are as recent.
        if (held <= mostHeld || texture->lastDrawn >= frames - 1)
            return;
        held -= texture->Held();
        texture->Release();
    }
}

Texture::Surface Texture::Read(Look look) const
{
    // A duplicate, so that recolouring leaves the kept pixels as they are.
    Surface read(pixels ? SDL_DuplicateSurface(pixels.get()) : IMG_Load(file.c_str()));
    if (read && read->format->format != pixelFormat)
        read.reset(SDL_ConvertSurfaceFormat(read.get(), pixelFormat, 0));
    if (!read)
        LogError("picture {} cannot be read: {}", file.string(), SDL_GetError());
    else if (look == Look::Gray || look == Look::White)
        Recolor(*read, look);
    return read;
}

Texture::Surface Texture::Part(const Rect& part) const
{
    const auto whole = Read(Look::Normal);
    const SDL_Rect from{int(part.left), int(part.bottom), int(part.Width()), int(part.Height())};
    Surface copy(whole ? SDL_CreateRGBSurfaceWithFormat(0, from.w, from.h, 32, pixelFormat) : nullptr);
    if (copy)
    {
        // Without blending, alpha is copied along with the colours instead of being mixed into the
        // empty surface.
        SDL_SetSurfaceBlendMode(whole.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(whole.get(), &from, copy.get(), nullptr);
    }
    return copy;
}

void Texture::Prepare(Look look)
{
    auto& [coming, texture] = VersionOf(look);
    if (pixels || failed || texture || coming.valid())
        return;
    coming = std::async(std::launch::async,
                        [this, look]
                        {
                            auto read = Read(look);
                            SDL_TLSCleanup(); // an error text would stay behind with the thread
                            return read;
                        });
}

// Expects a look without a texture and a picture that hasn't failed, as For ensures; otherwise
// Prepare may leave no valid future to wait for.
void Texture::Make(SDL_Renderer& renderer, Look look)
{
    auto& [coming, texture] = VersionOf(look);
    Prepare(look);
    if (InWindow() && !pixels)
    {
        const bool isReady = coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        // The first picture of a frame passes at any size, later ones only within the limit: of
        // three at 1024 x 1024, 4 MiB each, two pass and the third keeps its finished read for a
        // later frame.
        const bool hasRoom = madeBytes == 0 || madeBytes + Bytes() <= mostMade;
        if (!isReady || !hasRoom)
            return;
    }

    const bool isPainted = pixels && &texture == &versions.front().texture;
    // Outside a window get waits for the thread. It also empties the future, so that after a
    // Release the file can be read again.
    const auto read = isPainted ? nullptr : pixels ? Read(look) : coming.get();
    auto* source = isPainted ? pixels.get() : read.get();
    texture.reset(source ? SDL_CreateTextureFromSurface(&renderer, source) : nullptr);
    // One failure counts for all looks: For returns null from then on and nothing is tried again.
    failed = !texture;
    if (source && failed)
        LogError("picture {} cannot be drawn: {}", file.string(), SDL_GetError());
    if (failed)
        return;
    madeBytes += Bytes();
    SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
}

SDL_Texture* Texture::For(SDL_Renderer& renderer, Look look)
{
    if (failed)
        return nullptr;
    lastDrawn = frames;
    // A texture belongs to the renderer that made it, so another renderer needs new ones.
    if (std::exchange(home, &renderer) != &renderer)
        Release();
    const auto& wanted = VersionOf(look).texture;
    if (wanted)
        Upload(*wanted);
    else
        Make(renderer, look);
    repainted.clear();

    auto* texture = wanted ? wanted.get() : versions.front().texture.get(); // a picture in colour is better than a hole
    // Normal and Light share a texture, so the mode is set at each request; draw with one before
    // asking for the other.
    if (texture)
        SDL_SetTextureBlendMode(texture, look == Look::Light ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    return texture;
}

void Texture::Upload(SDL_Texture& texture) const
{
    for (const auto& part : repainted)
    {
        const SDL_Rect rect{int(part.left), int(part.bottom), int(part.Width()), int(part.Height())};
        // With a pitch of 400, a part at left 10 and bottom 2 begins at byte 2 * 400 + 10 * 4 =
        // 840. The part must lie within the picture, as nothing clips it here.
        const auto* first = static_cast<const std::uint8_t*>(pixels->pixels) + rect.y * pixels->pitch + rect.x * 4;
        SDL_UpdateTexture(&texture, &rect, first, pixels->pitch);
    }
}

} // namespace engine
