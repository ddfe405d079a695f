// Makes the game's configuration tables and checks that they fit together.
//
//     tables SOURCES OUTPUT        writes them
//     tables SOURCES --pace MAP    plays the map from the tables alone and prints when each floor opens
#include <cstdio>
#include <exception>
#include <string>

#include <fmt/format.h>

#include "Check.h"
#include "Pace.h"
#include "Sources.h"

int main(int argc, char** argv)
try
{
    const bool pace = argc == 4 && std::string_view(argv[2]) == "--pace";
    if (argc != 3 && !pace)
    {
        fmt::print(stderr, "tables SOURCES OUTPUT\ntables SOURCES --pace MAP\n");
        return 2;
    }
    const auto balance = tables::ReadBalance(argv[1]);
    const auto all = tables::MakeTables(argv[1], balance);
    const auto problems = tables::Check(all);
    for (const auto& problem : problems)
        fmt::print(stderr, "{}\n", problem);
    if (!problems.empty())
        return 1;
    if (pace)
        fmt::print("{}", tables::MeasurePace(all, balance, std::stoi(argv[3])).Text());
    else
        tables::WriteTables(all, argv[2]);
    return 0;
}
catch (const std::exception& error)
{
    fmt::print(stderr, "tables: {}\n", error.what());
    return 1;
}
