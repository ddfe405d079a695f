/*
 * Parses an SVG once to check it and to collect what others ask about, and keeps its text. Draw
 * hands that text with a stylesheet to librsvg, which paints it on a cairo context. Both report
 * through Complain, which turns a byte offset in the kept text into a line.
 */
#include "Drawing.h"

#include <charconv>
#include <memory>

#include <fmt/format.h>
#include <librsvg/rsvg.h>
#include <pugixml.hpp>

#include "engine/core/Text.h"

namespace bake
{
namespace
{

struct Unref
{
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(GError* error) const { g_error_free(error); }
};

// "0 -8 120 168" or "44,44,44,52"; false unless every part is a number.
template <std::size_t Count> bool ReadNumbers(std::string_view text, std::array<double, Count>& numbers)
{
    for (auto& number : numbers)
    {
        // The min guards against npos when nothing but separators is left; from_chars then fails
        // on the empty text, which is how too few numbers are noticed. Too many leave a rest, and
        // the final test for an empty text gives false.
        text.remove_prefix(std::min(text.find_first_not_of(", "), text.size()));
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc{})
            return false;
        text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    }
    return text.empty();
}

} // namespace

Drawing::Drawing(const fs::path& file, const Palette& palette) : file(file), text(ReadText(file))
{
    pugi::xml_document document;
    if (const auto result = document.load_string(text.c_str()); !result)
        Complain(static_cast<std::size_t>(result.offset), result.description());
    const auto root = document.document_element();
    std::array<double, 4> box{};
    // A missing viewBox reads as an empty text in pugixml and so fails here as well.
    if (std::string_view(root.name()) != "svg" || !ReadNumbers(root.attribute("viewBox").value(), box))
        Complain(0, "expected an <svg> with a viewBox");
    viewBox = {box[0], box[1], box[2], box[3]};
    if (const auto edges = root.attribute("data-slice"); edges && !ReadNumbers(edges.value(), slice))
        Complain(0, "data-slice holds four numbers: left, top, right, bottom");
    scale = root.attribute("data-scale").as_double();
    variants = root.attribute("data-variants").value();
    onlyParts = root.attribute("data-parts");
    backdrop = root.attribute("data-backdrop").value();

    // Goes through the elements in document order, so the joints come in the order in which the
    // figure is painted.
    for (const auto& match : document.select_nodes("//*"))
    {
        const auto node = match.node();
        const auto place = static_cast<std::size_t>(node.offset_debug());
        // Colours in a style attribute would slip past the palette check below, which looks only
        // at attributes such as fill.
        if (std::string_view(node.name()) == "text" || node.attribute("style"))
            Complain(place, "a drawing has no text and no style attributes");
        for (const auto& attribute : node.attributes())
            if (IsPaint(attribute.name()) && !palette.Allows(attribute.value()))
                Complain(place, fmt::format("{} is not in the palette", attribute.value()));
        for (const auto& name : engine::Split<std::string>(node.attribute("class").value(), ' '))
            if (!name.empty())
                classes.insert(name);
        if (const auto id = node.attribute("id"))
            groups.insert(id.value());
        if (const auto pivot = node.attribute("data-pivot"); pivot && node != root)
        {
            std::array<double, 2> point{};
            if (!ReadNumbers(pivot.value(), point) || !node.attribute("id"))
                Complain(place, "a part of a figure has an id and data-pivot=\"x,y\"");
            joints.push_back({node.attribute("id").value(), node.attribute("data-parent").value(), point[0], point[1]});
        }
    }
}

void Drawing::Draw(cairo_t* context, double pixelsPerUnit, const std::string& css, const std::string& group) const
{
    GError* problem = nullptr;
    const auto check = [&]
    {
        // The unique_ptr takes the error over, so it is freed when Complain throws. Without an
        // error the pointer is still null, as the next librsvg call needs it.
        if (const std::unique_ptr<GError, Unref> error{problem})
            Complain(0, error->message);
    };
    const auto bytes = reinterpret_cast<const guint8*>(text.data());
    // Loaded anew for each call, so that no stylesheet of an earlier call is left on the handle.
    const std::unique_ptr<RsvgHandle, Unref> handle(rsvg_handle_new_from_data(bytes, text.size(), &problem));
    check();
    rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(css.data()), css.size(), &problem);
    check();
    const RsvgRectangle area{0, 0, viewBox.width * pixelsPerUnit, viewBox.height * pixelsPerUnit};
    const auto id = "#" + group;
    rsvg_handle_render_layer(handle.get(), context, group.empty() ? nullptr : id.c_str(), &area, &problem);
    check();
}

void Drawing::Complain(std::size_t place, std::string_view problem) const
{
    throw Fault(file, LineAt(text, place), problem);
}

} // namespace bake
