/*
 * Finds the theme, table id and director that belong to a map or business. A business borrowed
 * from another map answers with that map's theme and its own id there, any other with the map in
 * play. Lookups that find nothing throw instead of returning an empty value.
 */
#include "ui/ThemeUtil.h"

#include <algorithm>
#include <stdexcept>

#include "config/CsvConfigManager.h"

namespace game::ThemeUtil
{

namespace
{

// The first director that a condition holds for.
template <class Condition> const CollectionInfoModel& FindDirector(const Condition& isWanted)
{
    // Copied at the first call and never freed, so the references handed out stay valid until the
    // program ends. Later changes to the config do not reach this copy.
    static const auto& directors = *new auto(CsvConfigManager::Instance().DirectorInfoConfigDic(SceneId::Main));
    const auto found = std::ranges::find_if(directors, [&](const auto& entry) { return isWanted(entry.second); });
    if (found == directors.end())
        throw std::out_of_range("there is no such director");
    return found->second;
}

} // namespace

std::string ThemeId()
{
    const auto map = LiveGame::Instance().CurrentSceneId();
    // Event maps are numbered 100 above their theme: 101 gives "1", as map 1 does.
    return std::to_string(static_cast<int>(map) - (IsEventSceneId(map) ? 100 : 0));
}

std::string ThemeId(SceneId map)
{
    // The zero value of SceneId stands for no map given.
    return map == SceneId{} ? ThemeId() : std::to_string(static_cast<int>(map));
}

std::string ThemeId(int businessId)
{
    const auto borrowed = LiveGame::Instance().BorrowedBusiness(businessId);
    return borrowed ? ThemeId(borrowed->Map) : ThemeId();
}

int GetSceneBiId(int businessId)
{
    const auto borrowed = LiveGame::Instance().BorrowedBusiness(businessId);
    return borrowed ? borrowed->BiId : businessId;
}

const FoodResourceConfig& GetFoodResourceConfig(int tableId)
{
    // The table is keyed by text, hence the conversion; an id without a row throws.
    return CsvConfigManager::Instance().BiFoodResourceConfig().at(std::to_string(tableId));
}

std::string GetDirectorCollectionId(BusinessType type)
{
    return FindDirector([type](const CollectionInfoModel& director) { return director.EffectBiType == type; }).Id;
}

BusinessType GetDirectorBusiness(std::string_view collectionId)
{
    return FindDirector([&](const CollectionInfoModel& director) { return director.Id == collectionId; }).EffectBiType;
}

} // namespace game::ThemeUtil
