/*
 * Wraps the engine's cipher for text: encryption lets its errors through, while decryption turns
 * them into an empty text and mends the rest into valid UTF-8.
 */
#include "net/AESDataUtil.h"

#include "engine/draw/Utf8.h"

namespace game::AESDataUtil
{

namespace
{

std::string Readable(std::string_view text)
{
    std::string readable;
    readable.reserve(text.size());
    for (std::size_t next = 0; next < text.size();)
    {
        const auto start = next;
        // NextCharacter moves next on, so start keeps where the character began. A genuine U+FFFD
        // counts as damaged too, but is replaced by itself.
        const bool damaged = engine::NextCharacter(text, next) == U'\uFFFD';
        readable += damaged ? "\uFFFD" : text.substr(start, next - start);
    }
    return readable;
}

} // namespace

std::string AESEncrypt(std::string_view plain, std::string_view key)
{
    return engine::EncryptAes(plain, key, key);
}

std::string AESDecrypt(std::string_view cipher, std::string_view key)
{
    try
    {
        return Readable(engine::DecryptAes(cipher, key, key));
    }
    catch (const engine::CipherError&)
    {
        return {};
    }
}

} // namespace game::AESDataUtil
