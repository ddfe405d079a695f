// The pixels of one drawing without its transparent margins: RGBA bytes, colours not multiplied by alpha.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct _cairo_surface;

namespace bake
{

struct Picture
{
    int left = 0, top = 0; // place in the whole drawing
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;

    // Takes what was drawn on a surface. `whole` keeps the margins.
    static Picture From(_cairo_surface* surface, bool whole);

    // As a file, and back; an empty picture when the file holds none.
    std::string Bytes() const;
    static Picture From(const std::string& bytes);

    bool operator==(const Picture&) const = default;
};

// The file that the game reads.
std::string EncodeQoi(const std::vector<std::uint32_t>& pixels, int width, int height);

} // namespace bake
