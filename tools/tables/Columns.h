// The tables that the game reads, with the columns that it looks for.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace tables
{

enum class Cell : char
{
    Whole = 'i',
    Decimal = 'd',
    Flag = 'f', // "1" is yes
    Text = 't',
    Reward = 'r',
    Rewards = 'R',
};

enum class Place
{
    Common,
    MainMap,
    EveryMap,
    EventMaps,
};

struct Layout
{
    std::string_view name;
    Place place;
    std::string_view columns; // "name:kind ..."
};

const std::vector<Layout>& Layouts();

struct Column
{
    std::string_view name;
    Cell kind;
};

std::vector<Column> ColumnsOf(const Layout& layout);

} // namespace tables
