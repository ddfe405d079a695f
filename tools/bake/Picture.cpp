/*
 * Turns a cairo surface into a cut-out of RGBA pixels, and stores such cut-outs as bytes that can
 * be read back. Colours are first divided by their alpha and then spread into the transparent rim;
 * the other way round, the division would set the rim back to zero. A line of text before the QOI
 * data keeps the picture's place in the whole drawing.
 */
#include "Picture.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>
#include <memory>

#include <cairo.h>
#include <fmt/format.h>

#define QOI_IMPLEMENTATION
#include <qoi.h>

namespace bake
{
namespace
{

// Serves as a mask: a pixel passes with any alpha above zero, not just with full alpha.
constexpr std::uint32_t opaque = 0xFF000000;

std::uint32_t Straight(std::uint32_t argb)
{
    const auto alpha = argb >> 24;
    if (alpha == 0)
        return 0;
    // Adding half of alpha rounds the division: 64 at alpha 128 becomes (16320 + 64) / 128 = 128.
    // The limit keeps a channel greater than its alpha from running into the next one.
    const auto channel = [&](int shift) { return std::min(255u, ((argb >> shift & 255) * 255 + alpha / 2) / alpha); };
    // Cairo has blue in the lowest bits; red and blue change places, so that on a little-endian
    // machine the bytes lie as R, G, B, A.
    return alpha << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}

// Transparent pixels beside visible ones take their colour, so that a smoothed edge doesn't darken.
void Spread(Picture& picture)
{
    const auto before = picture.pixels;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
        {
            auto& pixel = picture.pixels[static_cast<std::size_t>(y * picture.width + x)];
            if (pixel & opaque)
                continue;
            std::array<std::uint32_t, 3> sum{};
            std::uint32_t count = 0;
            for (int v = std::max(y - 1, 0); v <= std::min(y + 1, picture.height - 1); ++v)
                for (int u = std::max(x - 1, 0); u <= std::min(x + 1, picture.width - 1); ++u)
                    if (const auto near = before[static_cast<std::size_t>(v * picture.width + u)]; near & opaque)
                    {
                        ++count;
                        for (std::size_t i = 0; i < sum.size(); ++i)
                            sum[i] += near >> 8 * i & 255;
                    }
            // The pixel gets the average colour but keeps alpha 0, so it stays invisible and
            // doesn't count for its neighbours: colour reaches just one pixel out.
            if (count)
                pixel = sum[0] / count | sum[1] / count << 8 | sum[2] / count << 16;
        }
}

} // namespace

Picture Picture::From(cairo_surface_t* surface, bool whole)
{
    cairo_surface_flush(surface);
    const int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    const auto row = [&](int y)
    {
        return reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(surface) +
                                                      y * cairo_image_surface_get_stride(surface));
    };
    // The bounds start inside out, so that without a visible pixel the left one is not below the
    // right one and the result is empty. Right and bottom lie one past the last visible pixel.
    int left = width, top = height, right = 0, bottom = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (row(y)[x] & opaque)
            {
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = y + 1;
            }
    if (whole)
        left = top = 0, right = width, bottom = height;
    if (left >= right)
        return {};

    // One transparent pixel stays around the shape: turned or scaled, its edge is still smooth.
    Picture picture{std::max(left - 1, 0), std::max(top - 1, 0), 0, 0, {}};
    // Visible columns 5 to 9 give left 5 and right 10: on a wider surface the picture starts at 4
    // and is 7 wide.
    picture.width = std::min(right + 1, width) - picture.left;
    picture.height = std::min(bottom + 1, height) - picture.top;
    for (int y = picture.top; y < picture.top + picture.height; ++y)
        std::transform(row(y) + picture.left, row(y) + picture.left + picture.width, std::back_inserter(picture.pixels),
                       Straight);
    Spread(picture);
    return picture;
}

std::string Picture::Bytes() const
{
    return fmt::format("{} {}\n{}", left, top, EncodeQoi(pixels, width, height));
}

Picture Picture::From(const std::string& bytes)
{
    Picture picture;
    int start = 0;
    qoi_desc size{};
    // The %n isn't counted in the result, so 2 means that both numbers were read; it sets where
    // the QOI data begins.
    if (std::sscanf(bytes.c_str(), "%d %d\n%n", &picture.left, &picture.top, &start) != 2)
        return {};
    // Asking for 4 channels makes each pixel fill one 32-bit value, whatever the file says, as the
    // copy below needs.
    const std::unique_ptr<void, decltype(&std::free)> read(
        qoi_decode(bytes.data() + start, static_cast<int>(bytes.size()) - start, &size, 4), std::free);
    if (!read)
        return {};
    picture.width = static_cast<int>(size.width);
    picture.height = static_cast<int>(size.height);
    const auto* first = static_cast<const std::uint32_t*>(read.get());
    picture.pixels.assign(first, first + picture.width * picture.height);
    return picture;
}

std::string EncodeQoi(const std::vector<std::uint32_t>& pixels, int width, int height)
{
    const qoi_desc size{static_cast<unsigned>(width), static_cast<unsigned>(height), 4, QOI_SRGB};
    int length = 0;
    // For a size of zero the encoder returns null and the length stays 0, which makes an empty
    // string.
    const std::unique_ptr<void, decltype(&std::free)> bytes(qoi_encode(pixels.data(), &size, &length), std::free);
    return {static_cast<const char*>(bytes.get()), static_cast<std::size_t>(length)};
}

} // namespace bake
