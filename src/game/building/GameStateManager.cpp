/*
 * Decides whether a map is open from the kind of its town, the configured opening business and the
 * saved mark of a visit. A country goes from closed to open but not entered, and SetEntered ends
 * that state by saving the mark. The class has no fields, so an answer follows the save and the
 * businesses at the moment of asking.
 */
#include "game/building/GameStateManager.h"

#include "config/CsvConfigManager.h"
#include "engine/services/Texts.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "ui/texts/LocalLanguageSelection.h"

namespace game
{

UnlockLevelModel GameStateManager::MapUnlockBi(SceneId map) const
{
    const auto& openings = CsvConfigManager::Instance().CommonConfig().UnlockConfig.Countries;
    const auto found = openings.find(map);
    return found == openings.end() ? UnlockLevelModel{SceneId::Main, 1} : found->second;
}

bool GameStateManager::MapUnlock(SceneId map) const
{
    const auto kind = TownOf(map).Kind;
    if (kind != TownKind::Country)
        return kind == TownKind::Home;
    // Whoever has been there finds the way, and the way home, also when a new version opens the country later.
    const auto opening = MapUnlockBi(map);
    return CommonDataHandle::Instance().Entered(map).Get() ||
           Managers().BiDataManager(opening.Scene).BiUnlocked(opening.BiId);
}

bool GameStateManager::MapIsUnlocking(SceneId map) const
{
    // The visit has to be tested apart, because a saved visit by itself already makes MapUnlock
    // true.
    return TownOf(map).Kind == TownKind::Country && MapUnlock(map) && !CommonDataHandle::Instance().Entered(map).Get();
}

void GameStateManager::SetEntered(SceneId map) const
{
    if (TownOf(map).Kind == TownKind::Country)
        CommonDataHandle::Instance().Entered(map).Set(true);
}

SceneId GameStateManager::FirstCountry()
{
    // Needs at least one country in the list, whose order decides which one is first.
    return TownsOf(TownKind::Country).front().Id;
}

bool GameStateManager::UnlockingMap() const
{
    return std::ranges::any_of(towns, [this](const Town& town) { return MapIsUnlocking(town.Id); });
}

std::string GameStateManager::UserCountry() const
{
    const auto country = CommonDataHandle::Instance().UserCountry.Get();
    // The fallback also makes IsInCN false while the country is unknown, even when the language is
    // Chinese.
    return country.empty() ? "US" : country;
}

bool GameStateManager::IsUseChinese() const
{
    return engine::Texts::Instance().Language() == engine::NameOf(LocalLanguage::Chinese);
}

} // namespace game
