/*
 * Puts OpenSSL's AES, MD5, Base64 and random numbers behind functions that take and return strings
 * used as plain byte buffers. Both directions of AES go through one routine, which sizes the
 * output, runs the cipher and cuts the result to length. What the library refuses becomes a
 * CipherError, so a caller gets no half-made result. The algorithms, fetched once and not freed,
 * are all that stays between calls.
 */
#include "engine/services/Cipher.h"

#include <memory>

#include <fmt/ranges.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace engine
{

namespace
{

unsigned char* Bytes(std::string& text)
{
    return reinterpret_cast<unsigned char*>(text.data());
}

const unsigned char* Bytes(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}

// Looked up once: finding an algorithm costs more than running it on a short text.
const EVP_CIPHER* Aes(std::size_t keySize)
{
    static const auto* aes128 = EVP_CIPHER_fetch(nullptr, "AES-128-CBC", nullptr);
    static const auto* aes192 = EVP_CIPHER_fetch(nullptr, "AES-192-CBC", nullptr);
    static const auto* aes256 = EVP_CIPHER_fetch(nullptr, "AES-256-CBC", nullptr);
    switch (keySize)
    {
    case 16:
        return aes128;
    case 24:
        return aes192;
    case 32:
        return aes256;
    default:
        throw CipherError(fmt::format("a key of {} bytes", keySize));
    }
}

std::string RunAes(std::string_view input, std::string_view key, std::string_view vector, bool encrypt)
{
    const auto* cipher = Aes(key.size());
    // OpenSSL gets only a pointer and reads 16 bytes from it, so a shorter vector would be read
    // past its end. The key's length was checked by Aes.
    if (vector.size() != 16)
        throw CipherError(fmt::format("an initialisation vector of {} bytes", vector.size()));

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes: 5 bytes become 16, and 32 become 48. One spare block is
    // therefore enough.
    std::string output(input.size() + 16, '\0');
    int size = 0;
    int rest = 0;
    // Final writes behind what Update wrote. When deciphering it also checks the padding, and
    // fails on that or on input that is not made of whole blocks.
    if (!EVP_CipherInit_ex2(context.get(), cipher, Bytes(key), Bytes(vector), encrypt, nullptr) ||
        !EVP_CipherUpdate(context.get(), Bytes(output), &size, Bytes(input), static_cast<int>(input.size())) ||
        !EVP_CipherFinal_ex(context.get(), Bytes(output) + size, &rest))
        throw CipherError(encrypt ? "the text can't be enciphered" : "the data is damaged or has another key");
    output.resize(static_cast<std::size_t>(size) + static_cast<std::size_t>(rest));
    return output;
}

} // namespace

std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view vector)
{
    return RunAes(plain, key, vector, true);
}

std::string DecryptAes(std::string_view cipher, std::string_view key, std::string_view vector)
{
    return RunAes(cipher, key, vector, false);
}

std::string Md5(std::string_view bytes)
{
    static const auto* md5 = EVP_MD_fetch(nullptr, "MD5", nullptr);
    std::string digest(16, '\0');
    if (!EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, md5, nullptr))
        throw CipherError("MD5 is not available");
    return digest;
}

std::string Hex(std::string_view bytes)
{
    // Two digits for each byte, with a leading zero: the bytes 10 and 255 give "0aff".
    return fmt::format("{:02x}", fmt::join(Bytes(bytes), Bytes(bytes) + bytes.size(), ""));
}

std::string EncodeBase64(std::string_view bytes)
{
    // Each three bytes begun take four characters: 5 bytes give (5 + 2) / 3 * 4 = 8, and one more
    // for the zero, which the resize removes.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // the library ends it with a zero
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()))));
    return text;
}

std::string DecodeBase64(std::string_view text)
{
    // Counts from the first "=" to the end: 2 for "TQ==", 0 without any. Something else behind a
    // "=", as in "TQ=a", makes padded false.
    const auto padding = text.size() - std::min(text.find('='), text.size());
    const bool padded = padding <= 2 && text.find_first_not_of('=', text.size() - padding) == std::string_view::npos;
    std::string bytes(text.size() / 4 * 3, '\0');
    const int size = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    // The library skips blanks at both ends; then the size differs.
    if (!padded || size != static_cast<int>(bytes.size()) || text.size() % 4 != 0)
        throw CipherError("the text is no Base64");
    // The library decodes each "=" as zero bits and counts them in: "TQ==" gives 3 bytes, of which
    // 1 is real.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string RandomBytes(std::size_t count)
{
    std::string bytes(count, '\0');
    if (RAND_bytes(Bytes(bytes), static_cast<int>(count)) != 1)
        throw CipherError("the machine has no random numbers to give");
    return bytes;
}

} // namespace engine
