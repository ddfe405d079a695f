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
    EveryMap,
    Countries, // maps 1 to 4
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

// The settings that stand in Main_Parameter, by what their value must be.
enum class Setting
{
    Whole,
    Positive, // whole
    Factor,   // above 0
    Interval, // "45" or "30|60"
    Box,      // one box as a reward
    Rewards,
    Business, // "7" on the main map or "7#2" on another; on a map of its own if `map` is given
};

struct Settings
{
    Setting kind;
    std::string_view names;
    int map = 0;
};

std::vector<Settings> AllSettings();

} // namespace tables
