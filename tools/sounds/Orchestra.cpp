/*
 * Turns two text files into the instruments and the table of loudness that a score looks up by
 * name. An "instrument" line opens an instrument, and the lines after it go to ReadLine, which
 * adds a tone or a noise or hands the word on to ReadTrait. So the order of lines matters.
 */
#include "Orchestra.h"

#include <fmt/format.h>

namespace sounds
{
namespace
{

void ReadTrait(Instrument& instrument, const Line& line)
{
    // Built anew for each line, since it points into this one instrument. The pointers stand in
    // the order of the numbers: "vibrato 0.2 5" sets vibrato to 0.2 and vibratoSpeed to 5.
    const std::map<std::string_view, std::vector<double*>> traits = {
        {"attack", {&instrument.attack}},
        {"damp", {&instrument.damp}},
        {"strum", {&instrument.strum}},
        {"bend", {&instrument.bend, &instrument.bendSeconds}},
        {"vibrato", {&instrument.vibrato, &instrument.vibratoSpeed}},
    };
    const auto trait = traits.find(line.words[0]);
    if (trait == traits.end())
        line.Complain(fmt::format("an instrument has no \"{}\"", line.words[0]));
    line.AtMost(trait->second.size());
    for (std::size_t i = 0; i < trait->second.size(); ++i)
        *trait->second[i] = line.Number(i + 1);
}

void ReadLine(Instrument& instrument, const Line& line)
{
    line.AtMost(4);
    if (line.words[0] == "tone")
        instrument.tones.push_back({line.Positive(1), line.Positive(2), line.Positive(3), line.Number(4, 0)});
    else if (line.words[0] == "noise")
        instrument.noises.push_back({line.Positive(1), line.Positive(2), line.Positive(3), line.Positive(4)});
    else
        ReadTrait(instrument, line);
}

} // namespace

Orchestra::Orchestra(const bake::fs::path& folder)
{
    Instrument* present = nullptr;
    for (const auto& line : ReadLines(folder / "Instruments.txt"))
    {
        if (line.words[0] == "instrument")
        {
            line.AtMost(1);
            const auto [place, isNew] = instruments.try_emplace(line.Word(1));
            if (!isNew)
                line.Complain(fmt::format("there is an instrument \"{}\" already", line.words[1]));
            // Stays good while more instruments are added, as a std::map does not move its
            // elements.
            present = &place->second;
        }
        else if (present)
            ReadLine(*present, line);
        else
            line.Complain("this belongs to no instrument");
    }
    for (const auto& line : ReadLines(folder / "Loudness.txt"))
    {
        line.AtMost(1);
        loudness[line.words[0]] = line.Number(1);
    }
}

} // namespace sounds
