// The mascots: the player gets and raises them with cards and puts one on each map, where it helps the hall, the
// elevator or all businesses. Cards that a mascot can no longer use become universal cards of mascots.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"
#include "foundation/towns/SceneId.h"
#include "game/collections/CollectionController.h"
#include "game/collections/CollectionSaveModel.h"

namespace game
{

NAMED_ENUM(MascotRarity, Normal = 1, Rare, Epic)

struct MascotSaveModel : CollectionSaveModel
{
    SceneId EquipScene{}; // none: on no map
    JSON_RECORD(MascotSaveModel, Id, Level, Num, IsUnlock, EquipScene)

    bool IsEquipped() const { return EquipScene != SceneId{}; }
    bool IsEquipped(SceneId map) const { return EquipScene == map; }
};

class MascotManager : public Singleton<MascotManager>
{
    using Mascots = CollectionController<MascotSaveModel, MascotInfoModel>;

public:
    MascotManager();

    const MascotSaveModel& GetMascotSaveModel(std::string_view id) const { return mascots.Of(id).Saved; }
    const MascotInfoModel& GetMascotInfoModel(std::string_view id) const { return mascots.Of(id).Info; }
    const CollectionDataModel& GetConfigDataModel(std::string_view id, int level) const
    {
        return mascots.Of(id).Level(level);
    }
    MascotRarity GetMascotRarity(std::string_view id) const
    {
        return static_cast<MascotRarity>(GetMascotInfoModel(id).Rarity);
    }
    bool IsUnlock(std::string_view id) const { return mascots.Of(id).Saved.IsUnlock; }
    bool LevelReachMax(std::string_view id) const { return mascots.Of(id).LevelReachMax(); }
    bool CanLevelUp(std::string_view id) const; // with the cards that are there
    bool EquippedInCurrentScene(std::string_view id) const;
    // What it brings where it works, or would work now: "x1.5" for businesses, "+4" guests, "+10%" boarding. By
    // default at its level.
    std::string GetEffectString(std::string_view id, int level = -1) const;

    // What the mascot on a map adds for the hall and the elevator, and the factor of a business.
    float GetEffectValue(SceneId map, BusinessType type) const;

    const MascotSaveModel* EquippedMascotModel(SceneId map = {}) const; // none: the map in play
    bool HasMascotNotEquipped() const;                                  // of those that the player has
    std::vector<std::string> GetSortedMascotIds() const;                // all, as they are listed
    // How many there are, and how many the player has.
    int TotalDirectorNum() const { return static_cast<int>(mascots.end() - mascots.begin()); }
    int GetUnlockedDirectorNum() const;
    bool OwnedMascot() const { return GetUnlockedDirectorNum() > 0; }
    std::vector<std::string> GetCanUpgradeMascotIds() const; // who can still take cards
    bool ShowReddot(std::string_view equipped) const; // there is a better one than this, or one for an empty place

    void AddMascot(std::string_view id, int num);
    bool LevelUp(std::string_view id); // says whether it came to that
    void EquipMascot(std::string_view id, SceneId map = {});
    void UnequipMascot(std::string_view id);

    int UniversalMascotNum() const;
    void AddUniversalCard(int num);
    void MinusUniversalCard(int num) { AddUniversalCard(-num); }
    int GetSingleToUniversalNum(std::string_view id, int num) const;
    int GetUniversalToSingleNeed(std::string_view id, int num) const; // a mascot without a price is free
    bool UniversalCardEnough(std::string_view id) const
    {
        return UniversalMascotNum() >= GetUniversalToSingleNeed(id, 1);
    }
    // Whoever offers it has asked whether there are enough.
    void ExchangeUniversalCardToSingle(std::string_view id, int num);

private:
    const Mascots::Member* OnMap(SceneId map) const;
    void AutoEquip(Mascots::Member& mascot);
    void Equip(Mascots::Member& mascot, SceneId map);
    void ConvertMaxLevelCards(Mascots::Member& mascot);

    Mascots mascots;
};

} // namespace game
