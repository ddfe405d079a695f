// Ciphers, digests and text forms of bytes. Texts are taken as the bytes that they are.
#pragma once

#include <cstddef>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine
{

// A key or vector of the wrong length, damaged data, or data of another key.
class CipherError : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// AES-CBC with PKCS#7 padding. The key has 16, 24 or 32 bytes, the initialisation vector 16.
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view vector);
std::string DecryptAes(std::string_view cipher, std::string_view key, std::string_view vector);

std::string Md5(std::string_view bytes); // 16 bytes
std::string Hex(std::string_view bytes); // lower case

std::string EncodeBase64(std::string_view bytes); // standard alphabet, padded, no line breaks
std::string DecodeBase64(std::string_view text);

// Unpredictable bytes, good for keys.
std::string RandomBytes(std::size_t count);

} // namespace engine
