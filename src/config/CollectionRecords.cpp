/*
 * Copies the columns of director and mascot tables into shared records, asking for both tables'
 * names of a field.
 */
#include "config/CollectionRecords.h"

#include "config/CSVRecord.h"

namespace game
{

void CollectionDataModel::Read(const CSVRecord& row)
{
    row("manager_id", Id)("manager_level", Level)("effect_type", EffectType)("effect_value", EffectValue);
    row("levelup_manager", CostCoNum)("levelup_diamond", CostDiamond);
    // The tables of mascots name the same things otherwise.
    row("wonder_id", Id)("wonder_level", Level)("wonder_value", EffectValue)("levelup_wonder", CostCoNum);
}

void CollectionInfoModel::Read(const CSVRecord& row)
{
    row("manager_id", Id)("wonder_id", Id)("effect_target", EffectBiType);
}

void MascotInfoModel::Read(const CSVRecord& row)
{
    // Read is not virtual and this one hides the base's, so without the call Id and EffectBiType
    // would keep their defaults.
    CollectionInfoModel::Read(row);
    row("wonder_rare", Rarity);
}

} // namespace game
