// The way to the directors of every map, and what screens ask about those of the map in play.
//
// On an event map the floors are listed, and each stands for the director of the business that it borrows.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/collections/DirectorController.h"
#include "game/collections/SceneBusinessModel.h"

namespace game
{

class CardManager
{
public:
    game::DirectorController& DirectorController(SceneId theme);

    // Hall, elevator, and then the businesses.
    static const std::vector<BusinessType>& TotalBiIds(SceneId map);

    bool IsEverybodyAtTop(SceneId map);

    // Of the map in play.
    int TotalDirectorNum() const;
    std::vector<BusinessType> GetUnlockedBiIds();
    std::vector<BusinessType> GetSortedBiIdList(); // those first with whom something can be done
    bool ShowRedDot();                             // somebody can rise with the cards that are there

    // Who can still take cards, on all open maps or on one.
    std::vector<SceneBusinessModel>
    GetCanExchangeDirTotalBusinessModels(EventBiSortType order = EventBiSortType::Default);
    std::vector<SceneBusinessModel> CanExchangeDirSceneBusinessModels(SceneId map,
                                                                      EventBiSortType order = EventBiSortType::Default);

private:
    struct Director;

    Director DirectorOf(BusinessType floor);

    std::map<SceneId, std::unique_ptr<game::DirectorController>> directorControllers;
};

} // namespace game
