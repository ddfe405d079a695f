// Settings of a map, and the businesses of a season.
#pragma once

#include <string>
#include <vector>

#include "foundation/numbers/BigNumber.h"

namespace game
{

class CSVRecord;

// What a player starts with on a map. Each setting is a row of its own in the table.
struct SceneConfigModel
{
    double StartCash = 0;
    double StartCoin = 0;

    void Read(const CSVRecord& row);
};

struct SeasonBiConfig
{
    int Season = 0;
    std::string ThemeId;
    std::vector<int> BusinessList;

    int Key() const { return Season; }
    void Read(const CSVRecord& row);
};

// What a season begins with.
struct SeasonConfigModel
{
    int QuickBuyFoodLevel = 0;
    double SeasonStartCoins = 0;
    BigNumber SeasonStartCash;
};

} // namespace game
