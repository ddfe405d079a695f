// The businesses that the player has chosen for the floors of the event map. They belong to one event.
#pragma once

#include <vector>

#include "config/TaskRecords.h"
#include "foundation/Json.h"
#include "foundation/towns/SceneId.h"

namespace game
{

// A business of another map, and the floor that shows it.
struct EventBusinessSaveModel
{
    int BiId = 0;
    SceneId BiSceneId{};
    int Pos = 0; // from 1 on
    JSON_RECORD(EventBusinessSaveModel, BiId, BiSceneId, Pos)
};

class EventBusinessManager
{
public:
    static constexpr int MaxEventBi = TownOf(SceneId::Event1).Floors; // all event maps have as many

    EventBusinessManager();

    const EventBusinessSaveModel* EventBusinessModel(int pos) const; // null: the floor is still free
    bool ContainsBusiness(SceneId map, int biId) const { return Find(map, biId) != nullptr; }
    bool SelectedAllBI() const { return businesses.size() >= MaxEventBi; }

    // In place of what was there. Announced with the floor.
    void AddBusiness(SceneId map, int biId, int pos);
    // Announced with the old floor and the new one, which must be free.
    void MoveBusiness(int pos, int newPos);
    // Who stands on the new floor comes to the old one. Then both are announced.
    void MoveOrExchange(int pos, int newPos);
    // Announced with the floor, the map and the business.
    void RemoveBusiness(int pos);
    void RemoveBusiness(SceneId map, int biId);
    void ResetData(); // for a new event

    // Businesses of the event's own country help all floors of its map: the more there are, the higher the profit.
    // MessageName::SameThemeBusinessNumChange tells that their number has changed.
    int SameThemeBusinessNum() const;
    const std::vector<EventProfitModel>& EventProfitModels() const;
    float Profit() const; // that the present ones add: 0.25 for a quarter more

private:
    const EventBusinessSaveModel* Find(SceneId map, int biId) const;
    void SaveBusinesses() const;

    std::vector<EventBusinessSaveModel> businesses; // in the order of their choice
};

} // namespace game
