/*
 * Splits a text into lines of words and hands these out, checked, by their place. Place 0 is the
 * word that begins the line, which some messages quote. ReadLines keeps no line without words, so
 * that one is there in whatever it returns. Each fault ends in Complain, which throws with file
 * and line number.
 */
#include "Lines.h"

#include <sstream>

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace sounds
{

void Line::Complain(std::string_view text) const
{
    throw bake::Fault(file, number, text);
}

const std::string& Line::Word(std::size_t place) const
{
    if (place >= words.size())
        Complain(fmt::format("\"{}\" needs {} or more words after it", words[0], place));
    return words[place];
}

double Line::Number(std::size_t place) const
{
    const auto& word = Word(place);
    const auto value = engine::ParseNumber<double>(word);
    if (!value)
        Complain(fmt::format("\"{}\" should be a number", word));
    return *value;
}

double Line::Number(std::size_t place, double otherwise) const
{
    // Only a missing word is replaced; one that is no number is still a fault.
    return place < words.size() ? Number(place) : otherwise;
}

double Line::Positive(std::size_t place) const
{
    const double value = Number(place);
    if (value <= 0)
        Complain(fmt::format("\"{}\" should be above 0", words[place]));
    return value;
}

void Line::AtMost(std::size_t count) const
{
    // The first word isn't counted: AtMost(2) accepts three words and complains about the fourth.
    if (words.size() > count + 1)
        Complain(fmt::format("\"{}\" does not belong here", words[count + 1]));
}

std::vector<Line> ReadLines(const bake::fs::path& file)
{
    std::vector<Line> lines;
    std::istringstream text(bake::ReadText(file));
    int number = 0;
    for (std::string content; std::getline(text, content);)
    {
        // Counts dropped lines too, so that the number fits the file.
        Line line{file.string(), ++number, {}};
        std::istringstream words(content);
        for (std::string word; words >> word && word[0] != '#';)
            line.words.push_back(word);
        if (!line.words.empty())
            lines.push_back(std::move(line));
    }
    return lines;
}

} // namespace sounds
