#include "game/building/GameStateManager.h"

#include <array>

#include "config/CsvConfigManager.h"
#include "engine/services/Texts.h"
#include "foundation/CommonDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "ui/LocalLanguageSelection.h"

namespace game
{

namespace
{

struct CountryMap
{
    SceneId map;
    UnlockLevelModel game::UnlockConfig::*opening;
    Slot<bool> CommonDataHandle::*entered;
};

constexpr std::array countryMaps{
    CountryMap{SceneId::Scene2, &UnlockConfig::JapanMap, &CommonDataHandle::EnteredJapanMap},
    CountryMap{SceneId::Scene3, &UnlockConfig::ThailandMap, &CommonDataHandle::EnteredThailandMap},
    CountryMap{SceneId::Scene4, &UnlockConfig::ChineseMap, &CommonDataHandle::EnteredChineseMap}};

const CountryMap* Find(SceneId map)
{
    const auto* found = std::ranges::find(countryMaps, map, &CountryMap::map);
    return found == countryMaps.end() ? nullptr : found;
}

} // namespace

UnlockLevelModel GameStateManager::MapUnlockBi(SceneId map) const
{
    const auto* country = Find(map);
    return country ? CsvConfigManager::Instance().CommonConfig().UnlockConfig.*country->opening
                   : UnlockLevelModel{SceneId::Main, 1};
}

bool GameStateManager::MapUnlock(SceneId map) const
{
    const auto opening = MapUnlockBi(map);
    return map == SceneId::Main ||
           (Find(map) && SingletonManager::Instance().BiDataManager(opening.Scene).BiUnlocked(opening.BiId));
}

bool GameStateManager::MapIsUnlocking(SceneId map) const
{
    const auto* country = Find(map);
    return country && MapUnlock(map) && !(CommonDataHandle::Instance().*country->entered).Get();
}

void GameStateManager::SetEntered(SceneId map) const
{
    if (const auto* country = Find(map))
        (CommonDataHandle::Instance().*country->entered).Set(true);
}

bool GameStateManager::UnlockingMap() const
{
    return std::ranges::any_of(countryMaps, [this](const auto& country) { return MapIsUnlocking(country.map); });
}

std::string GameStateManager::UserCountry() const
{
    const auto country = CommonDataHandle::Instance().UserCountry.Get();
    return country.empty() ? "US" : country;
}

bool GameStateManager::IsUseChinese() const
{
    return engine::Texts::Instance().Language() == engine::NameOf(LocalLanguage::Chinese);
}

} // namespace game
