// A piece of a texture and where it lies, and how to hand it to the draw list.
#pragma once

#include <span>

#include <SDL_render.h>

#include "engine/core/Math.h"

namespace engine
{

struct Patch
{
    Rect place;   // where y points down, its top is the smaller number
    Rect texture; // 0 to 1; its bottom is what lies at the place's bottom

    bool IsEmpty() const { return place.Width() <= 0 || place.Height() <= 0; }

    // What is left of it inside a window.
    Patch Cut(const Rect& window) const;

    // The matrix leads from its place to the pixels.
    void Write(std::span<SDL_Vertex> quad, const Affine& matrix, const SDL_Color& color) const;
};

} // namespace engine
