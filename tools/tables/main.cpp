// Makes the game's configuration tables and checks that they fit together.
//
//     tables SOURCES OUTPUT
#include <cstdio>
#include <exception>

#include <fmt/format.h>

#include "Check.h"
#include "Sources.h"

int main(int argc, char** argv)
try
{
    if (argc != 3)
    {
        fmt::print(stderr, "tables SOURCES OUTPUT\n");
        return 2;
    }
    const auto all = tables::MakeTables(argv[1]);
    const auto problems = tables::Check(all);
    for (const auto& problem : problems)
        fmt::print(stderr, "{}\n", problem);
    if (!problems.empty())
        return 1;
    tables::WriteTables(all, argv[2]);
    return 0;
}
catch (const std::exception& error)
{
    fmt::print(stderr, "tables: {}\n", error.what());
    return 1;
}
