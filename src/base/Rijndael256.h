#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

/// The Rijndael cipher with blocks and keys of 256 bits. Crypto libraries offer only AES, whose blocks have
/// 128 bits.
class Rijndael256
{
public:
    using Block = std::array<std::uint8_t, 32>;

    explicit Rijndael256(const Block &key);

    Block Encrypt(Block block) const;
    Block Decrypt(Block block) const;

private:
    static constexpr std::size_t Rounds = 14;

    std::array<Block, Rounds + 1> roundKeys;
};
