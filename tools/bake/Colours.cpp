/*
 * Reads the palette table and the stylesheets, and turns the rules back into CSS for one drawing.
 * A Palette must exist first, since the Stylesheet constructor asks it about each paint in the
 * file. Paint and Add then change the rules in memory, and For writes out those that a drawing's
 * classes need.
 */
#include "Colours.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace bake
{
namespace
{

// Comments become blanks, so that lines keep their numbers.
std::string WithoutComments(std::string text)
{
    for (auto start = text.find("/*"); start != text.npos; start = text.find("/*", start))
    {
        // For a comment that is never closed, find gives npos, the minimum is size - 2, and the
        // blanks run to the end of the text.
        const auto end = std::min(text.find("*/", start), text.size() - 2) + 2;
        std::replace_if(
            text.begin() + static_cast<std::ptrdiff_t>(start), text.begin() + static_cast<std::ptrdiff_t>(end),
            [](char c) { return c != '\n'; }, ' ');
    }
    return text;
}

} // namespace

bool IsPaint(std::string_view property)
{
    return property == "fill" || property == "stroke" || property == "stop-color" || property == "flood-color";
}

Palette::Palette(const fs::path& file)
{
    const Table table(file, {"name", "colour", "shade", "shine"});
    for (const auto& row : table.Rows())
    {
        ramps[row["name"]].colour = row["colour"];
        colours.insert(row["colour"]);
    }
    const auto named = [&](const Table::Row& row, std::string_view column)
    {
        const auto found = ramps.find(row[column]);
        if (found == ramps.end())
            row.Complain(fmt::format("no colour is named \"{}\"", row[column]));
        return found->second.colour;
    };
    // A second pass over the table, because a shade or shine may name a colour whose row comes
    // later.
    for (const auto& row : table.Rows())
    {
        auto& ramp = ramps[row["name"]];
        ramp.shade = named(row, "shade");
        ramp.shine = named(row, "shine");
    }
}

bool Palette::Allows(std::string_view paint) const
{
    return colours.contains(paint) || paint == "none" || paint.starts_with("url(#");
}

Ramp Palette::Find(std::string_view name, const Table::Row& row) const
{
    // "tomato/plum" is cut at 6: the ramp of "tomato" keeps its colour and shine, and its shade
    // becomes the plain colour of "plum". Without a slash, substr(0, npos) is the whole name.
    const auto slash = name.find('/');
    const auto found = ramps.find(name.substr(0, slash));
    if (found == ramps.end())
        row.Complain(fmt::format("no colour is named \"{}\"", name.substr(0, slash)));
    auto ramp = found->second;
    if (slash != name.npos)
        ramp.shade = Find(name.substr(slash + 1), row).colour;
    return ramp;
}

Stylesheet::Stylesheet(const fs::path& file, const Palette& palette)
{
    const auto text = WithoutComments(ReadText(file));
    for (std::size_t start = text.find_first_not_of(" \t\r\n"); start != text.npos;)
    {
        const auto open = text.find('{', start), close = text.find('}', start);
        if (open == text.npos || close == text.npos || close < open)
            throw Fault(file, LineAt(text, start), "expected \".class { property: value }\"");
        const auto line = LineAt(text, start);
        for (const auto& part : engine::Split<std::string>(std::string_view(text).substr(start, open - start), ','))
        {
            const std::string selector(engine::Trim(part));
            // Refuses the empty piece after a stray comma, a lone ".", and compounds such as ".a
            // .b" or ".a:hover", since For looks rules up by a single class name.
            if (selector.size() < 2 || selector[0] != '.' || selector.find_first_of(" .:>[", 1) != selector.npos)
                throw Fault(file, line, fmt::format("\"{}\" is not a plain class selector", selector));
            // emplace keeps the line where a class was first named, while in the rules below a
            // later value replaces an earlier one.
            lines.emplace(selector.substr(1), line);
            for (const auto& rule :
                 engine::Split<std::string>(std::string_view(text).substr(open + 1, close - open - 1), ';'))
            {
                const auto colon = rule.find(':');
                // What follows the last ";" is an empty piece and no fault.
                if (engine::Trim(rule).empty())
                    continue;
                if (colon == rule.npos)
                    throw Fault(file, LineAt(text, open), fmt::format("\"{}\" has no value", engine::Trim(rule)));
                const std::string property(engine::Trim(rule.substr(0, colon)));
                const std::string value(engine::Trim(rule.substr(colon + 1)));
                if (!IsPaint(property) && property != "display")
                    throw Fault(file, line, fmt::format("a shape has no \"{}\"", property));
                if (IsPaint(property) && !palette.Allows(value))
                    throw Fault(file, line, fmt::format("{} is not in the palette", value));
                rules[selector.substr(1)][property] = value;
            }
        }
        start = text.find_first_not_of(" \t\r\n", close + 1);
    }
}

// The endings must stay in step with shadeEndings. Thin lines take the shade as their stroke;
// other properties of these classes, such as display, stay as they were.
void Stylesheet::Paint(const std::string& name, const Ramp& ramp)
{
    rules[name]["fill"] = ramp.colour;
    rules[name + "-shade"]["fill"] = ramp.shade;
    rules[name + "-line"]["stroke"] = ramp.shade;
    rules[name + "-shine"]["stroke"] = ramp.shine;
}

void Stylesheet::Add(const Stylesheet& over)
{
    // Overrides one property at a time, so a class keeps what `over` does not mention. The line
    // numbers stay those of the own file.
    for (const auto& [name, properties] : over.rules)
        for (const auto& [property, value] : properties)
            rules[name][property] = value;
}

std::string Stylesheet::For(const std::set<std::string>& classes) const
{
    std::string text;
    // Set and map are both sorted, so equal rules give equal text, and classes without rules leave
    // no trace in it.
    for (const auto& name : classes)
    {
        const auto found = rules.find(name);
        if (found == rules.end())
            continue;
        text += "." + name + "{";
        for (const auto& [property, value] : found->second)
            text += property + ":" + value + ";";
        text += "}\n";
    }
    return text;
}

} // namespace bake
