/*
 * Tests the Base64 texts, the Rijndael cipher with blocks of 256 bits, the encryption with a pass
 * phrase and the RSA encryption for the server. The cipher is compared with fixed results, while
 * the pass phrase encryption is checked by decrypting and by damaging its output. For RSA,
 * ServerKey plays the other side and decrypts with OpenSSL what RSAManager has encrypted.
 */
#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>

#include <numeric>
#include <stdexcept>

#include "base/Base64.h"
#include "base/RSAManager.h"
#include "base/Rijndael256.h"
#include "base/SimpleEncryption.h"

namespace
{
constexpr auto PassPhrase = "sixteen letters!";

std::string Hex(const Rijndael256::Block &block)
{
    std::string text;
    for (const auto byte : block) {
        // Room for two digits and the terminating zero. The format keeps leading zeros, so each
        // byte takes exactly two characters.
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", byte);
        text += digits;
    }
    return text;
}

std::string WithByteChanged(const std::string &encrypted, size_t index)
{
    auto bytes = Base64::Decode(encrypted).value();
    // Flips one bit of the decoded bytes, so the result is still valid Base64 and only its content
    // is wrong.
    bytes.at(index) ^= 1;
    return Base64::Encode(bytes);
}

/// The key pair of the server. Can decrypt what clients encrypt with the public key.
class ServerKey
{
public:
    // A key of 1024 bits makes encrypted blocks of 128 bytes, on which the sizes in this class and
    // its test depend. The object owns the key until its destructor frees it.
    ServerKey() : key(EVP_RSA_gen(1024)) {}
    ~ServerKey() { EVP_PKEY_free(key); }

    std::string PublicText() const
    {
        BIO *buffer = BIO_new(BIO_s_mem());
        PEM_write_bio_PUBKEY(buffer, key);
        char *text = nullptr;
        // The pointer leads into the memory of the buffer, and the text has no terminating zero.
        // It must be copied with its size before the buffer is freed.
        const auto size = BIO_get_mem_data(buffer, &text);
        const std::string result(text, size_t(size));
        BIO_free(buffer);
        return result;
    }

    std::string Decrypt(const std::string &encrypted) const
    {
        const auto bytes = Base64::Decode(encrypted).value();
        auto *context = EVP_PKEY_CTX_new(key, nullptr);
        EVP_PKEY_decrypt_init(context);
        // Must be the same padding that RSAManager uses, or the decryption fails.
        EVP_PKEY_CTX_set_rsa_padding(context, RSA_PKCS1_PADDING);
        // The decrypted text is never longer than the block of 128 bytes. The call then reduces
        // the size to the actual length.
        std::string text(128, '\0');
        size_t size = text.size();
        EXPECT_EQ(EVP_PKEY_decrypt(context, reinterpret_cast<unsigned char *>(text.data()), &size,
                                   bytes.data(), bytes.size()),
                  1);
        EVP_PKEY_CTX_free(context);
        return text.substr(0, size);
    }

private:
    EVP_PKEY *key;
};
} // namespace

TEST(Base64, DecodesOnlyValidTexts)
{
    const std::vector<std::uint8_t> bytes{0, 255, 62, 63, 1};
    // The sizes 0 to 5 cover each possible padding: none, one or two "=".
    for (size_t size = 0; size <= bytes.size(); ++size) {
        const std::vector<std::uint8_t> part(bytes.begin(), bytes.begin() + std::ptrdiff_t(size));
        EXPECT_EQ(Base64::Decode(Base64::Encode(part)), part);
    }
    EXPECT_EQ(Base64::Encode(bytes), "AP8+PwE=");
    // Refuses missing or misplaced padding, white space and the "-" of the URL variant.
    for (const auto *text : {"AP8", "AP8=AP8=", "A===", "====", "AP 8", " AP8", "AP8\n", "AP8-", "AP8+PwE"})
        EXPECT_FALSE(Base64::Decode(text)) << text;
}

TEST(Rijndael256, MatchesKnownResults)
{
    Rijndael256::Block key, block;
    std::iota(key.begin(), key.end(), 0);
    std::iota(block.begin(), block.end(), 0x20);
    const Rijndael256 cipher(key);
    const auto encrypted = cipher.Encrypt(block);
    // A fixed result finds mistakes that encrypting and decrypting have in common, which would
    // cancel out in a round trip.
    EXPECT_EQ(Hex(encrypted), "1a3ee98d342af3e1f836b541ea69ec86531dd193635347bd5d2868db92cf65c2");
    EXPECT_EQ(cipher.Decrypt(encrypted), block);
    EXPECT_EQ(Hex(Rijndael256({}).Encrypt({})),
              "c6227e7740b7e53b5cb77865278eab0726f62366d9aabad908936123a1fc8af3");
}

TEST(SimpleEncryption, DecryptsWhatItEncrypted)
{
    for (const size_t length : {0, 1, 31, 32, 33, 64}) {
        const std::string text(length, 'x');
        const auto encrypted = SimpleEncryption::Encrypt(text, PassPhrase);
        // The size grows in blocks of 32 bytes, and a full last block gets another one for the
        // padding: 31 characters give 96 bytes, but 32 give 128.
        EXPECT_EQ(Base64::Decode(encrypted)->size(), 96 + length / 32 * 32);
        EXPECT_EQ(SimpleEncryption::Decrypt(encrypted, PassPhrase), text);
        // Encrypting again must give another result, so no test can compare with a fixed text.
        EXPECT_NE(SimpleEncryption::Encrypt(text, PassPhrase), encrypted);
    }
}

TEST(SimpleEncryption, RejectsTextsWithAnotherPassPhrase)
{
    const auto encrypted = SimpleEncryption::Encrypt("secret", PassPhrase);
    const std::string blocks(128, 'A');
    // Checks the decrypted text, because a wrong key does not always throw: in one of 256 cases, the random
    // result ends with valid padding.
    const auto reads = [](const std::string &text, const char *phrase) {
        try {
            return SimpleEncryption::Decrypt(text, phrase) == "secret";
        } catch (const std::runtime_error &) {
            return false;
        }
    };
    EXPECT_TRUE(reads(encrypted, PassPhrase));
    EXPECT_FALSE(reads(encrypted, "another phrase!!"));
    EXPECT_FALSE(reads(WithByteChanged(encrypted, 0), PassPhrase)) << "salt";
    // The short text gives 96 bytes, so byte 70 lies in the last block of 32.
    EXPECT_FALSE(reads(WithByteChanged(encrypted, 70), PassPhrase)) << "block";
    // Unlike a wrong key, these must always throw. Cutting off 4 characters removes 3 bytes, and
    // 84 characters are only 63 bytes, so neither leaves whole blocks.
    for (const std::string &text :
         {std::string(), std::string("no base64!"), encrypted.substr(4), encrypted.substr(0, 84)})
        EXPECT_THROW(SimpleEncryption::Decrypt(text, PassPhrase), std::runtime_error) << text;
}

TEST(RSAManager, EncryptsForTheServerOnly)
{
    const ServerKey server;
    std::string indented = "  " + server.PublicText();
    // Indents each line, like a key within indented source code. The increment steps behind the
    // line break, so that the next search does not find it again.
    for (size_t end = 0; (end = indented.find('\n', end)) != std::string::npos;)
        indented.insert(++end, "\t ");
    // The padding needs at least 11 of the 128 bytes, which leaves 117 for the text. One more
    // character must throw.
    const std::string longest(117, 'x');
    for (const auto &publicKey : {server.PublicText(), indented}) {
        const auto encrypted = RSAManager::EncryptString(longest, publicKey);
        // Base64 turns each 3 bytes into 4 characters: 128 bytes need 43 groups, so 172
        // characters.
        EXPECT_EQ(encrypted.size(), 172);
        EXPECT_EQ(server.Decrypt(encrypted), longest);
    }
    // The padding contains random bytes, so the same text is encrypted differently each time.
    EXPECT_NE(RSAManager::EncryptString("a", indented), RSAManager::EncryptString("a", indented));
    EXPECT_THROW(RSAManager::EncryptString(longest + 'x', indented), std::runtime_error);
    EXPECT_THROW(RSAManager::EncryptString("a", "no key"), std::runtime_error);
}
