// What all sounds have in common: the instruments, and how loud each kind of sound is.
#pragma once

#include <map>

#include "Instrument.h"
#include "Lines.h"

namespace sounds
{

struct Orchestra
{
    // Reads Instruments.txt and Loudness.txt of a folder.
    explicit Orchestra(const bake::fs::path& folder);

    std::map<std::string, Instrument, std::less<>> instruments;
    std::map<std::string, double, std::less<>> loudness; // decibels
};

} // namespace sounds
