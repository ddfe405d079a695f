// Makes a sound of the game from its description.
//
//     sounds SOURCES DESCRIPTION OUTPUT.wav|.ogg     SOURCES holds the instruments and the table of loudness
#include <cstdio>
#include <exception>

#include "Files.h"

int main(int count, char** arguments)
try
{
    if (count != 4)
        throw std::invalid_argument("usage: sounds SOURCES DESCRIPTION OUTPUT.wav|.ogg");
    const bake::fs::path description = arguments[2], output = arguments[3];
    const auto sound = sounds::Perform({description, sounds::Orchestra(arguments[1])});
    for (const auto& channel : sound)
        if (sounds::PeakOf(channel) > 0.9)
            throw bake::Fault(description, 1, "too loud where it is loudest: it would crackle");
    const bake::fs::path unfinished = output.string() + ".new"; // whatever fails leaves no half sound behind
    (output.extension() == ".ogg" ? sounds::WriteOgg : sounds::WriteWav)(unfinished, sound);
    bake::fs::rename(unfinished, output);
    return 0;
}
catch (const std::exception& problem)
{
    std::fprintf(stderr, "%s\n", problem.what());
    return 1;
}
