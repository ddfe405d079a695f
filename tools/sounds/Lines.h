// A description as lines of words. "#" before a word begins a remark. Whoever finds a fault in a line complains with
// it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "bake/Source.h"

namespace sounds
{

struct Line
{
    [[noreturn]] void Complain(std::string_view text) const;
    const std::string& Word(std::size_t place) const; // a missing one is a fault, as is a word that is no number
    double Number(std::size_t place) const;
    double Number(std::size_t place, double otherwise) const;
    double Positive(std::size_t place) const;
    void AtMost(std::size_t count) const;

    std::string file;
    int number = 0;
    std::vector<std::string> words;
};

std::vector<Line> ReadLines(const bake::fs::path& file);

} // namespace sounds
