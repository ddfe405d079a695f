/*
 * Passes texts to the engine's AES. A cipher error in decryption becomes an empty text, while
 * encryption lets errors through.
 */
#include "foundation/AESDataUtil.h"

namespace game::AESDataUtil
{

std::string AESEncrypt(std::string_view plain, std::string_view key)
{
    return engine::EncryptAes(plain, key, key);
}

std::string AESDecrypt(std::string_view cipher, std::string_view key)
{
    try
    {
        return engine::DecryptAes(cipher, key, key);
    }
    catch (const engine::CipherError&)
    {
        return {};
    }
}

} // namespace game::AESDataUtil
