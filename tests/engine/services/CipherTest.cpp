/*
 * Compares encryption, hashing and Base64 with published results, then checks that bad input
 * raises CipherError. Each valid pair is tried in both directions, so encoder and decoder cannot
 * agree on a shared mistake.
 */
#include "engine/services/Cipher.h"

#include <gtest/gtest.h>

using namespace std::string_literals;

TEST(CipherTest, AgreesWithPublishedExamples)
{
    // Reads two hex digits at a time, so "6bc1" becomes the bytes 0x6b and 0xc1. An even number of
    // digits is expected.
    const auto bytes = [](std::string_view hex)
    {
        std::string result;
        for (std::size_t i = 0; i < hex.size(); i += 2)
            result += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
        return result;
    };
    const auto vector = bytes("000102030405060708090a0b0c0d0e0f");
    const auto plain = bytes("6bc1bee22e409f96e93d7e117393172a");
    // Keys of 16, 24 and 32 bytes: the length alone selects the AES variant.
    for (const auto& [key, cipher] : {
             std::pair("2b7e151628aed2a6abf7158809cf4f3c", "766e1d2344cee6c9f973e46b917fd80f"),
             std::pair("8e73b0f7da0e6452c810f32b809079e562f8ead2522c6b7b", "4f9ecc7ff901574a5c46bfe167c7e11c"),
             std::pair("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4",
                       "f553c79a34da3cb5493954418e8de90d"),
         })
    {
        const auto result = engine::EncryptAes(plain, bytes(key), vector);
        // The published value covers the first block only, 16 bytes or 32 digits; the block after
        // it is padding.
        EXPECT_EQ(engine::Hex(result).substr(0, 32), cipher);
        EXPECT_EQ(result.size(), 32u) << "a whole block of padding";
        EXPECT_EQ(engine::DecryptAes(result, bytes(key), vector), plain);
    }

    EXPECT_EQ(engine::Hex(engine::Md5("")), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(engine::Hex(engine::Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");

    // One, two and three bytes need two, one and no padding signs. The s suffix keeps the leading
    // zero byte of the last example, whose text holds both "/" and "+".
    for (const auto& [plainText, text] : {std::pair(""s, ""s), std::pair("f"s, "Zg=="s), std::pair("fo"s, "Zm8="s),
                                          std::pair("foo"s, "Zm9v"s), std::pair("\0\xff\xfe"s, "AP/+"s)})
    {
        EXPECT_EQ(engine::EncodeBase64(plainText), text);
        EXPECT_EQ(engine::DecodeBase64(text), plainText);
    }
    EXPECT_EQ(engine::EncodeBase64(std::string(300, 'x')).find('\n'), std::string::npos);
}

TEST(CipherTest, FaultsAreErrors)
{
    const std::string key(16, 'k');
    const auto cipher = engine::EncryptAes("text", key, key);
    // Padding is added even to nothing, so a valid cipher text is never empty, and decrypting an
    // empty one is a fault.
    EXPECT_EQ(engine::EncryptAes("", key, key).size(), 16u);
    EXPECT_THROW(engine::EncryptAes("text", "short", key), engine::CipherError);
    EXPECT_THROW(engine::EncryptAes("text", key, "short"), engine::CipherError);
    // Key and text are fixed, so the mismatch gives the same outcome in every run.
    EXPECT_THROW(engine::DecryptAes(cipher, std::string(16, 'x'), key), engine::CipherError);
    EXPECT_THROW(engine::DecryptAes(cipher.substr(1), key, key), engine::CipherError);
    EXPECT_THROW(engine::DecryptAes("", key, key), engine::CipherError);
    // Missing, misplaced or surplus padding, text after the padding, a foreign sign and white
    // space: each has to be refused, not skipped.
    for (const auto* text : {"Zg", "Zg=", "Z===", "====", "Zm=v", "Zg==Zg==", "Zm9v\n", " Zm9v", "Zm9!", "Zm9v   "})
        EXPECT_THROW(engine::DecodeBase64(text), engine::CipherError) << text;
}

TEST(CipherTest, RandomBytesDiffer)
{
    EXPECT_EQ(engine::RandomBytes(32).size(), 32u);
    EXPECT_NE(engine::RandomBytes(32), engine::RandomBytes(32));
}
