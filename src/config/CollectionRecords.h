// Rows of the tables of collectible characters: directors and mascots.
#pragma once

#include <string>

#include "foundation/towns/BusinessType.h"

namespace game
{

class CSVRecord;

// One level of a character; the costs are those of reaching it.
struct CollectionDataModel
{
    std::string Id;
    int Level = 0;
    int EffectType = 0;
    float EffectValue = 0;
    int CostCoNum = 0; // cards
    int CostDiamond = 0;

    const std::string& Key() const { return Id; }
    void Read(const CSVRecord& row);
};

struct CollectionInfoModel
{
    std::string Id;
    BusinessType EffectBiType{}; // what the character works on

    const std::string& Key() const { return Id; }
    void Read(const CSVRecord& row);
};

struct MascotInfoModel : CollectionInfoModel
{
    int Rarity = 0; // 1 normal, 2 rare, 3 epic

    void Read(const CSVRecord& row);
};

} // namespace game
