/*
 * Each Read names the column, or the named setting, that fills each field of its record.
 */
#include "config/MapRecords.h"

#include "config/CSVRecord.h"

namespace game
{

void SceneConfigModel::Read(const CSVRecord& row)
{
    row("begining_cash", StartCash)("begining_coins", StartCoin);
}

void SeasonBiConfig::Read(const CSVRecord& row)
{
    row("season", Season)("theme_ID", ThemeId)("business_ID", BusinessList);
}

} // namespace game
