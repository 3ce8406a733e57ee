/*
 * Encrypts texts with a key derived from a pass phrase by PBKDF2 and chains the blocks as in CBC
 * mode. Encrypt puts the salt and the initialisation vector in front of the blocks, and Decrypt
 * takes them from there, so the pass phrase is all that the caller must keep. Both rely on the
 * same block layout, iteration count and padding.
 */
#include "base/SimpleEncryption.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "base/Base64.h"
#include "base/Rijndael256.h"

namespace
{
// An encrypted text consists of a salt, an initialisation vector and the encrypted blocks. Salt and vector
// have the size of one block.
using Block = Rijndael256::Block;
constexpr size_t BlockSize = std::tuple_size_v<Block>;

Rijndael256 CipherFor(std::string_view passPhrase, const Block &salt)
{
    // The count is not stored in the encrypted text. Changing it gives other keys and makes
    // existing texts unreadable.
    constexpr int iterations = 1000;
    Block key;
    if (PKCS5_PBKDF2_HMAC_SHA1(passPhrase.data(), int(passPhrase.size()), salt.data(), int(salt.size()),
                               iterations, int(key.size()), key.data()) != 1)
        throw std::runtime_error("No key can be made from the pass phrase");
    return Rijndael256(key);
}

Block Xor(Block left, const Block &right)
{
    std::ranges::transform(left, right, left.begin(), std::bit_xor());
    return left;
}

/// Removes the padding: n bytes that all have the value n.
void RemovePadding(std::string &text)
{
    // `text` must not be empty. Decrypt ensures this by demanding at least one encrypted block.
    const auto count = static_cast<unsigned char>(text.back());
    // The minimum keeps the iterator inside the text, because the count is only checked afterwards
    // and may be up to 255.
    const auto padding = text.end() - std::min<std::ptrdiff_t>(count, std::ptrdiff_t(text.size()));
    if (count == 0 || count > BlockSize ||
        std::any_of(padding, text.end(), [&](char c) { return c != text.back(); }))
        throw std::runtime_error("The text was encrypted with another pass phrase");
    text.erase(padding, text.end());
}
} // namespace

std::string SimpleEncryption::Encrypt(std::string_view plainText, std::string_view passPhrase)
{
    const Block salt = Generate256BitsOfRandomEntropy();
    Block previousBlock = Generate256BitsOfRandomEntropy();
    const auto cipher = CipherFor(passPhrase, salt);

    std::vector<std::uint8_t> result(salt.begin(), salt.end());
    result.insert(result.end(), previousBlock.begin(), previousBlock.end());
    // Between 1 and 32 bytes: 5 characters get 27 bytes of value 27, and 32 characters get a whole
    // extra block. So the last byte is a count in every case, even for an empty text.
    const size_t padding = BlockSize - plainText.size() % BlockSize;
    std::string text(plainText);
    text.append(padding, char(padding));
    for (size_t start = 0; start < text.size(); start += BlockSize) {
        Block block;
        std::copy_n(text.begin() + std::ptrdiff_t(start), BlockSize, block.begin());
        // Starts with the random vector and then uses the block just encrypted, so equal blocks of
        // text give different results.
        previousBlock = cipher.Encrypt(Xor(block, previousBlock));
        result.insert(result.end(), previousBlock.begin(), previousBlock.end());
    }
    return Base64::Encode(result);
}

std::string SimpleEncryption::Decrypt(std::string_view cipherText, std::string_view passPhrase)
{
    const auto bytes = Base64::Decode(cipherText);
    // The minimum of 96 bytes is salt, vector and one block, which even an empty text has because
    // of its padding.
    if (!bytes || bytes->size() < 3 * BlockSize || bytes->size() % BlockSize != 0)
        throw std::runtime_error("This is no encrypted text");
    const auto blockAt = [&](size_t index) {
        Block block;
        std::copy_n(bytes->begin() + std::ptrdiff_t(index * BlockSize), BlockSize, block.begin());
        return block;
    };
    const auto cipher = CipherFor(passPhrase, blockAt(0));
    std::string text;
    // Blocks 0 and 1 are the salt and the vector. For index 2, `index - 1` is therefore the
    // vector, and after that the preceding encrypted block.
    for (size_t index = 2; index < bytes->size() / BlockSize; ++index) {
        const Block block = Xor(cipher.Decrypt(blockAt(index)), blockAt(index - 1));
        text.append(block.begin(), block.end());
    }
    RemovePadding(text);
    return text;
}

std::array<std::uint8_t, 32> SimpleEncryption::Generate256BitsOfRandomEntropy()
{
    Block bytes;
    // `bytes` is uninitialised until this succeeds, so a failure must not return it.
    if (RAND_bytes(bytes.data(), int(bytes.size())) != 1)
        throw std::runtime_error("No random numbers to be had");
    return bytes;
}
