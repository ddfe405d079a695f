/*
 * Enciphers texts for the save and opens payloads whose key is derived from a pass phrase. Both
 * readers end in Decrypt, which takes off the byte-order mark that AESEncryptToStr puts in front.
 */
#include "foundation/saves/AESUtils.h"

namespace game::AESUtils
{

namespace
{

constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";

std::string Decrypt(std::string_view cipher, std::string_view key, std::string_view vector)
{
    auto text = engine::DecryptAes(cipher, key, vector);
    if (text.starts_with(byteOrderMark))
        text.erase(0, byteOrderMark.size());
    return text;
}

} // namespace

std::string AESEncryptToStr(std::string_view plain, std::string_view key, std::string_view vector)
{
    std::string marked(byteOrderMark);
    marked += plain;
    return engine::EncodeBase64(engine::EncryptAes(marked, key, engine::DecodeBase64(vector)));
}

std::string AESDecryptToStr(std::string_view cipher, std::string_view key, std::string_view vector)
{
    return Decrypt(engine::DecodeBase64(cipher), key, engine::DecodeBase64(vector));
}

std::string DecryptDataFromNet(std::string_view payload, std::string_view passPhrase)
{
    // "Salted__", 8 bytes of salt, the cipher
    const auto bytes = engine::DecodeBase64(payload);
    // Below 16 bytes the salt would be cut short; exactly 16 leave an empty cipher.
    if (bytes.size() < 16)
        throw engine::CipherError("a salted payload is too short");
    const auto secret = std::string(passPhrase) + bytes.substr(8, 8);

    std::string keyAndVector;
    // A digest has 16 bytes, so three rounds give the 48 needed. The first digests the secret
    // alone, the later ones the previous digest and the secret.
    for (std::string digest; keyAndVector.size() < 48; keyAndVector += digest)
        digest = engine::Md5(digest + secret);
    return Decrypt(std::string_view(bytes).substr(16), keyAndVector.substr(0, 32), keyAndVector.substr(32, 16));
}

} // namespace game::AESUtils
