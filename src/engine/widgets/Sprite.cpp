/*
 * Draws a picture of an atlas as textured patches. The setters only mark the drawing as not found,
 * and Image() searches for it when it is next asked for. Bind settles the size with its help. Fill
 * walks through the patches twice, stretched or repeated: first to count them, then to write them.
 */
#include "engine/widgets/Sprite.h"

#include <algorithm>
#include <array>

#include "engine/core/Templates.h"
#include "engine/draw/Patch.h"

namespace engine
{

namespace
{

COMPONENT(Sprite)

// Where the lines that a drawing is stretched between lie along one axis: in the drawing, and on the widget.
struct Lines
{
    // In ascending order, and at most four: both ends of the drawn part and the two borders
    // between them.
    std::array<float, 4> from{}, to{};
    std::size_t count = 0;

    // A drawing of length 100 with borders of 20, drawn in full on a widget from 0 to 200, has its
    // lines at 0, 20, 80, 100 and puts them at 0, 20, 180, 200.
    Lines(float length, float drawnFrom, float drawnTo, float lowBorder, float highBorder, float low, float high)
    {
        const float room = high - low;
        const float borders = lowBorder + highBorder;
        // Borders that don't fit shrink together: 20 and 20 in a room of 30 become 15 each, and
        // nothing is left for the middle.
        const float squeeze = borders > room ? room / borders : 1;
        const float stretch = length > borders ? (room - borders * squeeze) / (length - borders) : 0;
        const auto add = [&](float place)
        {
            from[count] = place;
            if (place <= lowBorder)
                to[count++] = low + place * squeeze;
            else if (place >= length - highBorder)
                to[count++] = high - (length - place) * squeeze;
            else
                to[count++] = low + lowBorder * squeeze + (place - lowBorder) * stretch;
        };
        add(drawnFrom);
        for (const float border : {lowBorder, length - highBorder})
        {
            // Only a border strictly inside the drawn part adds a line, so no patch is without
            // width in the drawing. Without borders a single patch remains.
            if (border > from[count - 1] && border < drawnTo)
                add(border);
        }
        add(drawnTo);
    }
};

// A part of the drawing, given in its own units.
Patch PartOf(const SpriteImage& image, const Rect& part, const Rect& place)
{
    const auto page = image.page->Size();
    const auto& pixels = image.pixels;
    const auto u = [&](float x)
    { return (pixels.left + (x - image.drawn.left) / image.drawn.Width() * pixels.Width()) / page.x; };
    // The drawing's lower edge lies at pixels.top, so v falls while y rises.
    const auto v = [&](float y)
    { return (pixels.top - (y - image.drawn.bottom) / image.drawn.Height() * pixels.Height()) / page.y; };
    return {place, {u(part.left), v(part.bottom), u(part.right), v(part.top)}};
}

template <class F> void Stretched(const SpriteImage& image, const Rect& area, const F& use)
{
    const auto& drawn = image.drawn;
    const auto& border = image.border;
    const Lines x(image.size.x, drawn.left, drawn.right, border.left, border.right, area.left, area.right);
    const Lines y(image.size.y, drawn.bottom, drawn.top, border.bottom, border.top, area.bottom, area.top);
    for (std::size_t row = 0; row + 1 < y.count; ++row)
    {
        for (std::size_t column = 0; column + 1 < x.count; ++column)
            use(PartOf(image, {x.from[column], y.from[row], x.from[column + 1], y.from[row + 1]},
                       {x.to[column], y.to[row], x.to[column + 1], y.to[row + 1]}));
    }
}

// Steps by the whole size, with the empty margin around the drawn part, so the copies keep their
// distance. Those that stick out are cut at the area.
template <class F> void Repeated(const SpriteImage& image, const Rect& area, const F& use)
{
    const auto& drawn = image.drawn;
    for (float y = area.bottom; y < area.top; y += image.size.y)
    {
        for (float x = area.left; x < area.right; x += image.size.x)
            use(PartOf(image, drawn, {x + drawn.left, y + drawn.bottom, x + drawn.right, y + drawn.top}).Cut(area));
    }
}

} // namespace

void Sprite::SetAtlas(const engine::Atlas* value)
{
    atlas = value;
    found = false;
}

void Sprite::SetSprite(std::string_view value)
{
    if (name == value)
        return;
    name = value;
    found = false;
}

const SpriteImage* Sprite::Image() const
{
    // The mark is set before the search, so a miss is remembered too and isn't searched for again
    // until atlas or name changes.
    if (!std::exchange(found, true))
        image = atlas && !name.empty() ? atlas->Find(name) : nullptr;
    return image;
}

void Sprite::SetNativeSize()
{
    if (const auto* shown = Image())
        size = shown->size;
}

void Sprite::SetFillAmount(float amount)
{
    fill = std::clamp(amount, 0.0f, 1.0f);
}

// Whether it is tiled comes along too; the fill amount stays this sprite's own.
void Sprite::CopyLook(const Sprite& other)
{
    SetAtlas(other.atlas);
    SetSprite(other.name);
    size = other.size;
    tiled = other.tiled;
    SetPivot(other.Pivot());
    SetColor(other.Color());
}

void Sprite::Bind(Fields& fields)
{
    // A side that is still zero after Widget::Bind counts as left open.
    size = {0, 0};
    Widget::Bind(fields);
    std::string atlasName;
    fields.Optional("atlas", atlasName).Optional("sprite", name);
    fields.Optional("tiled", tiled).Optional("fill", fill);
    // Follows the reading of the name, as Image() below needs both.
    if (!atlasName.empty())
        SetAtlas(Atlases::Instance().Find(atlasName));

    // What the template leaves open follows from the drawing; one that can't be stretched freely keeps its shape.
    const auto natural = Image() ? Image()->size : Vec2{100, 100};
    const bool keepsShape = !tiled && (!Image() || Image()->border == Rect{});
    // With a drawing of 100 by 50 and only a width of 200 given, the scale is 2 and the height
    // becomes 100.
    const auto scale = !keepsShape || size == Vec2{0, 0} ? 1 : std::max(size.x / natural.x, size.y / natural.y);
    size = {size.x > 0 ? size.x : natural.x * scale, size.y > 0 ? size.y : natural.y * scale};
}

// A drawing with borders gets shorter and keeps its round end; any other is cut.
Rect Sprite::Filled(Rect& area) const
{
    auto part = area;
    part.right = area.left + area.Width() * fill;
    // The area never gets narrower than both borders. With a width of 200, borders of 20 each and
    // a fill of 0.05, it becomes 40 wide, and the returned part cuts it at 10.
    if (const float borders = Image()->border.left + Image()->border.right; borders > 0)
        area.right = std::min(area.right, std::max(part.right, area.left + borders));
    return part;
}

void Sprite::Fill(const DrawContext& context, const Rect& window, engine::Look shownLook)
{
    const auto* shown = Image();
    // PartOf divides by the drawn width and height.
    if (!shown || shown->drawn.Width() <= 0 || shown->drawn.Height() <= 0)
        return;
    auto area = Area();
    // Filled may shorten the area, so this has to come before the patches are laid out.
    const auto part = fill < 1 ? Filled(area).Cut(window) : window;
    const auto visit = [&](const auto& use)
    {
        const auto cut = [&](const Patch& patch)
        {
            if (const auto left = patch.Cut(part); !left.IsEmpty())
                use(left);
        };
        if (tiled)
            Repeated(*shown, area, cut);
        else
            Stretched(*shown, area, cut);
    };

    // Both passes must meet the same patches, as each takes four entries of the span that is
    // requested for this count.
    int count = 0;
    visit([&count](const Patch&) { ++count; });
    auto quads = context.list.Quads(context, Depth(), *shown->page, shownLook, count);
    const auto color = Shade(context);
    visit(
        [&](const Patch& patch)
        {
            patch.Write(quads.first(4), context.matrix, color);
            quads = quads.subspan(4);
        });
}

} // namespace engine
