/*
 * Leads from a map or a floor to the controller that keeps its directors, and answers questions
 * for screens from there. Controllers are made at the first request and then kept. Questions about
 * the map in play go through DirectorOf, which translates a floor into a theme and a business
 * type, while questions about a given map use that map's own controller.
 */
#include "game/collections/CardManager.h"

#include <tuple>

#include "config/LiveGame.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/GameStateManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

namespace
{

const std::vector<BusinessType>& CurrentBiIds()
{
    return CardManager::TotalBiIds(LiveGame::Instance().CurrentSceneId());
}

void Sort(std::vector<SceneBusinessModel>& models, EventBiSortType order)
{
    std::ranges::sort(models, {},
                      [order](const SceneBusinessModel& model)
                      {
                          const int floor = static_cast<int>(model.BusinessType);
                          const bool hallFirst = order != EventBiSortType::Default && floor < 0;
                          // Higher director levels come first where that order is asked for, then
                          // the map decides, then the floor. Outside the default order -1 becomes
                          // -2 and -2 becomes -1, so these two change places and still stand
                          // before floor 1.
                          return std::tuple(order == EventBiSortType::DirectorLevel ? -model.DirectorLevel : 0,
                                            model.SceneId, hallFirst ? -floor - 3 : floor);
                      });
}

} // namespace

// The director who serves a floor of the map in play, as the controller of the floor's theme knows him.
struct CardManager::Director
{
    // A reference to the controller that CardManager owns; the pair is meant for use at once, not
    // for keeping.
    const game::DirectorController& controller;
    BusinessType type;
};

DirectorController& CardManager::DirectorController(SceneId theme)
{
    auto& controller = directorControllers[theme];
    if (!controller)
    {
        // The controller is stored before the exchange, so a listener who comes back here finds it
        // instead of making a second one. Entries of a std::map don't move, so the reference holds
        // even if that listener asks for another theme.
        controller = std::make_unique<game::DirectorController>(theme);
        controller->ExchangeAllSurplusCards(); // is announced, and who hears of it may come here
    }
    return *controller;
}

const std::vector<BusinessType>& CardManager::TotalBiIds(SceneId map)
{
    static std::map<SceneId, std::vector<BusinessType>> known;
    // Filled once for each map and then shared. The hall and the elevator are in every filled
    // list, so an empty one means not built yet. The returned reference stays valid when other
    // maps are added.
    auto& ids = known[map];
    if (!ids.empty())
        return ids;
    ids = {BusinessType::Hall, BusinessType::Elevator};
    for (int business = 1; business <= TownOf(map).Floors; ++business)
        ids.push_back(static_cast<BusinessType>(business));
    return ids;
}

bool CardManager::IsEverybodyAtTop(SceneId map)
{
    // A closed map is answered first, so no controller is made for it and no surplus cards are
    // exchanged.
    if (!GameStateManager::Instance().MapUnlock(map))
        return false;
    const auto& directors = DirectorController(map);
    return std::ranges::all_of(TotalBiIds(map), [&](BusinessType type) { return directors.LevelReachMax(type); });
}

CardManager::Director CardManager::DirectorOf(BusinessType floor)
{
    const ThemedBusiness business(floor);
    return {DirectorController(business.Theme), business.Type};
}

int CardManager::TotalDirectorNum() const
{
    return static_cast<int>(CurrentBiIds().size());
}

std::vector<BusinessType> CardManager::GetUnlockedBiIds()
{
    // This is a copy; erasing from the shared list would lose floors for everybody else.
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
        // True ranks above false, and the earlier answer outweighs the later ones: an unlocked
        // director with enough diamonds but too few cards comes before one with enough cards but
        // too few diamonds. Equal ranks keep the order of hall, elevator and businesses, which is
        // why the sort is stable.
        return std::tuple(controller.IsUnlock(type), controller.DiamondEnough(type), controller.CardEnough(type));
    };
    auto floors = CurrentBiIds();
    std::ranges::stable_sort(floors, std::greater(), rank);
    return floors;
}

bool CardManager::ShowRedDot()
{
    return std::ranges::any_of(CurrentBiIds(),
                               [this](BusinessType floor)
                               {
                                   // Both cards and diamonds must suffice for the same director;
                                   // one with cards and another with diamonds light no dot.
                                   const auto director = DirectorOf(floor);
                                   return director.controller.CardAndDiamondEnough(director.type);
                               });
}

std::vector<SceneBusinessModel> CardManager::GetCanExchangeDirTotalBusinessModels(EventBiSortType order)
{
    std::vector<SceneBusinessModel> models;
    for (const auto& town : LastingTowns())
    {
        // Closed maps add nothing. The order inside each part doesn't matter, because the whole
        // list is sorted below.
        const auto found = CanExchangeDirSceneBusinessModels(town.Id);
        models.insert(models.end(), found.begin(), found.end());
    }
    Sort(models, order);
    return models;
}

std::vector<SceneBusinessModel> CardManager::CanExchangeDirSceneBusinessModels(SceneId map, EventBiSortType order)
{
    std::vector<SceneBusinessModel> models;
    if (!GameStateManager::Instance().MapUnlock(map))
        return models;
    const auto& directors = DirectorController(map);
    const auto& businesses = Managers().BiDataManager(map);
    for (const auto type : TotalBiIds(map))
    {
        // The types that IsBuildingType accepts are listed without further conditions. The others
        // need both an open business on this map and an unlocked director.
        const bool isMet = BusinessTypeUtil::IsBuildingType(type) ||
                           (businesses.BiUnlocked(static_cast<int>(type)) && directors.IsUnlock(type));
        if (isMet && !directors.LevelReachMax(type))
            models.push_back({type, map, directors.GetCollectionSaveModel(type).Level});
    }
    Sort(models, order);
    return models;
}

} // namespace game
