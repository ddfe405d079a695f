/*
 * Encrypts and decrypts texts with AES and checks lengths, broken characters and wrong input. A
 * failed decryption gives an empty text, while encrypting with a bad key throws.
 */
#include "net/AESDataUtil.h"

#include <gtest/gtest.h>

#include "engine/services/Cipher.h"

namespace game
{

namespace
{

TEST(AESDataUtilTest, SendsRawBytes)
{
    const std::string key = "0123456789abcdef";
    // Padding adds at least one byte, so 16 bytes grow to two blocks.
    EXPECT_EQ(AESDataUtil::AESEncrypt("", key).size(), 16u);
    EXPECT_EQ(AESDataUtil::AESEncrypt(std::string(16, 'x'), key).size(), 32u);
    const auto body = AESDataUtil::AESEncrypt("Käse", key);
    EXPECT_EQ(AESDataUtil::AESDecrypt(body, key), "Käse");
    EXPECT_EQ(AESDataUtil::AESDecrypt(AESDataUtil::AESEncrypt("a\xFF!", key), key), "a\uFFFD!");
    EXPECT_EQ(AESDataUtil::AESDecrypt(body.substr(1), key), "");
    EXPECT_EQ(AESDataUtil::AESDecrypt(body, "short"), "");
    EXPECT_EQ(AESDataUtil::AESDecrypt("", key), "");
    EXPECT_THROW(AESDataUtil::AESEncrypt("", "short"), engine::CipherError);
}

} // namespace

} // namespace game
