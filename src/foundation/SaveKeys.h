// The keys that saved values are enciphered with. Each installation draws its own and keeps them in its save folder, in
// a file that only its user can read. Without that file the saves are lost.
#pragma once

#include <string>

#include "foundation/Json.h"

namespace game
{

struct SaveKeys
{
    std::string saveKey; // 32 characters
    std::string saveIV;  // 16 bytes as Base64

    // Those of the store's folder.
    static const SaveKeys& Current();

    // To be called before saved values go to the disk: new keys must be there first. False when they can't be written
    // (logged).
    static bool Keep();

    JSON_RECORD(SaveKeys, saveKey, saveIV)
};

} // namespace game
