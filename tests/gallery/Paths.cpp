/*
 * Converts between a template of marker nodes and a JSON list of points. WritePath makes the
 * template and reads the places of its nodes, and WriteMarkers prints one node per point. Both
 * read their source completely before they open the target, so a fault in the source leaves an
 * existing target as it was.
 */
#include "Paths.h"

#include <cmath>
#include <fstream>
#include <stdexcept>

#include <fmt/format.h>
#include <fmt/ostream.h>
#include <nlohmann/json.hpp>

#include "engine/core/Templates.h"

namespace gallery
{

namespace
{

// Opening empties an existing file. A target that can't be opened throws here, before anything is
// written.
std::ofstream Open(const std::filesystem::path& file)
{
    std::ofstream out(file);
    if (!out)
        throw std::runtime_error(fmt::format("{} cannot be written", file.string()));
    return out;
}

} // namespace

void WritePath(const std::filesystem::path& markers, const std::filesystem::path& path)
{
    // Holds the nodes of the template outside the world while their places are read.
    const auto home = engine::Node::Make("");
    auto name = std::filesystem::absolute(markers);
    const auto& top = engine::Templates::Instance().Instantiate(name.replace_extension().string(), *home);
    std::string points;
    for (const auto& marker : top.Children())
    {
        const auto& place = marker->Position();
        // Places are rounded to the nearest whole number, so 12.6 becomes 13. A path that goes to
        // markers and back loses its fractions.
        points += fmt::format("{}[{}, {}]", points.empty() ? "" : ", ", std::lrint(place.x), std::lrint(place.y));
    }
    auto out = Open(path);
    fmt::print(out, "{{\"PosDefineModelList\": [{}]}}\n", points);
}

void WriteMarkers(const std::filesystem::path& path, const std::filesystem::path& markers)
{
    const auto points = nlohmann::json::parse(std::ifstream(path)).at("PosDefineModelList");
    auto out = Open(markers);
    fmt::print(out, "<node>\n");
    for (const auto& point : points)
        fmt::print(out,
                   "  <node x=\"{}\" y=\"{}\"><Sprite atlas=\"CommonAtlas\" sprite=\"coin\" width=\"60\"/></node>\n",
                   point.at(0).get<double>(), point.at(1).get<double>());
    fmt::print(out, "</node>\n");
}

} // namespace gallery
