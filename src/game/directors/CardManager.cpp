/*
 * Finds the directors for the floors of the current map and answers which are unlocked, affordable
 * or worth listing first. Controllers are kept by theme and created on first use. DirectorOf
 * translates a floor into its theme's controller and the type used there, and the floor queries go
 * through it. That is why they aren't const: asking about a floor may create a controller and
 * exchange its surplus cards. The exchange lists at the end instead collect from the business
 * managers of the unlocked maps.
 */
#include "game/directors/CardManager.h"

#include <tuple>

#include "config/BuildingRecords.h"
#include "game/economy/BusinessDataManager.h"
#include "game/events/EventDataManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"

namespace game
{

namespace
{

std::vector<BusinessType> CurrentBiIds()
{
    return CardManager::TotalBiIds(SceneLevelManager::Instance().CurrentSceneId());
}

void AddMapExchangeModels(std::vector<SceneBusinessModel>& models, SceneId map)
{
    if (!GameStateManager::Instance().MapUnlock(map))
        return;
    auto found = SingletonManager::Instance().BiDataManager(map).GetDirectorCanExchangeSceneBiModels();
    // Sorted before it is appended, so each map's models stay together in order of type.
    std::ranges::sort(found, {}, &SceneBusinessModel::BusinessType);
    models.insert(models.end(), found.begin(), found.end());
}

} // namespace

// The director who serves a floor of the map in play, as the controller of the floor's theme knows him.
struct CardManager::Director
{
    // Refers to an object owned through a unique_ptr in the manager, so its address stays the same
    // when further controllers are added.
    const game::DirectorController& controller;
    BusinessType type;
};

DirectorController& CardManager::DirectorController(SceneId theme)
{
    auto& controller = directorControllers[theme];
    if (!controller)
    {
        // Stored before the exchange, so a call for the same theme during it finds this controller
        // instead of making a second one.
        controller = std::make_unique<game::DirectorController>(theme);
        controller->ExchangeAllSurplusCards(); // is announced, and who hears of it may come here
    }
    return *controller;
}

DirectorController& CardManager::CurrentMapDirectorController()
{
    return DirectorController(EventDataManager::Instance().CurrentMapThemeId());
}

std::vector<BusinessType> CardManager::TotalBiIds(SceneId map)
{
    // Hall and elevator come first, then the businesses from 1 up: a MaxBiId of 3 gives five
    // entries.
    std::vector ids{BusinessType::Hall, BusinessType::Elevator};
    for (int business = 1; business <= MaxBiId(map); ++business)
        ids.push_back(static_cast<BusinessType>(business));
    return ids;
}

CardManager::Director CardManager::DirectorOf(BusinessType floor)
{
    const auto& events = EventDataManager::Instance();
    // The type in the result belongs to the theme and may differ from the floor, so the controller
    // must be asked with it and not with the floor.
    return {DirectorController(events.GetThemeId(floor)), events.GetBusinessType(floor)};
}

int CardManager::TotalDirectorNum() const
{
    return static_cast<int>(CurrentBiIds().size());
}

std::vector<BusinessType> CardManager::GetUnlockedBiIds()
{
    auto floors = CurrentBiIds();
    std::erase_if(floors,
                  [this](BusinessType floor)
                  {
                      const auto director = DirectorOf(floor);
                      return !director.controller.IsUnlock(director.type);
                  });
    return floors;
}

std::vector<BusinessType> CardManager::GetSortedBiIdList()
{
    const auto rank = [this](BusinessType floor)
    {
        const auto [controller, type] = DirectorOf(floor);
        const bool hasCards = controller.CardEnough(type), hasDiamonds = controller.DiamondEnough(type);
        // Tuples compare from left to right: unlocked first, then those with both cards and
        // diamonds, then diamonds alone, then cards alone. An unlocked floor with neither still
        // ranks above a locked one with both.
        return std::tuple(controller.IsUnlock(type), hasCards && hasDiamonds, hasDiamonds, hasCards);
    };
    // Ranks are computed once per floor beforehand, so the sort compares fixed values and doesn't
    // ask the controllers again.
    std::vector<std::pair<decltype(rank({})), BusinessType>> ranked;
    for (const auto floor : CurrentBiIds())
        ranked.emplace_back(rank(floor), floor);
    // Descending, because true should come first. Being stable, it leaves floors of equal rank in
    // the order of TotalBiIds.
    std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });

    std::vector<BusinessType> sorted;
    std::ranges::transform(ranked, std::back_inserter(sorted), [](const auto& entry) { return entry.second; });
    return sorted;
}

bool CardManager::ShowRedDot()
{
    // While the card system is locked, the floors aren't looked at, so no controller is created
    // from here.
    return GameStateManager::Instance().UnlockCardSystem() &&
           std::ranges::any_of(CurrentBiIds(),
                               [this](BusinessType floor)
                               {
                                   const auto director = DirectorOf(floor);
                                   return director.controller.CardAndDiamondEnough(director.type);
                               });
}

std::vector<SceneBusinessModel> CardManager::GetCanExchangeDirTotalBusinessModels() const
{
    std::vector<SceneBusinessModel> models;
    // The order of this list is the order of the result; a locked map adds nothing.
    for (const auto map : {SceneId::Main, SceneId::Scene2, SceneId::Scene3, SceneId::Scene4})
        AddMapExchangeModels(models, map);
    return models;
}

std::vector<SceneBusinessModel> CardManager::CanExchangeDirSceneBusinessModels(SceneId map) const
{
    std::vector<SceneBusinessModel> models;
    AddMapExchangeModels(models, map);
    return models;
}

} // namespace game
