// The keys that saved values are enciphered with. Each installation draws its own and keeps them in its save folder
// twice: among the saved values, and in a file of their own.
#pragma once

#include <string>

#include "engine/services/SaveFile.h"
#include "foundation/Json.h"

namespace game
{

struct SaveKeys
{
    std::string saveKey; // 32 characters
    std::string saveIV;  // 16 bytes as Base64
    std::string check;   // digest of both; old files have none

    // Those of the store's folder. Throws when they are lost and there are values that need them: what can't be read
    // must not be taken for a new game.
    static const SaveKeys& Current();

    // False when they can't read an entry of the store that is enciphered.
    bool Fit(const engine::SaveFile::Values::value_type& entry) const;

    JSON_RECORD(SaveKeys, saveKey, saveIV, check)
};

} // namespace game
