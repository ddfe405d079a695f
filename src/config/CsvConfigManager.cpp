/*
 * Gives amounts their unit texts and reads the contents that are not table members of the class.
 */
#include "config/CsvConfigManager.h"

#include "config/ReadTable.h"

namespace game
{

namespace
{

// Amounts show the units of the table in every program that has the tables.
[[maybe_unused]] const bool unitsAreShown = []
{
    // Hands over a function, not the list, so that reading the table can wait until the texts are
    // asked for.
    BigNumber::SetUnitTexts([]() -> const auto& { return CsvConfigManager::Instance().UnitsList(); });
    return true;
}();

} // namespace

CsvConfigManager::CsvConfigManager() = default;
CsvConfigManager::~CsvConfigManager() = default;

std::vector<BusinessDataModel> CsvConfigManager::BiDataInfoConfigList(SceneId map, int business) const
{
    // Read afresh and returned by value at each call; nothing is kept.
    return LoadTable<std::vector<BusinessDataModel>>(
        fmt::format("{}/Business_Quality/Business{}", static_cast<int>(map), business));
}

const std::vector<std::string>& CsvConfigManager::UnitsList() const
{
    if (unitsList.empty())
    {
        const auto table = CsvUtil::GetCSVTable("Common/Units");
        const auto units = table.Column("units_mean");
        // Copies into strings, as the views in units end with the local table.
        unitsList.assign(units.begin(), units.end());
    }
    return unitsList;
}

} // namespace game
