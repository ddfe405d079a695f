#include "engine/draw/Texture.h"

#include <algorithm>
#include <utility>

#include <SDL.h>
#include <SDL_image.h>

#include "engine/core/Log.h"

namespace engine
{

namespace
{

constexpr auto pixelFormat = SDL_PIXELFORMAT_ABGR8888; // as pictures are stored and as renderers take them

int frames = 0;

std::vector<Texture*>& Living()
{
    static auto* living = new std::vector<Texture*>;
    return *living;
}

std::uint32_t Gray(std::uint32_t pixel)
{
    const auto bright = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
    return (pixel & 0xFF000000) | bright * 0x010101;
}

void Recolor(SDL_Surface& surface, Look look)
{
    for (int y = 0; y < surface.h; ++y)
    {
        auto* row = reinterpret_cast<std::uint32_t*>(static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch);
        std::transform(row, row + surface.w, row,
                       [look](std::uint32_t pixel) { return look == Look::White ? pixel | 0x00FFFFFF : Gray(pixel); });
    }
}

} // namespace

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
    std::erase(Living(), this);
}

void Texture::Release()
{
    for (auto& texture : made)
        texture.reset();
}

void Texture::ReleaseAll()
{
    for (auto* texture : Living())
        texture->Release();
}

void Texture::EndFrame()
{
    constexpr int sweep = 600, disused = 3600; // frames
    if (++frames % sweep != 0)
        return;
    for (auto* texture : Living())
    {
        if (frames - texture->lastDrawn > disused)
            texture->Release();
    }
}

Texture::Surface Texture::Read() const
{
    Surface read(IMG_Load(file.c_str()));
    if (read && read->format->format != pixelFormat)
        read.reset(SDL_ConvertSurfaceFormat(read.get(), pixelFormat, 0));
    return read;
}

void Texture::Prepare()
{
    const bool isHere = pixels || made.front() || prepared.valid();
    if (frames > 0 && !isHere)
        prepared = std::async(std::launch::async, [this] { return Read(); });
}

SDL_Texture* Texture::Make(SDL_Renderer& renderer, Look look)
{
    Surface changed;
    if (!pixels)
        changed = prepared.valid() ? prepared.get() : Read();
    else if (look != Look::Normal)
        changed.reset(SDL_DuplicateSurface(pixels.get()));
    if (changed && look != Look::Normal)
        Recolor(*changed, look);

    auto* texture = SDL_CreateTextureFromSurface(&renderer, changed ? changed.get() : pixels.get());
    if (!texture)
    {
        LogError("picture {} cannot be drawn: {}", file.string(), SDL_GetError());
        failed = true;
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

SDL_Texture* Texture::For(SDL_Renderer& renderer, Look look)
{
    if (failed)
        return nullptr;
    lastDrawn = frames;
    if (std::exchange(home, &renderer) != &renderer)
        Release();
    auto& texture = made[look == Look::Light ? 0 : static_cast<std::size_t>(look)];
    if (!texture)
        texture.reset(Make(renderer, look));
    else
        Upload(*texture);
    repainted.clear();
    SDL_SetTextureBlendMode(texture.get(), look == Look::Light ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    return texture.get();
}

void Texture::Upload(SDL_Texture& texture) const
{
    for (const auto& part : repainted)
    {
        const SDL_Rect rect{int(part.left), int(part.bottom), int(part.Width()), int(part.Height())};
        const auto* first = static_cast<const std::uint8_t*>(pixels->pixels) + rect.y * pixels->pitch + rect.x * 4;
        SDL_UpdateTexture(&texture, &rect, first, pixels->pitch);
    }
}

} // namespace engine
