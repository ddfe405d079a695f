// The cipher of what goes to the game server and comes back: AES-CBC, the 16 characters of the key being the
// initialisation vector too.
#pragma once

#include <string>
#include <string_view>

#include "engine/services/Cipher.h"

namespace game::AESDataUtil
{

// Throws engine::CipherError when the key has another length.
std::string AESEncrypt(std::string_view plain, std::string_view key);

// Empty when the body is damaged or has another key. Bytes that are no text are replaced.
std::string AESDecrypt(std::string_view cipher, std::string_view key);

} // namespace game::AESDataUtil
