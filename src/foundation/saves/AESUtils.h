// The cipher and the key digest of saves.
#pragma once

#include <string>
#include <string_view>

#include "engine/services/Cipher.h"

namespace game
{

namespace MD5Utils
{

// 32 hexadecimal digits.
inline std::string Md5Encrypt(std::string_view text)
{
    return engine::Hex(engine::Md5(text));
}

} // namespace MD5Utils

namespace AESUtils
{

// AES-CBC over a byte-order mark and the text, as Base64; the initialisation vector is given as Base64 too. Damaged
// text or another key throws engine::CipherError.
std::string AESEncryptToStr(std::string_view plain, std::string_view key, std::string_view vector);
std::string AESDecryptToStr(std::string_view cipher, std::string_view key, std::string_view vector);

// A payload of "openssl enc -aes-256-cbc -md md5 -base64 -A" with a pass phrase.
std::string DecryptDataFromNet(std::string_view payload, std::string_view passPhrase);

} // namespace AESUtils

} // namespace game
