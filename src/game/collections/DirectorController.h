// The directors of one map: one for the hall, one for the elevator, one for each business. The first card brings a
// director, more cards and diamonds raise the level, and the level multiplies what the floor does.
//
// Cards for a director who can rise no further become universal cards at once.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "foundation/towns/SceneId.h"
#include "game/building/PlaceNumbers.h"
#include "game/collections/CollectionController.h"
#include "game/collections/CollectionSaveModel.h"

namespace game
{

class DirectorController
{
    using Directors = CollectionController<CollectionSaveModel, CollectionInfoModel>;

public:
    explicit DirectorController(SceneId theme);

    // Tables, saves and rewards name directors by their ids, everybody else by their floors.
    const std::string& GetCoIdFromBiType(BusinessType type) const { return Of(type).Saved.Id; }
    BusinessType GetBusinessTypeFromCoId(std::string_view id) const { return directors.Of(id).Info.EffectBiType; }

    const CollectionSaveModel& GetCollectionSaveModel(BusinessType type) const { return Of(type).Saved; }
    const CollectionDataModel& GetConfigDataModel(BusinessType type, int level) const { return Of(type).Level(level); }
    bool IsUnlock(BusinessType type) const { return Of(type).Saved.IsUnlock; }
    bool LevelReachMax(BusinessType type) const { return Of(type).LevelReachMax(); }
    int GetReachALevelNum(int level) const; // who have this level or a higher one

    // What the next level still needs. Missing cards can be paid with diamonds.
    int GetMissingCardNum(BusinessType type) const;
    int GetMissingCardPrice(BusinessType type) const { return GetMissingCardNum(type) * cardPrice; }
    int GetNextLevelPrice(BusinessType type) const; // with that of the missing cards
    bool CardEnough(BusinessType type) const { return CanRise(type) && GetMissingCardNum(type) == 0; }
    bool DiamondEnough(BusinessType type) const;
    bool CardAndDiamondEnough(BusinessType type) const { return CardEnough(type) && DiamondEnough(type); }
    bool CanLevelUp(BusinessType type) const { return DiamondEnough(type); }

    // The factor of a level; by default that of the level that the director has.
    float GetEffectValue(BusinessType type, int level = -1) const;
    std::string GetDisplayEffectInfo(BusinessType type, int level = -1) const; // "x1.5"

    void AddCard(std::string_view id, int count);
    bool LevelUp(BusinessType type); // says whether it came to that

    // A floor points out its new director once.
    bool CanShowNewUnlock(BusinessType type) const { return std::ranges::count(unlockNewDirectorList, type) > 0; }
    void ShowedNewUnlock(BusinessType type) { std::erase(unlockNewDirectorList, type); }

    void ExchangeAllSurplusCards(); // after loading

private:
    const Directors::Member& Of(BusinessType type) const;
    bool CanRise(BusinessType type) const;
    void ExchangeSurplusCards(Directors::Member& director, bool showToast);

    const SceneId theme;
    const int cardPrice;
    Directors directors;
    PlaceNumbers places; // of the directors in their collection, from 1 on
    std::vector<BusinessType> unlockNewDirectorList;
};

} // namespace game
