// What the player has of a collectible character.
#pragma once

#include <string>

#include "foundation/Json.h"

namespace game
{

struct CollectionSaveModel
{
    std::string Id;
    int Level = 0; // from 1 on when the player has the character
    int Num = 0;   // cards for the next level
    bool IsUnlock = false;
    JSON_RECORD(CollectionSaveModel, Id, Level, Num, IsUnlock)

    void Unlock()
    {
        Level = 1;
        IsUnlock = true;
    }
};

} // namespace game
