/*
 * Finds out which business a floor or a reward stands for and in which country's look, then reads
 * its food and director names from the config tables. The constructors settle Type and Theme, on
 * which both lookups rest.
 */
#include "ui/look/ThemedBusiness.h"

#include <algorithm>
#include <stdexcept>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

namespace
{

const FoodResourceConfig& ResourcesOf(const ThemedBusiness& business)
{
    // The rows are keyed by the type's number as text; at throws when there is none.
    return CsvConfigManager::Instance()
        .BiFoodResourceConfig(business.Theme)
        .at(std::to_string(static_cast<int>(business.Type)));
}

// The hall, the elevator and a business number have directors of the same id on every map.
template <class Value> const CollectionInfoModel& FindDirector(Value CollectionInfoModel::* member, const Value& value)
{
    const auto& directors = CsvConfigManager::Instance().DirectorInfoConfigDic(SceneId::Main);
    const auto found = std::ranges::find(directors, value, [&](const auto& entry) { return entry.second.*member; });
    if (found == directors.end())
        throw std::out_of_range("there is no such director");
    return found->second;
}

} // namespace

ThemedBusiness::ThemedBusiness(int floor) : ThemedBusiness(floor, SceneId{})
{
    // The floor number is first taken as a business of the map in play; a borrowed one then
    // replaces both type and look.
    if (const auto borrowed = LiveGame::Instance().BorrowedBusiness(floor))
        *this = {borrowed->BiId, borrowed->Map};
}

ThemedBusiness::ThemedBusiness(BusinessType business, SceneId map) : Type(business), Theme(ThemeUtil::Theme(map)) {}

ThemedBusiness ThemedBusiness::OfDirector(int rewardId)
{
    // Reward 2005 means director "5" in the look of map 2; below 1000 the map is 0, the one in
    // play.
    const auto& director = FindDirector(&CollectionInfoModel::Id, std::to_string(rewardId % 1000));
    return {director.EffectBiType, static_cast<SceneId>(rewardId / 1000)};
}

const std::string& ThemedBusiness::Food() const
{
    return ResourcesOf(*this).FoodResource;
}

const std::string& ThemedBusiness::Director() const
{
    return BusinessTypeUtil::IsBuildingType(Type) ? FindDirector(&CollectionInfoModel::EffectBiType, Type).Id
                                                  : ResourcesOf(*this).DirectorResource;
}

} // namespace game
