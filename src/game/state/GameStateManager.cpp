/*
 * Tells whether a feature or a map is open by holding an opening, that is a map and a business,
 * against the progress of the player. Most features are judged from the map in play, while country
 * maps and the event are judged from the business data of the map that the opening names. The
 * table countryMaps ties each country map to its opening and to the saved flag of a first visit.
 */
#include "game/state/GameStateManager.h"

#include <array>

#include "config/CsvConfigManager.h"
#include "engine/services/Texts.h"
#include "foundation/CommonDataHandle.h"
#include "game/economy/BusinessDataManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "ui/LocalLanguageSelection.h"

namespace game
{

namespace
{

// The member pointers let one search by map serve for both the config entry and the saved flag, so
// a further country map needs just a further row.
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

const UnlockConfig& GameStateManager::UnlockConfig() const
{
    return CsvConfigManager::Instance().CommonConfig().UnlockConfig;
}

bool GameStateManager::IsConfigUnlocked(const UnlockLevelModel& opening) const
{
    // Maps are compared by the order of their ids. With an opening on Scene2, a player on Scene3
    // has the feature at once, even if the business of that number is still closed on Scene3.
    return opening.Scene < SceneLevelManager::Instance().CurrentSceneId() ||
           SingletonManager::Instance().BiDataManager().BiUnlocked(opening.BiId);
}

bool GameStateManager::IsConfigUnlocking(const UnlockLevelModel& opening) const
{
    return opening.Scene == SceneLevelManager::Instance().CurrentSceneId() &&
           opening.BiId == SingletonManager::Instance().BiDataManager().LastUnlockBiId();
}

bool GameStateManager::IsSceneBiUnlocked(const UnlockLevelModel& opening) const
{
    return SingletonManager::Instance().BiDataManager(opening.Scene).BiUnlocked(opening.BiId);
}

bool GameStateManager::UnlockLimitOffer()
{
    // Once the flag is true the test is skipped, so a later map can't close the offer again. The
    // flag is not saved, and a new run of the program starts with the test.
    limitOfferUnlocked = limitOfferUnlocked || IsConfigUnlocked(UnlockConfig().LimitOffer);
    return limitOfferUnlocked;
}

UnlockLevelModel GameStateManager::MapUnlockBi(SceneId map) const
{
    const auto* country = Find(map);
    return country ? UnlockConfig().*country->opening : UnlockLevelModel{SceneId::Main, 1};
}

bool GameStateManager::MapUnlock(SceneId map) const
{
    // Find is asked as well because MapUnlockBi answers with business 1 of the main map for a map
    // outside the table, and that would let an event map pass.
    return map == SceneId::Main || (Find(map) && IsSceneBiUnlocked(MapUnlockBi(map)));
}

bool GameStateManager::MapIsUnlocking(SceneId map) const
{
    const auto* country = Find(map);
    // SetEntered ends this state for good, as the flag it sets is saved.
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
